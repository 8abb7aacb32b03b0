#include "practice/kit/inner/State.h"

namespace practice {

// To look at a record's member with [] leaves a null there.
static Json::Value withoutNulls(const Data& record) {
    Json::Value members = record.json();
    for (const std::string& key : members.getMemberNames()) {
        if (members[key].isNull()) members.removeMember(key);
    }
    return members;
}

Snapshot::Snapshot(const State& state) : _state(state) {
    const auto keep = [this](const Record& record) { _contents.emplace_back(record, record.json()); };
    for (const auto& [name, record] : state.shared) keep(record);
    for (const auto& [uid, player] : state.players) {
        keep(player);
        keep(player.hidden());
        std::ranges::for_each(player.allItems(), keep);
        _possessions.emplace_back(player, player.allItems());
    }
}

void Snapshot::restore(State& state) const {
    for (const auto& [record, content] : _contents) record.edit() = content;
    for (const auto& [player, items] : _possessions) *player._items = items;
    std::map<std::string, Player> players = std::move(state.players);
    std::erase_if(players, [this](const auto& each) { return !_state.players.contains(each.first); });
    state = _state;
    state.players = std::move(players);
}

void Replica::catchUp(const Player& player, Json::Value& data) {
    const Json::Value profile = withoutNulls(player);
    for (const std::string& key : profile.getMemberNames()) {
        if (profile[key] != _profile[key] && !data["user"].isMember(key)) data["user"][key] = profile[key];
    }
    _profile = profile;

    std::map<std::string, Json::Value> items;
    for (const Record& each : player.allItems()) {
        const Json::Value& item = items[each.uid()] = withoutNulls(each);
        const auto known = _items.extract(each.uid());
        if (!known) data["items"]["added"].append(item);
        else if (known.mapped() != item) data["items"]["updated"].append(item);
    }
    for (const auto& [uid, item] : _items) data["items"]["removed"].append(item);
    _items = std::move(items);
}

}  // namespace practice
