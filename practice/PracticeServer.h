#pragma once
#include <json/value.h>

#include <memory>
#include <string>
#include <vector>

// A small game server to play and to test against. It speaks the protocol of the real one on the loopback address, and
// answers from the files in answers/ (README.md tells their form).
class PracticeServer {
public:
    // What goes wrong with the next answers to a command or action. A refusal concerns one action of a batch, every
    // other fault the whole request that carries it.
    struct Fault {
        enum class Kind {
            Refuse,      // answered with a code other than 200 and a message
            HttpStatus,  // answered with an HTTP status other than 200
            Delay,       // answered as usual, but late
            CutOff,      // the connection ends in the middle of the answer
            Garble,      // answered with some text instead
        };
        Kind kind = Kind::Refuse;
        int times = 1;                 // how many answers it spoils
        int code = 500;                // of Refuse and HttpStatus
        std::string text = "refused";  // the message of Refuse, the answer of Garble
        double seconds = 1;            // of Delay
    };

    PracticeServer();
    ~PracticeServer();

    // Port 0 takes any free one. False when the port is taken.
    bool start(int port = 0);
    void stop();
    // Such as "http://127.0.0.1:8750"; the gateway that the client is told.
    std::string url() const;

    // The name is that of an action ("SyncTimeAction") or of a command ("status", "user.user.login", "item.itemSpec.xml",
    // and "action.action.execute" for a whole batch).
    void setFault(const std::string& name, const Fault& fault);
    // Takes the place of the answer file of that name, in the same form.
    void setAnswer(const std::string& name, const std::string& content);
    // The requests that arrived for a command so far, oldest first.
    std::vector<Json::Value> requests(const std::string& command) const;

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};
