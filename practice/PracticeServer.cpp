#include "practice/PracticeServer.h"

#include "practice/Answers.h"

#include <httplib.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <regex>
#include <thread>

namespace {

constexpr const char* BatchCommand = "action.action.execute";
constexpr const char* JsonType = "application/json;charset=UTF-8";

// Which command a path asks for: GATEWAY/status, GATEWAY/rest/a/b/c or GATEWAY/file/a/b/c, where the gateway of a game
// server is a folder of this one.
struct Target {
    std::string gateway;
    std::string command;
    bool isFile = false;
};

bool readTarget(const std::string& path, Target& target) {
    static const std::regex form("(?:/(\\w+))?/(?:(status)|(rest|file)/([\\w/]+))");
    std::smatch parts;
    if (!std::regex_match(path, parts, form)) {
        return false;
    }
    target.gateway = parts[1];
    target.isFile = parts[3] == "file";
    target.command = parts[2].matched ? parts[2].str() : parts[4].str();
    std::replace(target.command.begin(), target.command.end(), '/', '.');
    return true;
}

using Kind = PracticeServer::Fault::Kind;
const std::map<std::string, Kind> KindNames = {{"refuse", Kind::Refuse},
                                               {"http", Kind::HttpStatus},
                                               {"delay", Kind::Delay},
                                               {"cut", Kind::CutOff},
                                               {"garble", Kind::Garble}};

}  // namespace

struct PracticeServer::Impl {
    httplib::Server http;
    std::thread thread;
    int port = 0;

    mutable std::mutex mutex;
    std::condition_variable stopping;
    bool stopped = false;
    Answers answers;
    std::map<std::string, Fault> faults;
    std::map<std::string, std::vector<Json::Value>> requests;

    // A refusal concerns a command or one action of a batch, every other fault the whole request.
    std::optional<Fault> takeFault(const std::string& name, bool refusal) {
        std::lock_guard lock(mutex);
        auto found = faults.find(name);
        if (found == faults.end() || found->second.times < 1 || (found->second.kind == Kind::Refuse) != refusal) {
            return std::nullopt;
        }
        --found->second.times;
        return found->second;
    }

    std::optional<Fault> takeRequestFault(const std::string& command, const Json::Value& asked) {
        std::optional<Fault> fault = takeFault(command, false);
        if (command == BatchCommand) {
            for (const Json::Value& action : asked["data"]) {
                fault = fault ? fault : takeFault(action["name"].asString(), false);
            }
        }
        return fault;
    }

