// The player's own legion: what its members read, and what its officers may do.
#include "practice/legion/Rules.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>

namespace practice {
namespace {

Number contributionOf(const Player& member) { return membershipOf(member).number("contribution"); }

// What both lists of members tell of one.
Json::Value describe(const Player& member, const std::vector<Player*>& all) {
    // Only larger contributions count, so equals share a rank: 500, 300, 300 and 100 are ranked 1,
    // 2, 2 and 4.
    const Number ahead =
        std::ranges::count_if(all, [&](const Player* each) { return contributionOf(*each) > contributionOf(member); });
    return object({{"成员UID", member.uid()},
                   {"职位", nameOf(officeOf(member))},
                   {"贡献度", contributionOf(member)},
                   {"贡献排名", ahead + 1},
                   {"等级", member.number("level")},
                   {"征战状态", member.number("pkValue")},
                   {"玩家的vip状态", vipStateOf(member)}});
}

// Derived from the level for everyone who is not playable: level 10 gives 3 hours, while level 14
// gives 0 and so reads as online.
std::string lastActivityOf(const Player& member) {
    const Number hours = member.isPlayable() ? 0 : member.number("level") % 7;
    return hours == 0 ? "在线" : std::to_string(hours) + "小时前";
}

// A comrade of the player's who stands below him.
Player& subordinate(const Player& player, const std::string& uid) {
    require(uid != player.uid(), "不能对自己这样做");
    Player& member = playerOf(uid);
    // The other player may be in no legion, so his is looked up without refusing, and the empty
    // result fails the comparison.
    require(findLegionOf(member) == legionOf(player), "对方不是本军团的成员");
    // Strictly lower codes only, so two officers of equal rank cannot act on each other.
    require(officeOf(player) < officeOf(member), "对方的职位不低于您");
    return member;
}

// Two seats each for advisers and overseers. The caller ignores the number for plain members, who
// are not limited.
Number seatsOf(Office office) { return office == Office::ViceLeader ? 1 : 2; }

}  // namespace

// Here "allianceUid" carries the uid of the player's membership record, not that of the legion.
ON_ACTION(AllianceInfoAction, "allianceUid:text") {
    const Legion legion = legionOf(player);
    requireMembershipUid(call, player);
    Json::Value& info = call.answer["军团信息"] = object({{"名称", legion.name()},
                                                          {"军团长", legion.leader().text("name")},
                                                          {"等级", legion.level()},
                                                          {"天下", worldRankOf(legion)},
                                                          {"宣言", legion.text("declaration")},
                                                          {"公告", legion.text("notice")},
                                                          {"军团长的vip状态", vipStateOf(legion.leader())}});
    const std::vector<Player*> members = legion.members();
    // Every member is listed, officers first, because members() sorts by office. The whole list
    // goes along to describe, which needs it for the rank.
    for (const Player* member : members) info["官员列表"].append(describe(*member, members))["军团官员"] = member->text("name");
}

ON_ACTION(AllianceMemberAction, "allianceUid:text") {
    requireLegionUid(call, player);
    const std::vector<Player*> members = legionOf(player).members();
    for (const Player* member : members) {
        Json::Value& entry = call.answer["军团成员"]["成员"].append(describe(*member, members));
        entry["成员名字"] = member->text("name");
        entry["周贡献度"] = membershipOf(*member).number("pcontribution");
        entry["爵位"] = member->text("titleId");
        entry["最后活跃时间"] = lastActivityOf(*member);
        // The key is left out when there is no description, rather than sent empty.
        if (!member->text("description").empty()) entry["个人宣言"] = member->text("description");
    }
}

ON_ACTION(AllianceEventListAction, "allianceUid:text") {
    requireLegionUid(call, player);
    // Sent as stored, which is newest first because addEvent inserts at the front.
    call.answer["军团事件"]["事件"] = legionOf(player)["events"];
}

// ---------------------------------------------------------------- running it

ON_ACTION(AllianceDeclarationUpdateAction, "allianceUid:text declaration:text") {
    // The legion is found through the player himself, and a text of more than 45 characters is
    // refused before it is stored.
    legionRunBy(player, Office::ViceLeader)["declaration"] = proclamation(call.text("declaration"));
}

ON_ACTION(AllianceNoticeUpdateAction, "allianceUid:text notice:text") {
    legionRunBy(player, Office::ViceLeader)["notice"] = proclamation(call.text("notice"));
}

ON_ACTION(AllianceGivePositionAction, "allianceUid:text roleId:text positionId:int") {
    const Legion legion = legionRunBy(player, Office::ViceLeader);
    requireLegionUid(call, player);
    Player& member = subordinate(player, call.text("roleId"));
    const auto office = static_cast<Office>(call.number("positionId"));
    // Leader is excluded, since that office passes on only through AllianceTransferAction.
    require(office >= Office::ViceLeader && office <= Office::Member, "没有这个职位");
    // The office given must be below the giver's own: a vice leader can name advisers and
    // overseers but not another vice leader.
    require(office > officeOf(player), "您的职位没有这个权限");
    require(office != officeOf(member), "对方的职位没有变化");
    // The member himself is not among the holders, because the check above refused an unchanged
    // office. With one adviser in place a second is accepted, and a third is refused.
    const Number holders = std::ranges::count_if(legion.members(), [&](const Player* each) { return officeOf(*each) == office; });
    require(office == Office::Member || holders < seatsOf(office), "这个职位已经满员");
    appoint(member, office);
    legion.addEvent(member.text("name") + (office == Office::Member ? "被免去了职位" : "被任命为" + nameOf(office)));
}

ON_ACTION(AllianceDeleteMemberAction, "allianceUid:text deleteUid:text") {
    // Fetched before the member leaves and kept for the log entry, as his own link to the legion
    // is gone by then.
    const Legion legion = legionRunBy(player, Office::ViceLeader);
    requireLegionUid(call, player);
    Player& member = subordinate(player, call.text("deleteUid"));
    // The player outranks him and stays, so this neither empties the legion nor calls for a new
    // leader.
    leaveLegion(member);
    legion.addEvent(member.text("name") + "被" + player.text("name") + "开除出军团");
}

ON_ACTION(AllianceTransferAction, "allianceUid:text transferUid:text") {
    const Legion legion = legionRunBy(player, Office::Leader);
    requireLegionUid(call, player);
    Player& successor = subordinate(player, call.text("transferUid"));
    // Also makes the player a plain member, as appoint demotes the present leader before it sets
    // the new one. Any member below him can be chosen, whatever his office.
    appoint(successor, Office::Leader);
    legion.addEvent(player.text("name") + "把军团长之位让给了" + successor.text("name"));
}

}  // namespace practice
