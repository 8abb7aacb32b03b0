/*
 * Keeps each legion as a shared record and ties players to it from their own side: a player's
 * allianceUid names his legion, his PAlliance item holds his contribution, and a hidden number
 * holds his office. The legion stores no list of members, so members() derives it from the
 * players, and the leader is whoever comes first there. Joining, leaving and appointing therefore
 * change the player first and then ask the legion who is left or who leads.
 */
#include "practice/legion/Legions.h"

#include "practice/office/Taxes.h"

#include <algorithm>
#include <tuple>

namespace practice {

// The codes start at 1 and the list of names at 0, so Leader, 1, reads entry 0.
std::string nameOf(Office office) {
    return definition("allianceDefinition.positionName")[static_cast<int>(office) - 1].asString();
}

// ---------------------------------------------------------------- one legion

Number Legion::levelOf(Technology technology) const {
    // The enum's value is the index, which holds because foundLegion appends one entry for each
    // technology in that order.
    return json()["technologies"][static_cast<int>(technology)]["level"].asInt64();
}

Number Legion::capacity() const {
    return definedNumber("allianceDefinition.alliancePeopleInit") + level() * definedNumber("allianceDefinition.alliancePeopleM");
}

// Ties in office and contribution keep the order of allPlayers. An adviser with 10 contributed
// stands before a plain member with 500, since the office is compared first.
std::vector<Player*> Legion::members() const {
    std::vector<Player*> members = allPlayers();
    std::erase_if(members, [legionUid = uid()](const Player* each) { return each->text("allianceUid") != legionUid; });
    std::ranges::stable_sort(
        members, {}, [](const Player* each) { return std::tuple(officeOf(*each), -membershipOf(*each).number("contribution")); });
    return members;
}

Player& Legion::leader() const {
    const std::vector<Player*> all = members();
    require(!all.empty(), "军团不存在");
    return *all.front();
}

// Someone already in this legion keeps his membership and contribution and only changes office.
// For anyone else the old legion must be left first, because leaveLegion finds it by the
// allianceUid that is overwritten here.
void Legion::enlist(Player& player, Office office) const {
    if (player.text("allianceUid") != uid()) {
        leaveLegion(player);
        player.addItem("PAlliance", object({{"allianceUid", uid()}, {"contribution", 0}, {"pcontribution", 0}}));
        player["allianceUid"] = uid();
        player["allianceName"] = name();
        assessTaxes(player);
    }
    // Comes after allianceUid is set, because appointing a leader looks up the legion through the
    // player.
    appoint(player, office);
}

void Legion::addEvent(const std::string& text) const {
    Json::Value& events = (*this)["events"];
    // The newest goes to the front, so the cut below drops the oldest. Taking the smaller size
    // keeps a short log from being padded with nulls.
    events.insert(0, object({{"事件", text}, {"时间", now()}}));
    events.resize(
        static_cast<unsigned>(std::min<Number>(events.size(), definedNumber("allianceDefinition.allianceEventShowMax"))));
}

// ---------------------------------------------------------------- all of them

std::vector<Legion> allLegions() {
    std::vector<Legion> legions;
    for (const Json::Value& uid : shared("legions").json()["uids"]) {
        // A disbanded legion keeps its place in "uids" and is only passed over here, so searches
        // by uid or name do not find it either.
        if (const Legion legion(shared(uid.asString())); !legion.flag("isDisbanded")) legions.push_back(legion);
    }
    std::ranges::stable_sort(legions, std::greater(), &Legion::level);
    return legions;
}

static Legion legionWith(const char* key, const std::string& value) {
    for (const Legion& legion : allLegions()) {
        if (legion.text(key) == value) return legion;
    }
    refuse("军团不存在");
}

Legion legionWithUid(const std::string& uid) { return legionWith("uid", uid); }

Legion legionNamed(const std::string& name) { return legionWith("name", name); }

Legion foundLegion(Player& leader, const std::string& name) {
    Json::Value& uids = shared("legions")["uids"];
    // Counts disbanded legions too, so no number is used twice: after six entries comes
    // "legion-7".
    const std::string uid = "legion-" + std::to_string(uids.size() + 1);
    uids.append(uid);

    const Legion legion(shared(uid));
    legion.edit() = object({{"uid", uid},
                            {"name", name},
                            {"country", leader.number("country")},
                            {"declaration", ""},
                            {"notice", ""},
                            {"applicants", object()},  // since when, by their uids
                            {"events", list()}});
    for (int type = 0; type < technologyCount; ++type) legion["technologies"].append(object({{"level", 1}, {"coin", 0}}));
    legion.enlist(leader, Office::Leader);
    return legion;
}

// ---------------------------------------------------------------- a player's membership

Record membershipOf(const Player& player) { return player.findItem("PAlliance", "allianceUid", player.text("allianceUid")); }

Legion findLegionOf(const Player& player) {
    const std::string uid = player.text("allianceUid");
    return uid.empty() ? Legion() : Legion(shared(uid));
}

Legion legionOf(const Player& player) {
    const Legion legion = findLegionOf(player);
    require(static_cast<bool>(legion), "您还没有加入军团");
    return legion;
}

// A lower code is a higher office: an adviser, 3, passes where an overseer, 4, is asked for, and a
// member, 5, does not.
Legion legionRunBy(const Player& player, Office atLeast) {
    const Legion legion = legionOf(player);
    require(officeOf(player) <= atLeast, atLeast == Office::Leader ? "只有军团长才能这样做" : "您的职位没有这个权限");
    return legion;
}

Office officeOf(const Player& player) {
    return player.hidden().has("legionOffice") ? static_cast<Office>(player.hidden().number("legionOffice")) : Office::Member;
}

// Keeps the hidden office and the leader flag in step. It demotes nobody else, which is left to
// appoint.
static void setOffice(Player& member, Office office) {
    member.hidden()["legionOffice"] = static_cast<int>(office);
    member["isAllianceLeader"] = office == Office::Leader;
}

void appoint(Player& member, Office office) {
    if (office == Office::Leader) {
        for (Player* each : legionOf(member).members()) {
            if (officeOf(*each) == Office::Leader) setOffice(*each, Office::Member);
        }
    }
    setOffice(member, office);
}

void addContribution(Player& member, Number amount) {
    const Record membership = membershipOf(member);
    require(static_cast<bool>(membership), "您还没有加入军团");
    membership.add("contribution", amount);
    membership.add("pcontribution", amount);
}

// The office and the membership are read before they are cleared, since membershipOf needs the old
// allianceUid.
void leaveLegion(Player& member) {
    const Legion legion = findLegionOf(member);
    if (!legion) return;
    const bool wasLeader = officeOf(member) == Office::Leader;
    member.removeItem(membershipOf(member));
    setOffice(member, Office::Member);
    member["allianceUid"] = member["allianceName"] = "";
    member["requestAllianceWar"] = member["statusAllianceWar"] = false;
    member["leaveAllianceTime"] = now();
    assessTaxes(member);

    // The leaver is no longer counted here. If he led, leader() now yields the highest office
    // left, or among equals the largest contributor, and he is given the title.
    if (legion.members().empty()) legion["isDisbanded"] = true;
    else if (wasLeader) setOffice(legion.leader(), Office::Leader);
}

}  // namespace practice