    void wait(double seconds) {
        std::unique_lock lock(mutex);
        stopping.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return stopped; });
    }

    Json::Value answer(const std::string& gateway, const std::string& name, const Json::Value& info, const Json::Value& data) {
        if (const auto fault = takeFault(name, true)) {
            Json::Value refusal;
            refusal["code"] = fault->code;
            refusal["message"] = fault->text;
            return refusal;
        }
        if (name != BatchCommand) {
            std::lock_guard lock(mutex);
            return answers.answer(gateway, name, info, data);
        }
        Json::Value whole;
        whole["code"] = 200;
        whole["data"] = Json::Value(Json::arrayValue);
        for (const Json::Value& action : data) {
            whole["data"].append(answer(gateway, action["name"].asString(), info, action["params"]));
        }
        return whole;
    }

    std::string content(const Target& target, const Json::Value& asked) {
        if (target.isFile) {
            std::lock_guard lock(mutex);
            if (std::string file = answers.file(target.command); !file.empty()) {
                return file;
            }
        }
        Json::Value whole = answer(target.gateway, target.command, asked["info"], asked["data"]);
        whole["id"] = asked["id"];
        return Answers::write(whole);
    }

    void serve(const httplib::Request& request, httplib::Response& response) {
        Target target;
        Json::Value asked;
        if (!readTarget(request.path, target)) {
            response.status = 404;
            return;
        }
        if (!Answers::parse(request.body, asked)) {
            response.status = 400;
            return;
        }
        {
            std::lock_guard lock(mutex);
            requests[target.command].push_back(asked);
        }
        const std::optional<Fault> fault = takeRequestFault(target.command, asked);
        const auto is = [&fault](Kind kind) { return fault && fault->kind == kind; };
        if (is(Kind::Delay)) {
            wait(fault->seconds);
        }
        if (is(Kind::HttpStatus)) {
            response.status = fault->code;
            return;
        }
        const std::string text = is(Kind::Garble) ? fault->text : content(target, asked);
        if (is(Kind::CutOff)) {
            response.set_content_provider(text.size(), JsonType, [text](size_t, size_t, httplib::DataSink& sink) {
                sink.write(text.data(), text.size() / 2);
                return false;
            });
            return;
        }
        response.set_content(text, target.isFile ? "text/xml;charset=UTF-8" : JsonType);
    }

    // {"command": "status", "kind": "delay", "times": 2, "seconds": 3}; the rest as in Fault.
    void order(const httplib::Request& request, httplib::Response& response) {
        Json::Value asked;
        if (!Answers::parse(request.body, asked) || !KindNames.contains(asked["kind"].asString())) {
            response.status = 400;
            response.set_content("kind is one of refuse, http, delay, cut, garble\n", "text/plain");
            return;
        }
        Fault fault;
        fault.kind = KindNames.at(asked["kind"].asString());
        fault.times = asked.get("times", fault.times).asInt();
        fault.code = asked.get("code", fault.code).asInt();
        fault.text = asked.get("text", fault.text).asString();
        fault.seconds = asked.get("seconds", fault.seconds).asDouble();
        std::lock_guard lock(mutex);
        faults[asked["command"].asString()] = fault;
    }
};

PracticeServer::PracticeServer() : _impl(std::make_unique<Impl>()) {
    // By itself it would share a taken port with the server that has it.
    _impl->http.set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    // A kept connection would hold up stop() until it times out.
    _impl->http.set_keep_alive_max_count(1);
    _impl->http.Post("/practice/fault", [this](auto& request, auto& response) { _impl->order(request, response); });
    _impl->http.Post(".*", [this](auto& request, auto& response) { _impl->serve(request, response); });
}

PracticeServer::~PracticeServer() { stop(); }

bool PracticeServer::start(int port) {
    constexpr const char* Host = "127.0.0.1";
    Impl& impl = *_impl;
    impl.port = port ? (impl.http.bind_to_port(Host, port) ? port : -1) : impl.http.bind_to_any_port(Host);
    if (impl.port < 0) {
        return false;
    }
    impl.stopped = false;
    impl.answers.setUrl(url());
    impl.thread = std::thread([&impl] { impl.http.listen_after_bind(); });
    while (!impl.http.is_running()) {
        std::this_thread::yield();
    }
    return true;
}

void PracticeServer::stop() {
    if (!_impl->thread.joinable()) {
        return;
    }
    {
        std::lock_guard lock(_impl->mutex);
        _impl->stopped = true;
    }
    _impl->stopping.notify_all();
    _impl->http.stop();
    _impl->thread.join();
}

std::string PracticeServer::url() const { return "http://127.0.0.1:" + std::to_string(_impl->port); }

void PracticeServer::setFault(const std::string& name, const Fault& fault) {
    std::lock_guard lock(_impl->mutex);
    _impl->faults[name] = fault;
}

void PracticeServer::setAnswer(const std::string& name, const std::string& content) {
    std::lock_guard lock(_impl->mutex);
    _impl->answers.replace(name, content);
}

std::vector<Json::Value> PracticeServer::requests(const std::string& command) const {
    std::lock_guard lock(_impl->mutex);
    auto found = _impl->requests.find(command);
    return found == _impl->requests.end() ? std::vector<Json::Value>() : found->second;
}
