/*
 * Listens on a free local port and plays a prepared HTTP server for the tests. One thread accepts
 * connections and gives each its own thread, which reads the request, notes it, waits for a
 * permit, sends the answer and closes. A single mutex guards the noted requests, the permits and
 * the silent connections; its condition variable wakes both serving threads and a test that waits
 * for requests. The destructor has to release all these threads before it can join them.
 */
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Sends bytes exactly as given, right or wrong, one answer for each connection; the last one is repeated. Without any
// answer it accepts connections and stays silent.
class LoopbackServer {
public:
    explicit LoopbackServer(std::vector<std::string> answers, int permits = 1000)
        : _answers(std::move(answers)), _permits(permits) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        // The port in the address is still 0, so the system picks a free one, which getsockname()
        // then reads back.
        bind(_listener, reinterpret_cast<sockaddr*>(&address), length);
        listen(_listener, 16);
        getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &length);
        _port = ntohs(address.sin_port);
        _acceptor = std::thread([this] { acceptAll(); });
    }
    ~LoopbackServer() {
        // Connections still waiting for a permit would otherwise block the joins below.
        permit(1000);
        // Wakes the accepting thread from its blocked accept(), which then fails and ends the
        // loop.
        shutdown(_listener, SHUT_RDWR);
        // Comes before the loop over the connections, because this thread is the one that adds to
        // them.
        _acceptor.join();
        for (auto& connection : _connections) connection.join();
        for (int silent : _silent) close(silent);
        close(_listener);
    }

    std::string url() const { return "http://127.0.0.1:" + std::to_string(_port) + "/gateway"; }
    // Lets that many more connections have their answer.
    void permit(int count) {
        std::lock_guard lock(_mutex);
        _permits += count;
        _changed.notify_all();
    }
    std::vector<std::string> requests() {
        std::lock_guard lock(_mutex);
        return _requests;
    }
    void waitForRequests(size_t count) {
        std::unique_lock lock(_mutex);
        // Gives up after 10 seconds without telling, so callers check the count themselves.
        _changed.wait_for(lock, std::chrono::seconds(10), [&] { return _requests.size() >= count; });
    }

private:
    void acceptAll() {
        for (int peer; (peer = accept(_listener, nullptr, nullptr)) >= 0;) {
            _connections.emplace_back([this, peer] { serve(peer); });
        }
    }
    void serve(int peer) {
        std::string request = readRequest(peer);
        std::unique_lock lock(_mutex);
        // Answers go by the order in which requests have been read: with three answers, the
        // request at index 5 gets the one at index 2.
        size_t index = _requests.size();
        _requests.push_back(request);
        _changed.notify_all();
        // The connection is left open, so the client gets neither data nor an end until the
        // destructor closes it.
        if (_answers.empty()) return _silent.push_back(peer);
        // Waiting releases the mutex, so other connections can note their requests meanwhile.
        _changed.wait(lock, [&] { return _permits > 0; });
        --_permits;
        const std::string& answer = _answers[std::min(index, _answers.size() - 1)];
        // A client that has already hung up must not end the test program with SIGPIPE.
        send(peer, answer.data(), answer.size(), MSG_NOSIGNAL);
        close(peer);
    }
    static std::string readRequest(int peer) {
        std::string request;
        char buffer[4096];
        for (size_t end = std::string::npos; end == std::string::npos || request.size() < end;) {
            ssize_t count = recv(peer, buffer, sizeof buffer, 0);
            if (count <= 0) break;
            request.append(buffer, static_cast<size_t>(count));
            size_t blank = request.find("\r\n\r\n");
            size_t length = request.find("Content-Length: ");
            if (blank == std::string::npos) continue;
            // Adds 4 for the blank line and skips the 16 characters of the header's name and
            // separator. With the blank line at 100 and a length of 7, the request ends at 111.
            // Without the header in front of the blank line the body counts as empty.
            end = blank + 4 + (length < blank ? std::stoul(request.substr(length + 16)) : 0);
        }
        return request;
    }

    std::vector<std::string> _answers;
    int _permits;
    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    int _port = 0;
    std::mutex _mutex;
    std::condition_variable _changed;
    std::vector<std::string> _requests;
    std::vector<int> _silent;
    std::vector<std::thread> _connections;
    std::thread _acceptor;
};

// Extra headers must each end in a line break, since the blank line follows directly. The length
// counts the body as passed, so for a gzip body it is the packed size.
inline std::string httpAnswer(const std::string& body, const std::string& headers = "", const char* status = "200 OK") {
    return std::string("HTTP/1.1 ") + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + headers + "\r\n" +
           body;
}
