// The calls for help of an apprentice. The pair keeps them under "calls", the newest first.
#include "practice/sect/Rescues.h"

#include "practice/battle/Fight.h"
#include "practice/mine/PublicMines.h"
#include "practice/office/Captives.h"
#include "practice/rivals/Rivals.h"
#include "practice/sect/Deeds.h"

#include <ctime>

namespace practice {

namespace {

// The numbers are stored in the calls and exchanged with the client, so the order of these names,
// and of the states, must stay.
enum Trouble : int { LostMine, Captive };
enum State : int { Open, Won, Lost };
constexpr Number answerOfRival = minute;

// The list belongs to the bond, so master and apprentice read and change the same one.
Json::Value& callsOf(const Data& player) { return bondOf(player)["calls"]; }
Data lostMine(const Data& player, const std::string& uid) { return Data(bondOf(player).json()["lostMines"][uid]); }

// The "uid" of a call is that of the mine or of the lord.
bool isInTrouble(const Player& apprentice, Number trouble, const std::string& uid) {
    // A noted loss has a taker; a mine without an entry has none, and so counts as not lost.
    if (trouble == LostMine) return lostMine(apprentice, uid).has("takerUid");
    // The test for an empty uid matters: an apprentice without a lord would otherwise match a call
    // that names nobody. An unknown kind of trouble is refused here too.
    return trouble == Captive && !uid.empty() && apprentice.text("lordUid") == uid;
}

// Lapsing is not written down: the state stays Open, and the time and the trouble are looked at
// anew. A call ends early when the mine or the apprentice is free again. One that has been fought
// for does not lapse.
bool hasLapsed(const Player& player, const Data& call) {
    if (call.number("state") != Open) return false;
    return now() >= call.number("time") + sectNumber("saveTime") * hour ||
           !isInTrouble(apprenticeOf(player), call.number("type"), call.text("uid"));
}

bool isWaiting(const Player& player, const Data& call) { return call.number("state") == Open && !hasLapsed(player, call); }

// The pointer leads into the stored list, so it must not be kept while calls are inserted or cut
// off.
Json::Value* findWaiting(const Player& player, Number trouble, const std::string& uid) {
    for (Json::Value& call : callsOf(player)) {
        if (call["type"].asInt() == trouble && call["uid"] == uid && isWaiting(player, Data(call))) return &call;
    }
    return nullptr;
}

// ---------------------------------------------------------------- calling

void callMaster(Player& apprentice, Number trouble, const std::string& uid) {
    require(apprentice.flag("isApprentice"), "您还没有师父");
    require(isInTrouble(apprentice, trouble, uid), trouble == LostMine ? "这座矿没有被抢" : "对方不是您的主公");
    // Only a waiting call blocks a new one. After a lost fight or a lapse he may call again for
    // the same trouble.
    require(!findWaiting(apprentice, trouble, uid), "已经向师父求救了，请耐心等待");
    Json::Value& calls = callsOf(apprentice);
    // Put in front, because findRescued takes the first match for the latest call.
    calls.insert(0, object({{"type", trouble}, {"uid", uid}, {"time", now()}, {"state", Open}}));
    const auto kept = static_cast<unsigned>(sectNumber("helpMessageLimit"));
    // Drops the oldest from the end, even if they still wait. The size is tested first, since
    // resizing a shorter list would fill it up with nulls.
    if (calls.size() > kept) calls.resize(kept);
}

// "3月7日 09:05"
std::string timeText(Number time) {
    // The zone is added before the time is split up as UTC, so the zone set on the server's
    // machine has no influence on the text.
    const std::time_t seconds = (time + timeZone) / second;
    std::tm date{};
    char text[32];
    return {text, std::strftime(text, sizeof text, "%m月%d日 %H:%M", gmtime_r(&seconds, &date))};
}

Json::Value describe(const Player& reader, const Data& call) {
    const bool isTeacher = reader.flag("isTeacher");
    // For a mine "m12" with the number 3 this is "m12&3". Only the master gets it; the apprentice
    // gets the id of the kept fight in the same field, so that he can look at it.
    const std::string mine = call.text("uid") + "&" + std::to_string(lostMine(reader, call.text("uid")).number("number"));
    return object({{"type", call.number("type")},
                   {"sendTime", timeText(call.number("time"))},
                   {"处理状况", call.number("state")},
                   {"是否是师父", isTeacher},
                   {"uid", !isTeacher                        ? call.text("fightUid")
                           : call.number("type") == LostMine ? mine
                                                             : ""},
                   // The client asks for a rescue only against a lord of its own country.
                   {"国家", reader.number("country")},
                   {"是否过期", hasLapsed(reader, call)}});
}

// ---------------------------------------------------------------- fighting

// Whether it is won.
bool fightFor(Call& request, Player& teacher, Trouble trouble, const std::string& uid) {
    // Without a waiting call there is no fight, so a call can be fought for once. The checks stand
    // before the payment, and a master who lives in the server does not pay.
    require(teacher.flag("isTeacher") && findWaiting(teacher, trouble, uid), "没有需要救助的请求");
    const Player& enemy = playerOf(trouble == LostMine ? lostMine(teacher, uid).text("takerUid") : uid);
    // The master himself may be the one who took the mine or the apprentice.
    require(enemy.uid() != teacher.uid(), "不能攻击自己");
    if (teacher.isPlayable()) payForFight(teacher);
    Fight fight = attack(teacher, sideOf(enemy));
    // The deed is counted only for a win. The text shows what it really brought, which is +0
    // beyond the limit of the day.
    if (fight.isWon()) fight.process["message"] = "救助成功，亲密度+" + std::to_string(countDeed(teacher, Deed::Rescue));

    // Looked up again after the fight instead of keeping a pointer across it. The callers give
    // back the mine or the apprentice only afterwards: done earlier, the call would have lapsed
    // and would not be found here.
    Json::Value& call = *findWaiting(teacher, trouble, uid);
    // A defeat closes the call as well, so the apprentice has to call anew for another attempt.
    call["state"] = fight.isWon() ? Won : Lost;
    call["fightUid"] = keepFight(fight);
    bondOf(teacher)["hasNews"] = true;
    answerFight(request, fight);
    return fight.isWon();
}

// The master's notice shows while a call waits, and the apprentice's until he has seen what came of it.
void showNotice(Player& player) {
    // Worked out from the calls each time, as they lapse by the clock without anything being
    // written.
    const Json::Value& calls = bondOf(player).json()["calls"];
    const auto waits = [&](const Json::Value& call) { return isWaiting(player, Data(call)); };
    player["showHelp"] =
        player.flag("isTeacher") ? std::any_of(calls.begin(), calls.end(), waits) : bondOf(player).flag("hasNews");
}

}  // namespace

void noteLostMine(const Player& owner, const std::string& mineUid, Number number, const Player& taker) {
    // A second loss of the same mine replaces the entry, so the latest taker is the one to be
    // fought.
    if (owner.flag("isApprentice")) bondOf(owner)["lostMines"][mineUid] = object({{"number", number}, {"takerUid", taker.uid()}});
}

void forgetLostMine(const Player& owner, const std::string& mineUid) {
    if (owner.flag("isApprentice")) bondOf(owner)["lostMines"].removeMember(mineUid);
}

// Stops at the first call for this mine, which is the newest. If that one still waits or was lost,
// an older victory does not count. It reads the calls and not the lost mines, so it still answers
// after forgetLostMine.
Player* findRescued(const Player& teacher, const std::string& mineUid) {
    for (const Json::Value& call : callsOf(teacher)) {
        if (call["uid"] == mineUid) return call["state"].asInt() == Won ? &apprenticeOf(teacher) : nullptr;
    }
    return nullptr;
}

ON_ACTION(ShiTuHelpAction, sectKeys, "type:int uid:text index:int") { callMaster(player, call.number("type"), call.text("uid")); }

ON_ACTION(ShiTuShowAction, sectKeys) {
    Json::Value& rows = call.answer["救急列表"]["师徒救急"] = list();
    for (const Json::Value& each : callsOf(player)) rows.append(describe(player, Data(each)));
    // Only the apprentice's look clears the news; the master may open the list without taking the
    // notice from him.
    if (player.flag("isApprentice")) bondOf(player)["hasNews"] = false;
}

ON_ACTION(ShiTuMineAttackAction, "mineUid:text") {
    // The loss is forgotten after a win only. The call keeps its state Won, by which the mines can
    // find out whom to give the mine back to.
    if (fightFor(call, player, LostMine, call.text("mineUid"))) forgetLostMine(apprenticeOf(player), call.text("mineUid"));
}

// The request names nobody: it goes against the lord of his apprentice.
ON_ACTION(ShiTuReAttackLordAction, battleKeys, "pvpType:int") {
    Player& apprentice = apprenticeOf(player);
    // If the apprentice has no lord, the uid is empty, no call matches, and fightFor refuses.
    if (fightFor(call, player, Captive, apprentice.text("lordUid"))) freeCaptive(apprentice);
}

AFTER_ACTION(ShiTuInfoAction) {
    // "mineUid" is among the keys that ShiTuInfoAction itself declares.
    call.answer["徒弟的这个矿是不是被抢了"] = player.flag("isApprentice") && isInTrouble(player, LostMine, call.text("mineUid"));
}

// After each action, because many of them can change what the notice depends on, and time alone
// can as well.
AFTER_EVERY_ACTION {
    if (isPaired(player)) showNotice(player);
}

// ---------------------------------------------------------------- a partner who lives in the server

// A rival takes a mine of the player's apprentice, or the apprentice himself, who calls at once.
ON_ACTION(PracticeSectCall, "type:int enemyUid:text") {
    Player& apprentice = apprenticeOf(player);
    Player& enemy = call.text("enemyUid").empty() ? *rivals().front() : playerOf(call.text("enemyUid"));
    // The trouble has to be real before callMaster runs, since that refuses a call without one.
    // For a mine the call names the mine that was lost, otherwise the new lord.
    const std::string uid = call.number("type") == LostMine ? loseSomeMine(apprentice, enemy) : enemy.uid();
    if (call.number("type") != LostMine) takeCaptive(enemy, apprentice);
    callMaster(apprentice, call.number("type"), uid);
}

// Such a master answers by himself.
ON_TIME {
    if (player.isPlayable() || !isPaired(player) || !player.flag("isTeacher")) return;
    for (const Json::Value& each : Json::Value(bondOf(player).json()["calls"])) {
        // The loop runs over a copy of the calls, because the actions started below change the
        // stored ones.
        const Data call(each);
        // He lets a minute pass before he answers. Calls that have been settled or have lapsed are
        // passed over.
        if (!isWaiting(player, call) || now() < call.number("time") + answerOfRival) continue;
        // Uses the same actions as a player's client, so checks, result and notice come about in
        // the same way.
        if (call.number("type") == LostMine) act(player, "ShiTuMineAttackAction", object({{"mineUid", call.text("uid")}}));
        else act(player, "ShiTuReAttackLordAction");
    }
}

}  // namespace practice
