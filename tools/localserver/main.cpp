/*
 * Runs the local game server as a command-line program. The options are read first, then the world
 * is built on its data folder, the log is opened there and the HTTP front is bound to a port. The
 * port is told on stdout, and in a file if one was named, once binding has succeeded; after that
 * the front runs. Exit code 2 means wrong options, 1 a taken port or an exception.
 */
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>

#include "base/file.h"
#include "base/log.h"
#include "http_front.h"
#include "server_world.h"

namespace {

struct Options {
    WorldSetup world;
    std::string downloads;
    std::string portFile;
    int port = 0;
};

constexpr const char* kUsage =
    "localserver --data DIR --content DIR [--port N] [--port-file FILE] [--control] [--seed N]\n"
    "  --data     where accounts and balances are kept\n"
    "  --content  the packed content; what lies in its folder \"remote\" can be downloaded\n"
    "  --port     0, the default, takes a free one; it is printed on a line of its own\n"
    "  --port-file  a file that gets the port too\n"
    "  --control  lets scripts steer outcomes and answers, and the game tell the time\n"
    "  --seed     the same outcomes on every run\n";

bool ReadOptions(int count, char** words, Options& options) {
    options.world.tables = CASINO_SERVER_TABLES;
    for (int i = 1; i < count; i++) {
        std::string word = words[i];
        if (word == "--control") {
            options.world.control = true;
            continue;
        }
        // Each word but --control needs a value after it, so one that stands last fails here.
        if (i + 1 >= count) return false;
        std::string value = words[++i];
        if (word == "--data") {
            options.world.data = value;
        } else if (word == "--content") {
            options.downloads = value + "/remote";
        } else if (word == "--port") {
            // A value that isn't a number reads as 0, which asks for a free port.
            options.port = std::atoi(value.c_str());
        } else if (word == "--port-file") {
            options.portFile = value;
        } else if (word == "--seed") {
            options.world.seed = std::strtoull(value.c_str(), nullptr, 10);
        } else {
            return false;
        }
    }
    return !options.world.data.empty();
}

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!ReadOptions(count, words, options)) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    try {
        // The front is built from the world, so the world is declared first and destroyed last.
        ServerWorld world(options.world);
        OpenLog({.file = options.world.data + "/server.log"});
        HttpFront front(world, options.downloads);
        int port = front.Bind(options.port);
        if (port < 0) {
            std::fprintf(stderr, "Port %d is taken. Choose another one, or none for a free one.\n",
                         options.port);
            return 1;
        }
        std::printf("%d\n", port);
        // Into a pipe stdout is buffered, and a script waiting for the port could get nothing
        // while the server runs.
        std::fflush(stdout);
        if (!options.portFile.empty()) WriteFileAtomic(options.portFile, std::to_string(port));
        front.Run();
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "The server can't start: %s\n", problem.what());
        return 1;
    }
}
