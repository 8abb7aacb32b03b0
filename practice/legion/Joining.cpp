// The list of legions, and the ways into one and out of it.
#include "practice/legion/Rules.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>
#include <functional>

namespace practice {
namespace {

// In characters, not bytes: a Chinese one takes three bytes in UTF-8.
constexpr Number longestName = 6;
// Counted from the application; it ends at the first time step after that, not by a timer.
constexpr Number rivalsDeliberation = 2 * minute;

Json::Value rowsOf(const std::vector<Legion>& legions) {
    Json::Value rows = list();
    for (const Legion& legion : legions)
        rows.append(object({{"uid", legion.uid()}, {"名字", legion.name()}, {"等级", legion.level()}}));
    return rows;
}

// By the sum of what each member counts for.
Json::Value rankingBy(const std::function<Number(const Player&)>& worth) {
    std::vector<std::pair<Number, Legion>> sums;
    for (const Legion& legion : allLegions()) {
        Number sum = 0;
        for (const Player* member : legion.members()) sum += worth(*member);
        sums.emplace_back(sum, legion);
    }
    // The highest sum comes first, and equal sums keep the order of allLegions(): 5, 9, 5 gives
    // the second, the first, the third. Only the sums are compared.
    std::ranges::stable_sort(sums, std::greater(), &std::pair<Number, Legion>::first);
    std::vector<Legion> legions;
    for (const auto& [sum, legion] : sums) legions.push_back(legion);
    return rowsOf(legions);
}

// A legion at exactly its capacity is full.
bool hasRoom(const Legion& legion) { return std::ssize(legion.members()) < legion.capacity(); }

// The applicants are kept as an object from uid to the time of the application.
bool hasApplied(const Legion& legion, const std::string& uid) { return legion.json()["applicants"].isMember(uid); }

void withdrawApplications(const Player& player) {
    // A player may have applied to several legions, so all of them are gone through.
    for (const Legion& legion : allLegions()) legion["applicants"].removeMember(player.uid());
}

// The common end of three ways in: an open legion, a rival's consent after a while, and the
// consent of an officer. Both checks come before the first change and refuse by throwing.
void admit(const Legion& legion, Player& player) {
    require(!findLegionOf(player), "对方已经加入了其他军团");
    require(hasRoom(legion), "军团人数已满");
    withdrawApplications(player);
    legion.enlist(player);
    legion.addEvent(player.text("name") + "加入了军团");
}

Player& applicantOf(const Legion& legion, const Call& call) {
    // An application may have been withdrawn or answered while an officer was looking at an older
    // list.
    require(hasApplied(legion, call.text("applyUid")), "这份申请已经处理过了");
    return playerOf(call.text("applyUid"));
}

}  // namespace

ON_ACTION(AllianceListAction, "allianceUid:text") {
    // The same kind of rows five times, first unsorted and then by four sums. In the last, members
    // of levels 10 and 20 with a pkValue of 3 and 5 make 30 + 100 = 130. membershipOf is asked
    // about members only, as rankingBy passes nobody else.
    call.answer["军团列表"] =
        object({{"军团", rowsOf(allLegions())},
                {"军团活跃度", rankingBy([](const Player& each) { return membershipOf(each).number("pcontribution"); })},
                {"军团充值", rankingBy([](const Player& each) { return each.number("vipLevel"); })},
                {"军团建设", rankingBy([](const Player& each) { return membershipOf(each).number("contribution"); })},
                {"军团争霸", rankingBy([](const Player& each) { return each.number("level") * each.number("pkValue"); })}});
}

ON_ACTION(AllianceViewAction, "allianceUid:text") {
    const Legion legion = legionWithUid(call.text("allianceUid"));
    // The legion is found by the uid in the request, so a player can look at one that is not his
    // own.
    call.answer["军团"] = object({{"uid", legion.uid()},
                                  {"名字", legion.name()},
                                  {"等级", legion.level()},
                                  {"所属国家", legion.number("country")},
                                  {"军团宣言", legion.text("declaration")},
                                  {"军团长", legion.leader().text("name")},
                                  {"天下排名", worldRankOf(legion)},
                                  {"成员数量", std::to_string(legion.members().size()) + "/" + std::to_string(legion.capacity())},
                                  {"玩家的vip状态", vipStateOf(legion.leader())}});
}

// ---------------------------------------------------------------- applying

ON_ACTION(AllianceApplyAction, "allianceUid:text") {
    const Legion legion = legionWithUid(call.text("allianceUid"));
    require(!findLegionOf(player), "您已经加入了军团");
    require(!hasApplied(legion, player.uid()), "您已经申请过了，请等待批准");
    // Here a full legion refuses at once, through admit. Any other takes the application even when
    // full, as room is checked only on admission.
    if (legion.flag("takesAnybody")) return admit(legion, player);
    // The time matters: the hook below counts the rival's delay from it.
    legion["applicants"][player.uid()] = now();
}

// A rival who leads a legion lets an applicant wait a little.
ON_TIME {
    if (!player.isPlayable() || findLegionOf(player)) return;
    for (const Legion& legion : allLegions()) {
        // A playable leader must decide for himself through AllianceAgreeAddAction. A full legion
        // lets the application stand until there is room. Both are checked here because a refusal
        // inside a hook would be reported as a slip.
        if (!hasApplied(legion, player.uid()) || legion.leader().isPlayable() || !hasRoom(legion)) continue;
        // An application from 12:00 is granted at the first step at 12:02 or later. It must return
        // then: the player has a legion now, and a second admit would refuse.
        if (now() >= legion["applicants"][player.uid()].asInt64() + rivalsDeliberation) return admit(legion, player);
    }
}

ON_ACTION(AllianceApplyListAction, "allianceUid:text") {
    // The legion is that of the player who asks; the uid in the request does not choose it.
    const Legion legion = legionRunBy(player, Office::Overseer);
    requireLegionUid(call, player);
    // Set before the loop, so that the answer has an empty list when nobody has applied.
    Json::Value& applicants = call.answer["申请列表"]["军团"] = list();
    for (const std::string& uid : legion["applicants"].getMemberNames()) {
        const Player& applicant = playerOf(uid);
        applicants.append(object({{"UserId", uid},
                                  {"名字", applicant.text("name")},
                                  {"爵位", findSpec(applicant.text("titleId")).text("name")},
                                  {"征战状态", applicant.number("pkValue")},
                                  {"等级", applicant.number("level")},
                                  {"玩家的vip状态", vipStateOf(applicant)}}));
    }
}

ON_ACTION(AllianceAgreeAddAction, "allianceUid:text applyUid:text") {
    const Legion legion = legionRunBy(player, Office::Overseer);
    requireLegionUid(call, player);
    // If admit refuses, for want of room for example, the application stays and can be granted
    // later.
    admit(legion, applicantOf(legion, call));
}

ON_ACTION(AllianceDisagreeAddAction, "allianceUid:text applyUid:text") {
    const Legion legion = legionRunBy(player, Office::Overseer);
    // Only this application goes, so the player can apply here again.
    legion["applicants"].removeMember(applicantOf(legion, call).uid());
}

// ---------------------------------------------------------------- founding and leaving

ON_ACTION(AllianceCreateAction, "allianceUid:text allianceName:text allianceDeclaration:text") {
    const std::string name = call.text("allianceName");
    const Number level = definedNumber("allianceDefinition.allianceCreateLevelLimit");
    require(!findLegionOf(player), "您已经加入了军团");
    require(player.number("level") >= level, std::to_string(level) + "级才能创建军团");
    // A name that is empty or has nothing but spaces counts as missing.
    require(name.find_first_not_of(' ') != std::string::npos, "请输入军团名称");
    require(countCharacters(name) <= longestName, "军团名称不能超过" + std::to_string(longestName) + "个字");
    require(std::ranges::none_of(allLegions(), [&](const Legion& each) { return each.name() == name; }),
            "这个军团名称已经有人用了");
    // Paid after the checks above. Should a later step throw, Game::attempt puts the gold back
    // with the rest of the state.
    player.pay("gold", definedNumber("allianceDefinition.allianceCreateGoldNeed"));

    // Otherwise other legions would go on listing a founder whom admit must refuse.
    withdrawApplications(player);
    const Legion legion = foundLegion(player, name);
    legion["declaration"] = proclamation(call.text("allianceDeclaration"));
    legion.addEvent(player.text("name") + "创建了军团");
    // Rivals without a legion apply at once, so a new legion can have applicants from the start.
    // They wait for the founder's consent, as the time hook admits only playable players.
    for (const Player* rival : rivals()) {
        if (!findLegionOf(*rival)) legion["applicants"][rival->uid()] = now();
    }
}

ON_ACTION(AllianceQuitAction, "allianceUid:text") {
    // Fetched before leaving, because afterwards the player has no legion through which to find it
    // for the last event.
    const Legion legion = legionOf(player);
    requireMembershipUid(call, player);
    // A leader may go only when he is the last member; otherwise the others would be left without
    // one.
    require(officeOf(player) != Office::Leader || legion.members().size() == 1, "请先转让军团长");
    leaveLegion(player);
    legion.addEvent(player.text("name") + "退出了军团");
}

}  // namespace practice
