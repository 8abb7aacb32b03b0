/*
 * Keeps what is needed to undo changes and to tell clients of them. Snapshots form a chain for
 * each thread, and willChange hands a record's content to the whole chain before it is altered. A
 * Replica compares the player with what was last told, and keeps recent changes so that repeat can
 * send them again.
 */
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

static thread_local Snapshot* innermost = nullptr;

// The new snapshot becomes the head of the chain and the destructor puts the outer one back, so
// snapshots must end in reverse order.
Snapshot::Snapshot(const State& state) : _outer(std::exchange(innermost, this)), _state(state) {
    // The lists of items are copied at once, since willChange reports only the contents of
    // records.
    for (const auto& [uid, player] : state.players) _possessions.emplace_back(player, player.allItems());
}

Snapshot::~Snapshot() { innermost = _outer; }

void Snapshot::willChange(const std::shared_ptr<Json::Value>& content) {
    // The first copy wins: if a value goes from 5 to 6 to 7, the 5 is kept. Outer snapshots need
    // it too, as they may be restored after the inner one is gone.
    for (Snapshot* each = innermost; each; each = each->_outer) each->_contents.try_emplace(content, *content);
}

void Snapshot::restore(State& state) const {
    // Written back in place, so that whoever shares the content sees the former values.
    for (const auto& [content, former] : _contents) *content = former;
    for (const auto& [player, items] : _possessions) *player._items = items;
    // Taken out before the assignment, which would replace the players; moving the map keeps
    // references to them valid. Those added since the snapshot are dropped.
    std::map<std::string, Player> players = std::move(state.players);
    std::erase_if(players, [this](const auto& each) { return !_state.players.contains(each.first); });
    state = _state;
    state.players = std::move(players);
}

void Replica::catchUp(const Player& player, Json::Value& data) {
    const bool knewNothing = _profile.isNull();
    const Json::Value profile = withoutNulls(player);
    for (const std::string& key : profile.getMemberNames()) {
        if (profile[key] != _profile[key] && !data["user"].isMember(key)) data["user"][key] = profile[key];
    }
    _profile = profile;

    std::map<std::string, Json::Value> items;
    for (const Record& each : player.allItems()) {
        const Json::Value& item = items[each.uid()] = withoutNulls(each);
        // Known items are taken out as they are met, so those left over are gone. With a and b
        // known and b and c present, c is added, b is compared and a is removed.
        const auto known = _items.extract(each.uid());
        if (!known) data["items"]["added"].append(item);
        else if (known.mapped() != item) data["items"]["updated"].append(item);
    }
    for (const auto& [uid, item] : _items) data["items"]["removed"].append(item);
    _items = std::move(items);

    // Reading through a constant reference creates no empty members in the answer.
    const Json::Value& told = data;
    if (!knewNothing && (told.isMember("user") || told.isMember("items")))
        _recent.push_back({told["user"], told["items"], now()});
}

void Replica::repeat(Json::Value& data) {
    // A phone may sleep for an hour while an answer is on its way.
    constexpr int fewestRepeats = 10;
    // An entry goes only when it is both old and repeated often enough. The count stands first, so
    // it also grows while the entry is young.
    std::erase_if(_recent, [](Told& told) { return ++told.repeats > fewestRepeats && told.time < now() - 5 * minute; });

    Json::Value items;
    std::set<std::pair<std::string, std::string>> listed;
    for (const Told& told : _recent) {
        for (const std::string& key : told.user.getMemberNames()) {
            // The story's variables are the client's own, who may have changed them since.
            if (key != "kd7vars" && _profile.isMember(key)) data["user"][key] = _profile[key];
        }
        for (const std::string& change : told.items.getMemberNames()) {
            for (const Json::Value& item : told.items[change]) {
                const std::string uid = item["uid"].asString();
                const auto present = _items.find(uid);
                const bool hasGone = present == _items.end();
                // The client may still have what has come back, as it was before it went.
                const std::string list = hasGone ? "removed" : change == "removed" ? "updated" : change;
                // The present form is sent, and once per list: an item added and later removed is
                // named only under "removed".
                if (listed.emplace(list, uid).second) items[list].append(hasGone ? item : present->second);
            }
        }
    }
    // This replaces the list from catchUp without loss, as catchUp has just put the same changes
    // into _recent. It must therefore run first.
    if (!items.isNull()) data["items"] = items;
}

}  // namespace practice
