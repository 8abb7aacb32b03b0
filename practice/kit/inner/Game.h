#pragma once
#include "practice/kit/inner/Content.h"
#include "practice/kit/inner/State.h"

namespace practice {

struct Refusal {
    std::string message;
};

// The game behind the protocol: it keeps the state and runs the features' actions and hooks on it. One thread at a time.
class Game {
public:
    struct Request {
        std::string name;
        Json::Value params;
        std::string gateway = "game";
        bool isFromBatch = false;  // only then does the answer carry the player's changes
    };

    // While one exists, the kit's functions work on this game. It brings the game to this time first.
    class Turn {
    public:
        Turn(Game& game, Number time);
        ~Turn();
    };

    explicit Game(std::function<void(const std::string&)> reporter) : report(std::move(reporter)) {}
    static Game& current();

    // Gives "code", and "data" or "message".
    Json::Value perform(const Request& request, Player& player);
    // All or nothing; gives the message of a refusal. A slip that throws is reported under this name, and refused.
    std::optional<std::string> attempt(const std::string& name, const std::function<void()>& change);
    Player& addPlayer(const std::string& uid, const Json::Value& profile);
    // His client begins anew and knows nothing of him.
    void forgetWhatWasTold(const Player& player) { _replicas[player.uid()] = {}; }
    void runHooks(Hook::Event event, Player* player, Number since);
    Number time() const { return _time; }

    const Content& content = Content::standard();
    const std::function<void(const std::string&)> report;
    State state;
    std::string url;
    // Answers that take the place of the features', by name.
    std::map<std::string, std::function<Json::Value(const Json::Value& params)>> standIns;
    std::optional<std::string> specsStandIn;

private:
    void start();
    void passTo(Number time);
    Player& createPlayer(const std::string& uid);
    void runHooksForAll(Hook::Event event, Number since);
    Json::Value run(const Content::Handler& handler, Call& call, Player& player);

    Number _time = 0;
    std::map<std::string, Replica> _replicas;
};

Json::Value refusal(const std::string& message, int code = 500);

}  // namespace practice
