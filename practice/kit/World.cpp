/*
 * Gives features plain functions that work on whichever Game is current, so they need not pass it
 * around. What is absent is met in three ways: spec() and playerOf() refuse, definition() and
 * specsOfGroup() report and go on with a null or an empty list, and findSpec() and findPlayer()
 * leave the test to the caller.
 */
#include "practice/kit/inner/Game.h"

namespace practice {

void refuse(const std::string& message) { throw Refusal{message}; }
void report(const std::string& what) { Game::current().report(what); }

Number now() { return Game::current().time(); }

Number roll(Number lowest, Number highest) {
    State& state = Game::current().state;
    // Reversed bounds shrink to the lowest, so roll(5, 3) gives 5 and the modulo below is at least
    // 1.
    highest = std::max(lowest, highest);
    if (state.fixedThrows.empty()) return lowest + static_cast<Number>(state.die() % (highest - lowest + 1));
    // Fixed throws are used up in order, one for each roll, and kept in range: a 150 becomes 99 in
    // roll(0, 99).
    const Number fixed = state.fixedThrows.front();
    state.fixedThrows.pop_front();
    return std::clamp(fixed, lowest, highest);
}

Json::Value definition(const std::string& path) {
    const Json::Value& value = valueAt(*Game::current().state.definitions, path);
    if (value.isNull()) report("no feature defines " + path);
    return value;
}

void setDefinition(const std::string& path, const Json::Value& value) {
    State& state = Game::current().state;
    // An equal value stops here, so its section is not marked as changed.
    if (valueAt(*state.definitions, path) == value) return;
    // The value goes into a copy that then replaces the old tree; whoever still holds the old
    // pointer keeps reading the old values.
    auto changed = std::make_shared<Json::Value>(*state.definitions);
    placeAt(*changed, path) = value;
    state.definitions = changed;
    // "buildingDefinition.taxesTime" marks "buildingDefinition"; a path without a dot marks itself
    // whole.
    state.changedSections.insert(path.substr(0, path.find('.')));
}

Data findSpec(const std::string& id) {
    const auto& specs = Game::current().content.specs;
    const auto found = specs.find(id);
    return found == specs.end() ? Data() : found->second;
}

Data spec(const std::string& id) {
    Data found = findSpec(id);
    require(bool(found), "没有这种物品");
    return found;
}

std::vector<Data> specsOfGroup(const std::string& group) {
    const auto& groups = Game::current().content.groups;
    if (groups.contains(group)) return groups.at(group);
    report("no feature has specifications of the group " + group);
    return {};
}

Player& playerOf(const std::string& uid) {
    auto& players = Game::current().state.players;
    require(players.contains(uid), "玩家不存在");
    return players.at(uid);
}

std::vector<Player*> allPlayers() {
    std::vector<Player*> all;
    // These point to the players in the state itself, not to copies.
    for (auto& [uid, player] : Game::current().state.players) all.push_back(&player);
    return all;
}

Player* findPlayer(const std::string& key, const Json::Value& value) {
    for (Player* player : allPlayers()) {
        if (player->json()[key] == value) return player;
    }
    return nullptr;
}

Player& addPlayer(const std::string& uid, const Json::Value& profile) { return Game::current().addPlayer(uid, profile); }

Json::Value act(Player& player, const std::string& action, const Json::Value& params) {
    return Game::current().perform({.name = action, .params = params}, player);
}

// The object is made on the first call for a name; later calls give a handle of the same one.
Record shared(const std::string& name) { return Game::current().state.shared.try_emplace(name, object()).first->second; }

// One counter serves all prefixes, so after "legion-7" the next may be "PBuilding-8".
std::string newUid(const std::string& prefix) { return prefix + "-" + std::to_string(++Game::current().state.lastUid); }

std::string serverUrl() { return Game::current().url; }

}  // namespace practice
