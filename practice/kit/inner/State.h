#pragma once
#include "practice/kit/Kit.h"

#include <deque>
#include <random>

namespace practice {

// All that an action can change.
struct State {
    std::map<std::string, Player> players;
    std::map<std::string, Record> shared;
    std::shared_ptr<const Json::Value> definitions;  // replaced, never changed
    std::set<std::string> changedSections;           // of the definitions, since the start
    std::mt19937_64 die{20240};
    std::deque<Number> fixedThrows;
    Number lastUid = 1000;
};

// The state of one moment, to go back to. Players and records that were there stay the same objects. An action touches few
// of the many records, so each is copied only when it is about to change.
class Snapshot {
public:
    explicit Snapshot(const State& state);
    Snapshot(const Snapshot&) = delete;
    ~Snapshot();
    void restore(State& state) const;

    // Tells every snapshot that this thread holds.
    static void willChange(const std::shared_ptr<Json::Value>& content);

private:
    Snapshot* _outer;
    State _state;
    std::map<std::shared_ptr<Json::Value>, Json::Value> _contents;
    std::vector<std::pair<Player, std::vector<Record>>> _possessions;
};

// What a client has been told of its player.
class Replica {
public:
    // Adds "user" and "items" to an answer's data, as far as the player is different by now. What stands there stays.
    void catchUp(const Player& player, Json::Value& data);

private:
    Json::Value _profile;
    std::map<std::string, Json::Value> _items;  // by uid
};

}  // namespace practice
