#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace practice {

// Serves GET and POST on the loopback address, each request in a thread of its own.
class Http {
public:
    struct Request {
        std::string path, body;
        std::multimap<std::string, std::string> query;  // and the fields of a form
    };
    struct Reply {
        int status = 200;
        std::string body = {};
        std::string type = "application/json;charset=UTF-8";
        bool isCutOff = false;
    };

    explicit Http(std::function<Reply(const Request&)> serve);
    ~Http();

    // Gives the port, or a negative number when it is taken.
    int start(int port);
    // Waits for the requests that are being served.
    void stop();

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};

}  // namespace practice
