/*
 * Answers plain HTTP requests on the loopback address with what a callback returns, and keeps the
 * requests for the test to look at. One thread accepts connections and gives each a thread of its
 * own, which cuts requests out of the incoming bytes, records them and then calls the callback, so
 * the callback may run on several threads at once. The lock guards the recorded requests alone;
 * the lists of connections and threads belong to the accepting thread until the destructor has
 * joined it.
 */
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

struct ServedRequest {
    // Counts from 1 in the order of accepting, so two requests with the same number came over one
    // kept connection.
    int connection = 0;
    std::string head, body;
    bool Has(std::string_view part) const { return (head + body).find(part) != std::string::npos; }
};

// A server for one test, on a free port. Unlike a real one it can also close a kept connection without a
// word, which is what an answer of none means.
class LoopbackServer {
  public:
    using Answer = std::function<std::string(const ServedRequest&)>;

    explicit LoopbackServer(Answer answer) : mAnswer(std::move(answer)) {
        mListener = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(mListener, reinterpret_cast<sockaddr*>(&address), length);
        listen(mListener, 16);
        getsockname(mListener, reinterpret_cast<sockaddr*>(&address), &length);
        mPort = ntohs(address.sin_port);
        mAccepting = std::thread([this] { Accept(); });
    }

    // The order matters: once the accepting thread is joined, both lists stand still and need no
    // lock. Shutting the connections down wakes threads that wait in recv, and the descriptors are
    // closed only when no thread uses them any more.
    ~LoopbackServer() {
        shutdown(mListener, SHUT_RDWR);
        mAccepting.join();
        close(mListener);
        for (int connection : mConnections)
            shutdown(connection, SHUT_RDWR);
        for (auto& thread : mServing)
            thread.join();
        for (int connection : mConnections)
            close(connection);
    }

    std::string Url(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(mPort) + path;
    }
    std::vector<ServedRequest> Requests() const {
        std::lock_guard lock(mLock);
        return mRequests;
    }

    // Each line in headers must bring its own "\r\n", as the blank line follows directly.
    static std::string Ok(const std::string& body, const std::string& headers = "") {
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + headers +
               "\r\n" + body;
    }

  private:
    void Accept() {
        for (int number = 1;; number++) {
            const int connection = accept(mListener, nullptr, nullptr);
            if (connection < 0) return;
            mConnections.push_back(connection);
            mServing.emplace_back([=, this] { Serve(connection, number); });
        }
    }

    void Serve(int connection, int number) {
        std::string data;
        ServedRequest request;
        while (Read(connection, data, request)) {
            request.connection = number;
            {
                std::lock_guard lock(mLock);
                // Recorded before it is answered, so a client that has its answer finds the
                // request in Requests.
                mRequests.push_back(request);
            }
            const std::string answer = mAnswer(request);
            if (answer.empty()) break;
            send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
        }
        // Only shut down here, because the number stays in mConnections and the destructor closes
        // it.
        shutdown(connection, SHUT_RDWR);
    }

    static bool Read(int connection, std::string& data, ServedRequest& request) {
        char buffer[4096];
        while (!TakeRequest(data, request)) {
            const ssize_t got = recv(connection, buffer, sizeof buffer, 0);
            if (got <= 0) return false;
            data.append(buffer, size_t(got));
        }
        return true;
    }

    // False while more must come. A body is known only in chunks, as the game posts it.
    static bool TakeRequest(std::string& data, ServedRequest& request) {
        size_t at = data.find("\r\n\r\n");
        if (at == data.npos) return false;
        request.head = data.substr(0, at);
        // Cleared before Has, which searches the body too, and because an incomplete request is
        // parsed again from its start when more bytes arrive.
        request.body.clear();
        at += 4;
        for (bool goesOn = request.Has("Transfer-Encoding: chunked"); goesOn;) {
            const size_t lineEnd = data.find("\r\n", at);
            if (lineEnd == data.npos) return false;
            const size_t length = std::stoul(data.substr(at), nullptr, 16);
            // Skips the size line, the chunk and its line end. For "5\r\nhello\r\n0\r\n\r\n" the
            // place goes from 0 to 10 and, after the empty last chunk, to 15.
            at = lineEnd + 2 + length + 2;
            if (data.size() < at) return false;
            request.body += data.substr(lineEnd + 2, length);
            goesOn = length > 0;
        }
        // Bytes behind this request stay for the next call.
        data.erase(0, at);
        return true;
    }

    Answer mAnswer;
    int mListener = -1, mPort = 0;
    std::thread mAccepting;
    std::vector<int> mConnections;
    std::vector<std::thread> mServing;
    mutable std::mutex mLock;
    std::vector<ServedRequest> mRequests;
};
