// Fights between lords. Who wins in his own country may take the loser captive; who wins abroad scores for his country.
#include "practice/battle/Fight.h"
#include "practice/formation/Formations.h"
#include "practice/legion/Legions.h"
#include "practice/mail/Mail.h"
#include "practice/office/Captives.h"
#include "practice/ranking/Rankings.h"
#include "practice/world/Lords.h"

#include <algorithm>

namespace practice {

static constexpr Number recordsKept = 10, plunderPercent = 2, prestigePerLevel = 3, scorePerWin = 10;
static constexpr Number protectionAfterDefeat = 30 * minute;
// The position is the number of the country, counted from 0.
static constexpr const char* scoreKeys[] = {"魏国积分", "蜀国积分", "吴国积分"};  // by country

// ---------------------------------------------------------------- who may attack

void requireAttackable(const Player& attacker, const Player& target) {
    require(target.uid() != attacker.uid(), "不能攻击自己");
    require(target.text("lordUid") != attacker.uid(), "不可攻击自己的俘虏");
    // Without posts there would be nobody to fight against.
    require(!lineupOf(target).posts.empty(), "对方还没有布阵");
}

// It answers the report of an attack, once, or rises against his lord.
static void payForCounterAttack(const Call& call, Player& player, const Player& target) {
    player.pay("gold", definedNumber("battleDefinition.reAtkNeedGold"));
    // Without a report, the only lord to strike back at is the player's own.
    if (call.text("mailUid").empty()) return require(player.text("lordUid") == target.uid(), "对方不是您的主公");
    const Record report = player.item("PReceiveMail", call.text("mailUid"));
    // The report must be about this very target, or one report would open the way to anyone.
    require(report.flag("isCanReatk") && report.text("targetUid") == target.uid(), "已经不能反击了");
    report["isCanReatk"] = false;
}

static void passProtection(Player& player, const Player& target) {
    // removeMember() tells whether the mark was there and deletes it at once, so one payment
    // covers one attack. It is used up even if the protection has run out meanwhile.
    const bool isPaid = player.hidden()["paidEnemies"].removeMember(target.uid(), nullptr);
    require(isPaid || !isProtected(target), "对方正在保护时间内");
}

// ---------------------------------------------------------------- what a fight leaves

static void note(Player& lord, const std::string& deed, const Fight& fight, Fight::Result winning) {
    // The result is seen from the attacker's side. "winning" names the one that is a victory for
    // this lord: Won for the attacker, Lost for the target.
    const bool isDrawn = fight.result == Fight::Drawn, hasWon = fight.result == winning;
    // A draw counts neither as won nor as lost, though its record below carries the same 0 as a
    // defeat.
    if (!isDrawn) countFights(lord, hasWon, !hasWon);
    Json::Value& records = lord.hidden()["fightsWithLords"];
    records.insert(0, object({{"描述", deed + (isDrawn  ? "，不分胜负"
                                               : hasWon ? "，我军获胜"
                                                        : "，我军战败")},
                              {"结果", hasWon ? 1 : 0}}));
    // New records go in at the front, so the oldest fall off the end.
    if (records.size() > recordsKept) records.resize(recordsKept);
}

static void plunder(Player& winner, Player& loser, Fight& fight) {
    // Whole numbers round down: of 1234 coins 24 are taken, and of fewer than 50 none.
    const Number coin = loser.number("coin") * plunderPercent / 100;
    loser.pay("coin", coin);
    fight.reward(winner, "coin", coin);
    // A loser of level 20 is worth 3 * 20 = 60 prestige before the winner's technology is applied.
    fight.reward(winner, "prestige", withTechnology(winner, Technology::Prestige, prestigePerLevel * loser.number("level")));
    // The larger of the two, so that a defeat never shortens a protection that runs longer, as
    // that of a paid enemy may.
    loser["protecedTime"] = std::max(loser.number("protecedTime"), now() + protectionAfterDefeat);
}

static void claimVictory(Call& call, Player& winner, Player& loser, Fight& fight) {
    // A negative country becomes a huge number in the cast, so the single comparison with the size
    // below keeps both ends in range.
    const auto country = static_cast<size_t>(winner.number("country"));
    // Asked first: a lord from the same country would otherwise be offered as a captive while the
    // winner stayed his.
    if (winner.text("lordUid") == loser.uid()) {
        freeCaptive(winner);
        fight.process["message"] = "反抗成功，您不必再缴纳朝贡";
    } else if (winner.number("country") == loser.number("country")) {
        // The answer only offers the capture; this mark is what BattleTributeAction checks later.
        winner.hidden()["beatenLord"] = loser.uid();
        call.answer["可以抓为属臣"] = true;
        call.answer["目标id"] = loser.uid();
    } else if (country < std::size(scoreKeys)) {
        shared("scores").add(scoreKeys[country], scorePerWin);
    }
}

// The order matters: first the checks and payments, then the fight, then the replay, and only then
// gains, records and reports. The gains are written into the fight itself, so they must come after
// the replay is kept and before the answer is made.
static void attackLord(Call& call, Player& player, bool isCivil) {
    Player& target = playerOf(call.text("targetPVPUid"));
    requireAttackable(player, target);
    const bool isCounter = call.number("pvpType") == definedNumber("battleDefinition.pvpTypeReAtk");
    if (isCounter) {
        payForCounterAttack(call, player, target);
    } else {
        // A civil attack needs a target from the same country, a foreign one a target from
        // another. A counter-attack skips this test and the protection.
        require(isCivil == (target.number("country") == player.number("country")), "对方已经更换了国家");
        passProtection(player, target);
    }
    payForFight(player);
    // Whoever attacks gives up his own protection.
    player["protecedTime"] = 0;
    // A new fight ends the right to capture that an earlier victory gave.
    player.hidden()["beatenLord"] = "";

    Fight fight = attack(player, sideOf(target));
    // The target watches it without the victor's gains and message.
    const std::string replay = target.isPlayable() ? keepFight(fight) : "";
    // A draw brings no gains, just like a defeat.
    if (fight.isWon()) {
        plunder(player, target, fight);
        claimVictory(call, player, target, fight);
    }
    const std::string verb = isCounter ? "反击" : isCivil ? "征服" : "征讨";
    note(player, "您" + verb + "“" + target.text("name") + "”", fight, Fight::Won);
    // For the target, the attacker's defeat is the victory.
    note(target, "“" + player.text("name") + "”前来" + verb, fight, Fight::Lost);
    // Whatever the outcome, the attacker goes to the top of the target's enemies.
    addEnemy(target, player.uid());
    if (target.isPlayable()) postAttackReport(target, player, fight.isWon(), replay);
    answerFight(call, fight);
}

ON_ACTION(PlayerCivilBattleAction, battleKeys, "pvpType:int") { attackLord(call, player, true); }
ON_ACTION(PlayerForeignBattleAction, battleKeys, "pvpType:int") { attackLord(call, player, false); }

ON_ACTION(BattleTributeAction, "targetId:text") {
    Player& beaten = playerOf(call.text("targetId"));
    // Only the lord beaten in the latest fight can be taken, and only if that victory offered it.
    require(player.hidden().text("beatenLord") == beaten.uid(), "战胜对方以后才能抓为俘虏");
    if (!hasRoomForCaptive(player)) {
        // Returns with the mark still in place, so the player can free a captive and then try
        // again.
        call.answer = object({{"openBuildUI", true}, {"alertString", "俘虏已满，是否前往官府释放俘虏？"}});
        return;
    }
    takeCaptive(player, beaten);
    // One victory gives one captive.
    player.hidden()["beatenLord"] = "";
}

// Before the first fight there is no list yet, and an empty one is answered.
ON_ACTION(UpdatePVPRecordAction) { call.answer["天下战斗记录"] = player.hidden().json().get("fightsWithLords", list()); }

// ---------------------------------------------------------------- the state of the world

ON_ACTION(CityButtonShowAction, "showNumSum:int") { call.answer["国家积分"] = shared("scores").json(); }

// Gives the world a past: scores that already differ, lords under protection for some hours, and
// two who are captives from the start.
ON_WORLD_START {
    shared("scores").edit() = object({{scoreKeys[0], 1280}, {scoreKeys[1], 1150}, {scoreKeys[2], 960}});
    playerOf(knownPlayer)["protecedTime"] = now() + 2 * hour;
    for (const char* uid : {"rival-10", "rival-23"}) playerOf(uid)["protecedTime"] = now() + 8 * hour;
    takeCaptive(playerOf("rival-25"), playerOf("rival-13"));
    takeCaptive(playerOf("rival-26"), playerOf("rival-14"));
}

// A "lordUid" that was set from outside makes him that lord's captive.
ON_TIME {
    if (player.text("lordUid").empty() || !player.text("lordName").empty()) return;
    Player* lord = findPlayer("uid", player.text("lordUid"));
    if (lord && hasRoomForCaptive(*lord)) takeCaptive(*lord, player);
}

}  // namespace practice
