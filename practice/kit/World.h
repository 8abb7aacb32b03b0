#pragma once
#include "practice/kit/Player.h"

// What surrounds the player while an action or a hook runs.
namespace practice {

// ---------------------------------------------------------------- saying no

// Ends the action with this message for the player, and undoes all that it has changed.
[[noreturn]] void refuse(const std::string& message);
inline void require(bool condition, const std::string& message) {
    if (!condition) refuse(message);
}
// For what is a programmer's slip and not the player's: it fails the test in which it happens.
void report(const std::string& what);

// ---------------------------------------------------------------- the clock and the die

inline constexpr Number second = 1000, minute = 60 * second, hour = 60 * minute, day = 24 * hour;
inline constexpr Number timeZone = 8 * hour;

// It stands still during a request.
Number now();
// The midnight with which the day of this time began.
constexpr Number startOfDay(Number time) { return time - (time + timeZone) % day; }
// Monday's. The first one since 1970 was the fifth day.
constexpr Number startOfWeek(Number time) { return time - (time + timeZone - 4 * day) % (7 * day); }

// Both ends included.
Number roll(Number lowest, Number highest);
inline bool chance(Number percent) { return roll(0, 99) < percent; }
template <class List>
auto pick(const List& choices) {
    require(!choices.empty(), "没有可选的内容");
    return choices[static_cast<unsigned>(roll(0, static_cast<Number>(choices.size()) - 1))];
}

// ---------------------------------------------------------------- definitions and specifications

// By path, "buildingDefinition.taxesTime". One that no feature gives is reported.
Json::Value definition(const std::string& path);
inline Number definedNumber(const std::string& path) { return definition(path).asInt64(); }
// A running client hears of it with its next SyncGlobalUpdateAction.
void setDefinition(const std::string& path, const Json::Value& value);

// Refuses when there is none. Beside its columns it has "class" and "group".
Data spec(const std::string& id);
inline Data specOf(const Data& item) { return spec(item.text("itemId")); }
Data findSpec(const std::string& id);
// In the order of their tables.
std::vector<Data> specsOfGroup(const std::string& group);

// ---------------------------------------------------------------- the others

// Refuses when there is none.
Player& playerOf(const std::string& uid);
// The first whose profile has this value, or null: findPlayer("name", "刘玄德").
Player* findPlayer(const std::string& key, const Json::Value& value);
std::vector<Player*> allPlayers();
// He begins with what the data files and ON_START give everybody, and with this in his profile.
Player& addPlayer(const std::string& uid, const Json::Value& profile);
// As if he had sent it; gives the answer's "code" and its "data" or "message". A refusal undoes this action alone.
Json::Value act(Player& player, const std::string& action, const Json::Value& params = {});

// Runs ON_LOGIN and gives his profile.
Json::Value logIn(Player& player);

// State that is nobody's and is never sent by itself, under a name of the feature's choosing: shared("legions").
Record shared(const std::string& name);
// "legion-1001", never the same twice.
std::string newUid(const std::string& prefix);
// "http://127.0.0.1:8750"
std::string serverUrl();

}  // namespace practice
