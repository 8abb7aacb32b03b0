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
    // Adds all that the answers of the last five minutes have told, as it is now, and each in at least ten heartbeats: any of
    // them may be lost, or arrive after a later one. The client adds no record that it has, and neither updates nor removes one
    // that it has not.
    void repeat(Json::Value& data);

private:
    struct Told {
        Json::Value user, items;
        Number time;
        int repeats = 0;
    };
    Json::Value _profile;
    std::map<std::string, Json::Value> _items;  // by uid
    std::vector<Told> _recent;
};

}  // namespace practice
