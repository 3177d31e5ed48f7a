#pragma once

#include <sys/types.h>

#include <string>

// The local server as a process of its own, on a free port and with a fresh player's database.
class ServerProcess {
  public:
    ~ServerProcess() { Stop(); }
    bool Start(const std::string& program, const std::string& data, const std::string& content,
               std::string& error);
    void Stop();
    const std::string& Address() const { return mAddress; }

  private:
    pid_t mProcess = -1;
    std::string mAddress;
};
