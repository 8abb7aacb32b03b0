/*
 * Stores the groups and works out their periods, tiers and prizes. They live in the shared record
 * "groups", one object for each id; find() and all() hand out copies, and save() writes a whole
 * group back, so of two copies the one saved last wins. The lock and the end are not stored but
 * computed from start, duration and the definitions.
 */
#include "practice/group/Group.h"

#include "practice/kit/Pieces.h"

#include <algorithm>

namespace practice::group {

// Must stay sorted by the fewest members and begin at 0, because tier() searches it and relies on
// finding an entry for any count.
static constexpr Tier tiers[] = {{0, 1, 0, 0},
                                 {2, 5, 250'000, 50},
                                 {6, 10, 1'000'000, 150},
                                 {11, 15, 2'000'000, 250},
                                 {16, 20, 3'000'000, 300},
                                 {21, 999, 4'000'000, 350}};

bool hasPeriods() { return definition("shopDefinition.isNewGame").asBool(); }

Number neededMoney() { return definedNumber("shopDefinition.groupMoney"); }

// ---------------------------------------------------------------- keeping them

static Group groupFrom(const std::string& id, const Json::Value& kept) {
    // The values follow the order in which Group declares its fields. A new field belongs here, in
    // save() and in the struct.
    Group group{id,
                kept["type"].asInt64(),
                kept["duration"].asInt64(),
                kept["start"].asInt64(),
                kept["password"].asString(),
                kept["legion"].asString(),
                kept["country"].asInt64(),
                kept["guests"].asInt64(),
                {}};
    for (const Json::Value& each : kept["members"])
        group.members.push_back(
            {each["uid"].asString(), each["name"].asString(), each["money"].asInt64(), each["alias"].asInt64()});
    return group;
}

std::vector<Group> Group::all() {
    const Record kept = shared("groups");
    std::vector<Group> groups;
    for (const std::string& id : kept.json().getMemberNames()) groups.push_back(groupFrom(id, kept.json()[id]));
    return groups;
}

std::optional<Group> Group::find(const std::string& id) {
    const Record kept = shared("groups");
    return kept.has(id) ? std::optional(groupFrom(id, kept.json()[id])) : std::nullopt;
}

void Group::save() const {
    if (members.empty()) return void(shared("groups").edit().removeMember(id));
    Json::Value kept = object({{"type", type},
                               {"duration", duration},
                               {"start", start},
                               {"password", password},
                               {"legion", legion},
                               {"country", country},
                               {"guests", guests}});
    for (const Member& each : members)
        kept["members"].append(object({{"uid", each.uid}, {"name", each.name}, {"money", each.money}, {"alias", each.alias}}));
    shared("groups")[id] = kept;
}

// ---------------------------------------------------------------- members

static bool isRealPlayer(const std::string& uid) { return uid == knownPlayer || uid == newPlayer; }

// The pointer leads into the member list and is void once somebody is added or removed.
Member* Group::member(const std::string& uid) {
    const auto found = std::ranges::find(members, uid, &Member::uid);
    return found == members.end() ? nullptr : &*found;
}

bool Group::hasRealPlayer() const { return std::ranges::any_of(members, isRealPlayer, &Member::uid); }

void Group::restrictTo(Type who, const Player& leader) {
    type = who;
    country = leader.number("country");
    legion = leader.text("allianceName");
    if (who != withPassword) password.clear();
}

// A member is not barred from his own group, even if his country or legion no longer fits.
std::string Group::barFor(const Player& player) const {
    if (player.text("groupId") == id) return "";
    if (type == forCountry && player.number("country") != country) return "仅限团主本国玩家参加";
    if (type == forLegion && player.text("allianceName") != legion) return "仅限" + legion + "成员参加";
    return "";
}

// The first to join becomes the leader. The name and money are copied as they are at this moment;
// later recharges reach the entry through ON_RECHARGE.
void join(Group& group, Player& player) {
    player["groupId"] = group.id;
    group.members.push_back({player.uid(), player.text("name"), player.number("groupMoney"), 0});
    group.save();
}

// The uid is a copy, so it outlives the entry even if the caller took it from there. If the leader
// goes, the next member leads; if the last one goes, save() removes the group.
void leave(Group& group, std::string uid) {
    std::erase_if(group.members, [&](const Member& each) { return each.uid == uid; });
    group.save();
    Player* player = findPlayer("uid", uid);
    if (!player) return;
    (*player)["groupId"] = "";
    // Under the older rules leaving costs the recharge. Under the newer ones it stays until its
    // limit, which membership had merely put off.
    if (!hasPeriods() || hasMoneyExpired(*player)) clearMoney(*player);
}

void clearMoney(Player& player) { player["groupMoney"] = player["groupRechargeLimitTime"] = 0; }

// A limit of 0 means that none is set, and so nothing expires.
bool hasMoneyExpired(const Player& player) {
    const Number limit = player.number("groupRechargeLimitTime");
    return limit > 0 && now() >= limit;
}

// ---------------------------------------------------------------- periods and tiers

// The first number of this duration's entry in "18&6@36&12".
static Number hoursIn(const std::string& name, Number duration) {
    return numberAt(definition("shopDefinition." + name).asString(), '@', duration) * hour;
}

// Under the older rules lock and end coincide: the group recruits until it is over, and there is
// no locked period.
Number Group::lockTime() const { return hasPeriods() ? start + hoursIn("groupLockTime", duration) : endTime(); }

Number Group::endTime() const {
    return start + (hasPeriods() ? hoursIn("groupNeedTime", duration) : definedNumber("shopDefinition.groupTime") * day);
}

Number Group::qualifiedCount() const {
    return std::ranges::count_if(members, [needed = neededMoney()](const Member& each) { return each.money >= needed; });
}

// Finds the first tier that asks for more and steps back one. With 7 qualified members that is the
// tier from 11, so the answer is 6 to 10; with 0 or 1 it is the first.
const Tier& Group::tier() const { return *(std::ranges::upper_bound(tiers, qualifiedCount(), {}, &Tier::fewest) - 1); }

const Tier* Group::nextTier() const {
    const Tier* next = &tier() + 1;
    return next == std::end(tiers) ? nullptr : next;
}

// The first tier has no tokens, so at least 2 members must qualify, and he must be one of them.
bool Group::rewards(const Player& player) const {
    const auto his = std::ranges::find(members, player.uid(), &Member::uid);
    return isOver() && tier().tokens > 0 && his != members.end() && his->money >= neededMoney();
}

}  // namespace practice::group
