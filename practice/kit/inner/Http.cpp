/*
 * Puts an httplib server behind a single function from request to reply. start binds the port and
 * listens in a thread of its own, the handler translates both ways, and stop ends the listening
 * and joins that thread.
 */
#include "practice/kit/inner/Http.h"

#include <httplib.h>

#include <future>
#include <list>

namespace practice {
namespace {

// A pool would have to be started with every server, and held requests could use it up.
class ThreadForEach : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> task) override {
        // Only finished tasks are dropped, because destroying a future from std::async waits for
        // its task.
        _running.remove_if([](auto& each) { return each.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
        _running.push_back(std::async(std::launch::async, std::move(task)));
    }
    // For the same reason, clearing the list waits for all tasks still running.
    void shutdown() override { _running.clear(); }

private:
    std::list<std::future<void>> _running;
};

void send(const Http::Reply& reply, httplib::Response& response) {
    response.status = reply.status;
    if (!reply.isCutOff) return response.set_content(reply.body, reply.type.c_str());
    // The full size is announced but only half is written: of 100 bytes the client gets 50 before
    // the connection ends. The body is captured by copy, as the provider runs after this function
    // has returned.
    response.set_content_provider(reply.body.size(), reply.type.c_str(),
                                  [body = reply.body](size_t, size_t, httplib::DataSink& sink) {
                                      sink.write(body.data(), body.size() / 2);
                                      return false;
                                  });
}

}  // namespace

struct Http::Impl {
    httplib::Server server;
    std::thread thread;
};

Http::Http(std::function<Reply(const Request&)> serve) : _impl(std::make_unique<Impl>()) {
    httplib::Server& server = _impl->server;
    server.new_task_queue = [] { return new ThreadForEach; };
    // By itself it would share a taken port with the server that has it.
    server.set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    // A kept connection would hold up stop() until it times out.
    server.set_keep_alive_max_count(1);
    server.set_tcp_nodelay(true);
    const auto handler = [serve](const httplib::Request& request, httplib::Response& response) {
        send(serve({request.path, request.body, request.params}), response);
    };
    server.Get(".*", handler).Post(".*", handler);
}

Http::~Http() { stop(); }

int Http::start(int port) {
    constexpr const char* host = "127.0.0.1";
    httplib::Server& server = _impl->server;
    // Port 0 lets the system choose a free one.
    port = port ? (server.bind_to_port(host, port) ? port : -1) : server.bind_to_any_port(host);
    if (port < 0) return port;
    // The wait below matters for a stop() soon after: httplib ignores a stop before the server
    // runs.
    _impl->thread = std::thread([&server] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();
    return port;
}

void Http::stop() {
    // Nothing to do when start was not called or failed, or when stop has been called before, as
    // the destructor calls it again.
    if (!_impl->thread.joinable()) return;
    _impl->server.stop();
    _impl->thread.join();
}

}  // namespace practice
