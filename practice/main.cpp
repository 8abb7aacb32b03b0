#include "practice/PracticeServer.h"

#include <csignal>
#include <cstdlib>
#include <cstring>
#include <iostream>

int main(int count, char** arguments) {
    int port = 8750;
    if (count == 3 && std::strcmp(arguments[1], "--port") == 0) {
        port = std::atoi(arguments[2]);
    } else if (count != 1) {
        std::cerr << "usage: wq3-practice [--port NUMBER]   (0 takes any free port)\n";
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
    std::cout << "listening on " << server.url() << std::endl;
    int signal = 0;
    sigwait(&ending, &signal);
    server.stop();
    return 0;
}
