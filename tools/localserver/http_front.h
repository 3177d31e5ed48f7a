#pragma once

#include <memory>
#include <string>

class ServerWorld;

// The server's side of the network: the game's requests, the bundles to download, and the control interface.
// It listens on the loopback address only.
class HttpFront {
  public:
    // `downloads` is the folder of the bundles that don't ship with the game.
    HttpFront(ServerWorld& world, const std::string& downloads);
    ~HttpFront();

    int Bind(int port);  // 0 takes a free one; gives the port, or -1 when it is taken
    void Run();          // until Stop is called from another thread
    void Stop();         // Run ends when the clients have closed their connections

  private:
    void ServeGame(ServerWorld& world);
    void ServeBundles(const std::string& downloads);
    void ServeNeighbours();
    void ServeControl(ServerWorld& world);

    struct Server;
    std::unique_ptr<Server> mServer;
};
