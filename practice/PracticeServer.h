#pragma once
#include "practice/kit/Player.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// A small game server to play and to test against. It speaks the protocol of the real one on the loopback address;
// README.md tells how a feature gets its answers. Everything here may be called while it runs.
class PracticeServer {
public:
    // What goes wrong with the next answers to a command or action. A refusal concerns one action of a batch, every
    // other fault the whole request that carries it.
    struct Fault {
        enum class Kind {
            Refuse,      // answered with a code other than 200 and a message
            HttpStatus,  // answered with an HTTP status other than 200
            Delay,       // answered as usual, but late
            Drop,        // not carried out, and the connection ends
            CutOff,      // carried out, but the connection ends in the middle of the answer
            Garble,      // answered with some text instead
            Damage,      // carried out, but parts of the actions' data are missing or of another kind
        };
        Kind kind = Kind::Refuse;
        int times = 1;                 // how many answers it spoils
        int code = 500;                // of Refuse and HttpStatus; for Damage it decides which parts
        std::string text = "refused";  // the message of Refuse, the answer of Garble
        double seconds = 1;            // of Delay
        bool afterwards = false;       // HttpStatus, Delay and Garble come when the request has been carried out
    };

    PracticeServer();
    ~PracticeServer();

    // Port 0 takes any free one. False when the port is taken.
    bool start(int port = 0);
    void stop();
    // Such as "http://127.0.0.1:8750"; the gateway that the client is told.
    std::string url() const;

    // ------------------------------------------------------------ answers
    // A name is that of an action ("SyncTimeAction") or of a command ("status", "user.user.login", "item.itemSpec.xml",
    // and "action.action.execute" for a whole batch). Faults and holds also take `anyAction`.
    static constexpr const char* anyAction = "*";

    void setFault(const std::string& name, const Fault& fault);
    // Takes the place of what the server would do, in the form of an answer file.
    void setAnswer(const std::string& name, const std::string& content);
    // The same with "data" that depend on what was sent.
    void setAnswer(const std::string& name, std::function<Json::Value(const Json::Value& sent)> data);
    // Changes what the client reads of every answer to a command. The server's own state stays as it is.
    void setLens(std::function<void(Json::Value& answer)> change);
    // A request that carries this name waits, and is carried out and answered only when it is released.
    void hold(const std::string& name);
    void release(const std::string& name);
    // How many requests wait like that, or for the end of a delay.
    int heldCount() const;

    // The last 5000 requests that have arrived for a command, oldest first.
    std::vector<Json::Value> requests(const std::string& command) const;
    // The "params" of the actions of this name among them.
    std::vector<Json::Value> sent(const std::string& action) const;

    // ------------------------------------------------------------ the clock and the die
    // Milliseconds since 1970.
    practice::Number now() const;
    void passTime(double seconds);
    // Until the next day begins where the server stands.
    double secondsToMidnight() const;
    // What the server follows in place of the computer's clock, from any thread; passTime adds to it. Set it first of all.
    void setClock(std::function<practice::Number()> milliseconds);
    // What the next throws show. Each is brought into the range that is asked for: 0 wins every chance, 100 loses it.
    void fixThrows(const std::vector<practice::Number>& throws);

    // ------------------------------------------------------------ the state; a change travels with the next answer
    // "user.gold", "items.building-1.level" and "hidden.…" are the player's; "definitions.shopDefinition.groupIsOpen"
    // and "shared.…" are everybody's.
    void set(const std::string& path, const Json::Value& value, const std::string& uid = practice::knownPlayer);
    Json::Value get(const std::string& path, const std::string& uid = practice::knownPlayer) const;
    // Runs like an action, with the whole kit at hand.
    void edit(const std::function<void(practice::Player&)>& change, const std::string& uid = practice::knownPlayer);
    // As if this player had sent the action; gives its "code" and its "data" or "message".
    Json::Value act(const std::string& uid, const std::string& action, const Json::Value& params = {});

    // ------------------------------------------------------------ reports
    // What should not have happened since the last call: an action that nobody answers, a key that it does not know, …
    std::vector<std::string> takeReports();
    // Hears of the reports that nobody has taken when a server is destroyed; the tests fail by it. While there is none,
    // reports go to the console at once.
    static void setReportListener(void (*listener)(const std::string& report));

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};
