/*
 * Starts the server on the port asked for and keeps the main thread waiting until SIGINT or
 * SIGTERM, then stops it.
 */
#include "practice/PracticeServer.h"

#include <charconv>
#include <csignal>
#include <cstdint>
#include <cstring>
#include <iostream>
#include <string_view>

// The type bounds the value at 65535, and signs or blanks are refused. The end must be reached
// too, or "80a" would pass as 80.
static bool readPort(std::string_view text, uint16_t& port) {
    const auto [end, error] = std::from_chars(text.begin(), text.end(), port);
    return error == std::errc() && end == text.end();
}

int main(int count, char** arguments) {
    uint16_t port = 8750;
    if (count != 1 && !(count == 3 && std::strcmp(arguments[1], "--port") == 0 && readPort(arguments[2], port))) {
        std::cerr << "usage: wq3-practice [--port NUMBER]   (0 takes any free port, and 65535 is the last)\n";
        return 2;
    }

    // Blocked before the server's threads begin, so that the signals wait for this one.
    sigset_t ending;
    sigemptyset(&ending);
    sigaddset(&ending, SIGINT);
    sigaddset(&ending, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);

    PracticeServer server;
    if (!server.start(port)) {
        std::cerr << "the port " << port << " is taken\n";
        return 1;
    }
    // The flush of endl lets a program reading through a pipe see the address before the wait
    // begins.
    std::cout << "listening on " << server.url() << std::endl;
    int signal = 0;
    sigwait(&ending, &signal);
    server.stop();
    return 0;
}
