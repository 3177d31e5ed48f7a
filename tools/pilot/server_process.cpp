/*
 * Runs the server program as a child process and learns from its standard output where it listens.
 * Start blocks until the child has printed a line or closed its output, and builds the address
 * from the port in that line. Without a port it ends the child and quotes the log's last line.
 */
#include "server_process.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "base/file.h"
#include "child_process.h"

namespace {

// The server names its port in the first line that it prints.
std::string ReadPort(int pipe) {
    std::string line;
    char c;
    while (read(pipe, &c, 1) == 1 && c != '\n')
        line += c;
    size_t end = line.find_last_of("0123456789");
    if (end == std::string::npos) return {};
    size_t start = line.find_last_not_of("0123456789", end);
    return line.substr(start + 1, end - start);
}

std::string ReadLastLine(const std::string& file) {
    std::string text = ReadFile(file).value_or("");
    text.erase(text.find_last_not_of('\n') + 1);
    return text.substr(text.rfind('\n') + 1);
}

}  // namespace

bool ServerProcess::Start(const std::string& program, const std::string& data, const std::string& content,
                          std::string& error) {
    int channel[2];
    if (!MakeFolders(data) || pipe2(channel, O_CLOEXEC) != 0) {
        error = "The folder " + data + " can't be written.";
        return false;
    }
    mProcess = ForkBoundChild();
    if (mProcess == 0) {
        int log = open((data + "/server.log").c_str(), O_CREAT | O_TRUNC | O_WRONLY | O_CLOEXEC, 0644);
        // The copy made by dup2 stays open across exec, while the pipe's own ends close there.
        dup2(channel[1], STDOUT_FILENO);
        if (log >= 0) dup2(log, STDERR_FILENO);
        execl(program.c_str(), program.c_str(), "--data", data.c_str(), "--content", content.c_str(),
              "--control", "--seed", "1", nullptr);
        // Reached only when exec fails; the pipe then closes and the parent reads an empty port.
        _exit(127);
    }
    // Must come before the reading: while the parent holds a writing end, a dead child would never
    // show as the end of the pipe.
    close(channel[1]);
    std::string port = mProcess > 0 ? ReadPort(channel[0]) : "";
    close(channel[0]);
    if (port.empty()) {
        Stop();
        error = "The local server did not start. The end of " + data + "/server.log:\n  " +
                ReadLastLine(data + "/server.log");
        return false;
    }
    mAddress = "http://127.0.0.1:" + port;
    return true;
}

void ServerProcess::Stop() {
    // Makes a second Stop harmless and keeps -1 from kill, which would signal every process it
    // may.
    if (mProcess <= 0) return;
    kill(mProcess, SIGTERM);
    waitpid(mProcess, nullptr, 0);
    mProcess = -1;
}
