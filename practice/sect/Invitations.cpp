// How masters and apprentices find each other: the search, invitations, and the answers to them.
#include "practice/sect/Invitations.h"

#include "practice/rivals/Rivals.h"
#include "practice/sect/Sect.h"
#include "practice/world/Lords.h"

#include <algorithm>

namespace practice {
namespace {

// What the sender wants the other to be. It is also the page on which that one finds the invitation.
constexpr Number asMaster = 0, asApprentice = 1;
// Not a role but the page of what he has sent himself. Pages 0 and 1 hold what others want him to
// be, so code that takes a page has to treat this value apart.
constexpr Number sentPage = 2;
constexpr size_t candidatesShown = 3;

// Each has "from", "to", "role", "end" and "isRefused". The sender keeps one that has lapsed or been refused until he deletes it.
Json::Value& invitations() {
    // The list is made on first use, so callers may loop over it or append at once. What comes
    // back is a reference into the shared store, and writing through it changes the list for
    // everybody.
    Json::Value& all = shared("sectInvitations")["all"];
    if (all.isNull()) all = list();
    return all;
}

// Copies what is to stay into a new list and puts that in place of the old one, so references to
// single invitations must not be kept across this call.
void dropInvitations(auto isMeant) {
    Json::Value kept = list();
    for (const Json::Value& each : invitations()) {
        if (!isMeant(Data(each))) kept.append(each);
    }
    invitations() = kept;
}

bool isFree(const Data& player) { return standingOf(player) == Standing::Open; }
bool canTeach(const Data& player) { return player.number("level") >= sectNumber("teacherGradeLimit"); }

// Worked out afresh at each reading. An invitation whose sender has found a partner or gone away
// stops being pending without a write, and it counts again if he is free before "end".
bool isPending(const Data& invitation) {
    return !invitation.flag("isRefused") && invitation.number("end") > now() && isFree(playerOf(invitation.text("from")));
}

// The sent page takes whatever he has sent, lapsed and refused ones included. The two received
// pages take only pending ones that ask for exactly that role.
bool isOnPage(const Data& invitation, const Player& player, Number page) {
    if (page == sentPage) return invitation.text("from") == player.uid();
    return invitation.text("to") == player.uid() && invitation.number("role") == page && isPending(invitation);
}

std::vector<Data> pageOf(const Player& player, Number page) {
    std::vector<Data> found;
    for (const Json::Value& each : invitations()) {
        if (const Data invitation(each); isOnPage(invitation, player, page)) found.push_back(invitation);
    }
    return found;
}

// Looks in one direction: an invitation that the other has sent to him does not count. A refused
// or lapsed one does not count either, so he may ask again.
bool awaitsAnswer(const Player& sender, const Player& other) {
    return std::ranges::any_of(pageOf(sender, sentPage),
                               [&](const Data& sent) { return sent.text("to") == other.uid() && isPending(sent); });
}

// ---------------------------------------------------------------- who may invite whom

// Each of these is empty when nothing stands in the way.
std::string ownObstacle(const Player& player) {
    // Being paired is not reported here, so callers have to test it themselves. A deposit below 1
    // is an obstacle even when the sect is open.
    if (standingOf(player) == Standing::Closed) return "请先在神秘老叟处开启师门";
    if (standingOf(player) == Standing::Departed) return "师门正在冷却中";
    return player.number("securityMoney") < 1 ? "请先缴纳师门保证金" : "";
}

// The order decides which reason is shown. The last line hides the other's own obstacle behind a
// general text, as its wording speaks to the player himself.
std::string otherObstacle(const Player& player, const Player& other) {
    if (other.uid() == player.uid()) return "不能邀请自己";
    if (other.number("country") != player.number("country")) return "师徒必须属于同一国家";
    if (isPaired(other)) return "对方已经加入师门";
    return ownObstacle(other).empty() ? "" : "对方还不能结为师徒";
}

void requireNone(const std::string& obstacle) { require(obstacle.empty(), obstacle); }

// The level splits the candidates in two: a search for masters finds those at or above the limit,
// a search for apprentices those below it. An invitation by name is less strict, for it does not
// mind an apprentice of high level.
bool isCandidate(const Player& player, const Player& other, Number role) {
    return otherObstacle(player, other).empty() && other.flag("isRecieveInvited") && canTeach(other) == (role == asMaster) &&
           !awaitsAnswer(player, other);
}

// Keeps the order of allPlayers, on which the paging of ShiTuSearchAllAction rests.
std::vector<Player*> candidatesFor(const Player& player, Number role) {
    std::vector<Player*> found = allPlayers();
    std::erase_if(found, [&](const Player* other) { return !isCandidate(player, *other, role); });
    return found;
}

// True tells the client that the step comes too late.
bool answerIfPaired(Call& call, const Player& player) { return (call.answer["是否在队伍中了"] = isPaired(player)).asBool(); }

// Checks nothing, so callers must have done so. The older invitation between the same two in this
// direction goes first, whatever its role, which leaves one at most and clears away a former
// refusal.
void invite(const Player& sender, Player& other, Number role) {
    dropInvitations([&](const Data& old) { return old.text("from") == sender.uid() && old.text("to") == other.uid(); });
    invitations().append(object(
        {{"from", sender.uid()}, {"to", other.uid()}, {"role", role}, {"end", now() + sectNumber("invitedLimit") * hour}}));
    other["isOldManLight"] = false;
}

// Shows the other side of the invitation: the receiver on the sent page, the sender on the others.
// Lapsed ones stay on the sent page, so the time left is held at 0 there instead of going
// negative.
Json::Value describeInvitation(const Data& invitation, const Player& player, Number page, Number number) {
    const Player& other = playerOf(invitation.text(page == sentPage ? "to" : "from"));
    return object({{"序号", number},
                   {"玩家uid", other.uid()},
                   {"我的uid", player.uid()},
                   {"名字", other.text("name")},
                   {"等级", other.number("level")},
                   {"名望", other.number("chuShiPro")},
                   {"先攻值", std::to_string(other.real("firstStrike"))},
                   {"玩家的vip状态", vipStateOf(other)},
                   {"剩余时间", std::max<Number>(invitation.number("end") - now(), 0) / second},
                   {"回应内容", invitation.flag("isRefused") ? 1 : 0},
                   {"在哪个邀请界面", page}});
}

// With an empty uid, all of the page.
void turnDown(const Player& player, Number page, const std::string& uid) {
    // The uid is that of the other side, as in describeInvitation. On the sent page the
    // invitations are deleted; on a received page they are only marked, so that the sender can see
    // the refusal.
    const auto isMeant = [&](const Data& invitation) {
        return isOnPage(invitation, player, page) && (uid.empty() || invitation.text(page == sentPage ? "to" : "from") == uid);
    };
    if (page == sentPage) return dropInvitations(isMeant);
    for (Json::Value& each : invitations()) {
        if (isMeant(Data(each))) each["isRefused"] = true;
    }
}

}  // namespace

// Goes through both roles that the player could take. The role is his, while candidatesFor wants
// that of the others, so it is turned round: to make him a master, it looks for apprentices. Since
// canTeach splits the candidates, no rival turns up in both rounds, where the second invitation
// would replace the first.
void sendWelcomeInvitations(Player& player) {
    if (!player.isPlayable() || !isFree(player) || !player.flag("isRecieveInvited")) return;
    for (const Number role : {asMaster, asApprentice}) {
        if (role == asMaster && !canTeach(player)) continue;
        std::vector<Player*> senders = candidatesFor(player, role == asMaster ? asApprentice : asMaster);
        std::erase_if(senders, [](const Player* sender) { return sender->isPlayable(); });
        // The minimum matters: with one sender, a plain resize to 2 would add a null pointer,
        // which the loop below would follow.
        senders.resize(std::min<size_t>(senders.size(), 2));
        for (const Player* sender : senders) invite(*sender, player, role);
    }
}

// Lapsed and refused invitations that he has sent count too, since the sent page keeps them. For a
// player who is not free the answer is no, whatever the list holds.
bool isAmongInvitations(const Player& player, const Player& other) {
    const auto namesHim = [&](const Data& each) { return each.text("from") == other.uid() || each.text("to") == other.uid(); };
    const auto listsHim = [&](Number page) { return std::ranges::any_of(pageOf(player, page), namesHim); };
    return isFree(player) && (listsHim(asMaster) || listsHim(asApprentice) || listsHim(sentPage));
}

ON_NEW_DAY { sendWelcomeInvitations(player); }

// Switching it off keeps him out of searches and stops new invitations by name. Those that he
// already has stay on his pages.
ON_ACTION(ShiTuInvitedAction, sectKeys, "isRecieveInvited:bool") {
    if (!answerIfPaired(call, player)) player["isRecieveInvited"] = call.flag("isRecieveInvited");
}

// Each search goes on where the last one ended.
ON_ACTION(ShiTuSearchAllAction, sectKeys, "type:int") {
    // Asked separately, because ownObstacle says nothing about a pair.
    require(!isPaired(player), "您已经加入师门");
    requireNone(ownObstacle(player));
    const std::vector<Player*> candidates = candidatesFor(player, call.number("type"));
    // With 7 candidates the first search starts at 0 and shows 0, 1, 2; the second shows 3, 4, 5;
    // the third starts at 6 and shows 6, 0, 1. Both types of search share the counter.
    const auto first = static_cast<size_t>(player.hidden().add("sectSearches", 1) - 1) * candidatesShown;
    call.answer["targets"] = list();
    // The smaller of the two counts keeps a short list from showing somebody twice. With no
    // candidates the loop does not run, so the remainder is not taken by zero.
    for (size_t place = 0; place < std::min(candidates.size(), candidatesShown); ++place) {
        const Player& candidate = *candidates[(first + place) % candidates.size()];
        Json::Value& entry = call.answer["targets"].append(describeLord(candidate));
        entry["title"] = titleOf(candidate);
        entry["chuShiPro"] = candidate.number("chuShiPro");
    }
}

// Whether the card of a player in the chat offers to invite him.
ON_ACTION(ShiTuGetUserLevelAction, sectKeys, "uid:text") {
    const bool mayInvite =
        isFree(player) && ownObstacle(player).empty() && otherObstacle(player, playerOf(call.text("uid"))).empty();
    call.answer["师徒按钮状态"] = mayInvite ? 1 : 0;
}

ON_ACTION(ShiTuInvitedNameAction, sectKeys, "invitedId:text invitedType:int") {
    if (answerIfPaired(call, player)) return;
    requireNone(ownObstacle(player));
    // A uid goes before a name, so a name that equals another player's uid does not lead to its
    // bearer.
    Player* other = findPlayer("uid", call.text("invitedId"));
    if (!other) other = findPlayer("name", call.text("invitedId"));
    require(other, "没有这个玩家");
    requireNone(otherObstacle(player, *other));
    require(other->flag("isRecieveInvited"), "对方不接收师徒邀请");

    // Any value but 0 is taken as the role of apprentice, so nothing else gets into the list. The
    // level is then asked of whichever of the two would be the master.
    const Number role = call.number("invitedType") == asMaster ? asMaster : asApprentice;
    require(role == asMaster ? canTeach(*other) : canTeach(player),
            role == asMaster ? "对方等级不足，还不能收徒" : "您的等级不足，还不能收徒");
    require(!awaitsAnswer(player, *other), "已经邀请过对方，请等待回复");
    // Counts lapsed and refused ones as well, which is why the text tells him to delete some.
    require(std::ssize(pageOf(player, sentPage)) < sectNumber("invitedNum"), "发出的邀请太多了，请先删除一些");
    invite(player, *other, role);
}

ON_ACTION(ShiTuInvitedMessageAction, sectKeys, "type:int isAgree:bool isRefuce:bool isOneKeyRefuce:bool uid:text") {
    if (answerIfPaired(call, player)) return;
    const Number page = call.number("type");
    // The uid must not be empty in the second case, because turnDown would take that for the whole
    // page. Both come before the list is built, so the answer already shows the outcome.
    if (call.flag("isOneKeyRefuce")) turnDown(player, page, "");
    else if (call.flag("isRefuce") && !call.text("uid").empty()) turnDown(player, page, call.text("uid"));

    Json::Value& rows = call.answer["邀请列表"]["师徒"] = list();
    for (const Data& invitation : pageOf(player, page))
        rows.append(describeInvitation(invitation, player, page, rows.size() + 1));
}

ON_ACTION(ShiTuCreateAction, sectKeys, "uid:text type:int") {
    if (answerIfPaired(call, player)) return;
    requireNone(ownObstacle(player));
    Player& sender = playerOf(call.text("uid"));
    const Number page = call.number("type");
    const auto isHis = [&](const Data& invitation) { return invitation.text("from") == sender.uid(); };
    // The received pages hold pending invitations only, so this also stops an answer to one that
    // has lapsed, been refused, or whose sender is no longer free.
    require(page != sentPage && std::ranges::any_of(pageOf(player, page), isHis), "这条邀请已经失效");

    // The master goes first. On the page asMaster the player is the one wanted as master.
    page == asMaster ? pairUp(player, sender) : pairUp(sender, player);
    sender["isOldManLight"] = false;
    // Whatever the two have sent to others goes as well. Otherwise it would merely be hidden while
    // they are paired, and could come back if they part before it ends.
    dropInvitations([&](const Data& invitation) { return isHis(invitation) || invitation.text("from") == player.uid(); });
}

}  // namespace practice
