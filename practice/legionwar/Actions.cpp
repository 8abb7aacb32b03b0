// The war's page, its map and the windows of its positions.
#include "practice/legionwar/Prizes.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>

namespace practice {
namespace {

using enum Fighter::Camp;

// Lies outside War::Phase, whose values run from 0 to 2, so the page can tell the lack of a war
// from one in Preparation.
constexpr int noWar = -1;
// Of these keys the handlers below read "uid" alone; the war itself is found through the player's
// own legion.
constexpr const char *warKeys = "allianceUid:text warInfoUid:text", *positionKeys = "allianceUid:text uid:text";

// A war counts as running until finish() clears the legion's "warUid", so this may still return
// one whose hour has just passed.
War runningWar(const Player& player) {
    const War war = War::runningOf(legionOf(player));
    require(static_cast<bool>(war), "军团当前没有进行中的争霸");
    return war;
}

War finishedWar(const Player& player) {
    const War war = War::lastFinishedOf(legionOf(player));
    require(static_cast<bool>(war), "军团还没有争霸记录");
    return war;
}

// The running war goes before the finished one. A legion that has neither falls to runningWar for
// the sake of its refusal, so the player reads that no war is in progress.
War newestWar(const Player& player) {
    const Legion legion = legionOf(player);
    return War::runningOf(legion) || !War::lastFinishedOf(legion) ? runningWar(player) : finishedWar(player);
}

// No request names its war: it is the one whose map he has asked for last.
War warInView(const Player& player) { return player.hidden().flag("isReviewingWar") ? finishedWar(player) : newestWar(player); }

// The total is that of one camp: 10 fighters a side make 20 attacks. The keys are added to the
// object that is passed in, so a caller can fill in its own before or after.
void writeScore(Json::Value& answer, const War& war) {
    answer["攻击总数"] = war.size() * War::attacksEach;
    answer["我方已攻击次数"] = war.attacksOf(Own);
    answer["敌方已攻击次数"] = war.attacksOf(Enemy);
    answer["我方旗数"] = war.flagsOf(Own);
    answer["敌方旗数"] = war.flagsOf(Enemy);
    answer["我方军团名"] = war.nameOf(Own);
    answer["敌方军团名"] = war.nameOf(Enemy);
}

Json::Value describeMatch(const War& war) {
    return object({{"军团战斗信息uid", war.uid()},
                   {"发起军团uid", war.json()["legions"][Own]},
                   {"目标军团uid", war.json()["legions"][Enemy]},
                   {"发起军团名称", war.nameOf(Own)},
                   {"目标军团名称", war.nameOf(Enemy)}});
}

// The number of a place counts from 0 and is the fighter's index in his camp. The lost flags are
// those of the best single attack on him, not the sum of all attacks.
Json::Value describeCamp(const War& war, Fighter::Camp camp) {
    Json::Value entries = list();
    for (const Fighter& each : war.fighters(camp)) {
        entries.append(object({{"玩家uid", each.uid()},
                               {"玩家名字", each.name()},
                               {"玩家排号", each.place},
                               {"损失旗数", war.flagsLostBy(each)},
                               {"玩家的vip状态", vipStateOf(each.lord())}}));
    }
    return entries;
}

// It opens on his own army group.
void answerMap(Call& call, const Player& player, const War& war) {
    // A member who holds no position gets a none here; its place is 0, so the map opens on the
    // first group.
    const Fighter self = war.findFighter(player.uid());
    writeScore(call.answer, war);
    call.answer["匹配军团"] = describeMatch(war);
    call.answer["左方人员"]["左方玩家信息"] = describeCamp(war, Own);
    call.answer["右方人员"]["右方玩家信息"] = describeCamp(war, Enemy);
    // Rounds up, so that a last group that is not full gets its page: 15 fighters make (15 + 9) /
    // 10 = 2.
    call.answer["页数"] = (war.size() + War::placesOfAGroup - 1) / War::placesOfAGroup;
    // Pages count from 0 here: place 9 is on page 0, place 13 on page 1.
    call.answer["位置"] = self.place / War::placesOfAGroup;
    call.answer["战争状态"] = war.phase();
    call.answer["战斗时间"] = war.endOfPhase();
    call.answer["补兵总数"] = self.number("soldiers");
    call.answer["补兵显示"] = self && war.phase() == War::Battle;
}

// Why he may not attack now; empty when he may.
std::string obstacleTo(const War& war, const Fighter& self) {
    if (war.phase() != War::Battle) return "现在不是战斗期";
    // Has to come before the attacks are counted, since a none has no uid to look for.
    if (!self) return "您没有参加本次争霸";
    // Lost attacks count as well, because fight() records them with 0 flags.
    return std::ssize(war.attacksBy(self)) < War::attacksEach ? "" : "您的进攻次数已经用完";
}

// Turns the obstacle into a refusal. Buying soldiers and attacking both pass through here, so
// soldiers can be bought only in the battle phase and by one who still has an attack left.
Fighter readyFighter(const War& war, const Player& player) {
    const Fighter self = war.findFighter(player.uid());
    const std::string obstacle = obstacleTo(war, self);
    require(obstacle.empty(), obstacle);
    return self;
}

// "soldiers" counts purchases, not men: with a limit of 3 there is room after 0, 1 or 2 of them.
bool hasRoomForSoldiers(const Fighter& self) {
    return self.number("soldiers") < definedNumber("allianceDefinition.allianceWarSoldier");
}

// The role is the key under which the attack holds a uid, "attacker" or "defender". An empty
// attack, as in a slot not yet used, gives the placeholder.
std::string nameIn(const War& war, const Attack& attack, const char* role) {
    return attack ? war.findFighter(attack.text(role)).name() : "暂无";
}

// Looks at the wars that this legion has declared itself. Having been picked as an opponent does
// not stop it, since declare() leaves the marks of the other legion alone.
void requirePeace(const Legion& legion) {
    require(definition("allianceDefinition.isOpenAllianceWar").asBool(), "军团争霸尚未开放");
    require(!War::runningOf(legion), "军团正在争霸中");
    require(!War::hasBegunThisWeek(legion), "军团每周只能争霸一次");
}

}  // namespace

// ---------------------------------------------------------------- before a war

ON_ACTION(AllianceWarUIRequestAction) {
    const Legion legion = legionOf(player);
    const bool isAtWar = static_cast<bool>(War::runningOf(legion)), hasRecord = static_cast<bool>(War::lastFinishedOf(legion));
    const bool isDue = !isAtWar && !War::hasBegunThisWeek(legion);
    // The same rule by which muster() fills the own camp, so the number shown is that of the
    // members who would be put forward, before the camp is cut to its size.
    const auto isWilling = [](const Player* member) { return !member->isPlayable() || member->flag("requestAllianceWar"); };
    // Json::Value keeps its members in a map, so this reference stays valid while further keys are
    // added to call.answer below.
    Json::Value& page = call.answer["争霸界面"] =
        object({{"我方军团名字", legion.name()},
                {"敌方军团名字", "虚位以待"},
                {"匹配按钮状态", isDue && officeOf(player) <= Office::ViceLeader},
                {"进入场景按钮状态", isAtWar},
                {"请愿按钮", isDue && !player.flag("requestAllianceWar")},
                {"请愿字体", isDue},
                {"请愿数量", isDue},
                {"请愿人数", static_cast<Number>(std::ranges::count_if(legion.members(), isWilling))},
                {"争霸记录", hasRecord},
                {"结果", isAtWar || hasRecord ? 1 : 0}});
    call.answer["战争状态"] = noWar;
    if (!isAtWar && !hasRecord) return;
    // Cannot refuse here: the return above has left only legions with a running or a finished war.
    const War war = newestWar(player);
    writeScore(page, war);
    page["敌方军团名字"] = war.nameOf(Enemy);
    call.answer["战争状态"] = war.phase();
    call.answer["战斗时间"] = war.endOfPhase();
}

// A leader who lives in the server heeds the petition after a while.
ON_ACTION(AllianceRequestWarAction) {
    const Legion legion = legionOf(player);
    requirePeace(legion);
    require(!player.flag("requestAllianceWar"), "您已经请愿过了");
    player["requestAllianceWar"] = true;
    // The world's clock picks this time up and declares the war. A further petition within the 30
    // seconds sets it anew: after petitions at 0 and at 20 seconds the match comes at 50.
    if (!legion.leader().isPlayable()) legion["warMatchTime"] = now() + 30 * second;
    call.answer["requestStatus"] = true;
}

// Who asks for the match takes part.
ON_ACTION(AllianceWarMatchAction) {
    const Legion legion = legionRunBy(player, Office::ViceLeader);
    requirePeace(legion);
    // Must be set before declare(), whose muster() takes a real player only with this flag.
    // declare() then clears it for all members.
    player["requestAllianceWar"] = true;
    call.answer["匹配军团"] = describeMatch(War::declare(legion));
}

ON_WORLD_TIME {
    for (const Legion& legion : allLegions()) {
        // 0 means that no match is pending. declare() sets it back to 0, so a match that a leader
        // makes in the meantime also cancels this one.
        if (legion.number("warMatchTime") != 0 && legion.number("warMatchTime") <= now()) War::declare(legion);
        // This is what moves a war along. One declared just above is found here too; while it is
        // in preparation, advance() has no turn to play.
        if (const War war = War::runningOf(legion)) war.advance();
    }
}

ON_ACTION(AllianceWarZhuJieMianEnter) {
    if (const War war = War::runningOf(findLegionOf(player)))
        call.answer["主界面争霸"] = object({{"战争状态", war.phase()}, {"敌方军团名字", war.nameOf(Enemy)}});
}

// ---------------------------------------------------------------- the map

// A war that has ended during his fight still has its map.
ON_ACTION(AllianceWarEnterSceneAction, warKeys) {
    player.hidden()["isReviewingWar"] = false;
    answerMap(call, player, newestWar(player));
}

ON_ACTION(AllianceWarLogAction, warKeys) {
    player.hidden()["isReviewingWar"] = true;
    // Shows the last finished war even while a new one is running, as "lastWarUid" stays until the
    // next finish().
    answerMap(call, player, finishedWar(player));
    call.answer["记录"] = 1;
}

// A client counts whole seconds, and may be a little early.
ON_ACTION(AllianceWarTimeAction) {
    const War war = warInView(player);
    // With the end at second 100, a request at second 98 passes and one at 97 is refused.
    require(war.number("end") <= now() + 2 * second, "争霸尚未结束");
    if (war.phase() != War::Over) {
        // Moving the end to this moment makes phase() return Over, so that advance() plays all
        // turns still due and calls finish(). With the old end the war would stay open and the
        // result below could still change.
        war["end"] = now();
        war.advance();
    }
    const Fighter self = war.findFighter(player.uid());
    // Computed again for display. This handler stores nothing itself, finish() does, so asking
    // repeatedly does not pay twice.
    const Prizes spoils = spoilsOf(war, self);
    Json::Value& end = call.answer["结束"] =
        object({{"结果", outcomeOf(war)}, {"战利品银币奖励", spoils.coin}, {"战利品威望奖励", spoils.prestige}});
    writeScore(end, war);
    writePrizes(end, rewardOf(war, self), "奖励");
}

// ---------------------------------------------------------------- positions

ON_ACTION(AllianceWarFriendUiAction, positionKeys) {
    // Asking for camp Own refuses the uid of an enemy, who has a window of his own.
    const War war = warInView(player);
    std::vector<Attack> attacks = war.attacksBy(war.fighter(call.text("uid"), Own));
    const Attack best = War::bestOf(attacks);
    // Fills up with empty attacks, so that both slots can be read below even if he has fought once
    // or not at all.
    attacks.resize(War::attacksEach);
    call.answer["友军界面"] = object({{"第一次攻击", nameIn(war, attacks[0], "defender")},
                                      {"第一次获得旗数", attacks[0].number("flags")},
                                      {"第二次攻击", nameIn(war, attacks[1], "defender")},
                                      {"第二次获得旗数", attacks[1].number("flags")},
                                      {"niceName", nameIn(war, best, "defender")},
                                      {"最佳进攻旗数", best.number("flags")},
                                      {"战报", static_cast<bool>(best)}});
}

// The prizes are the spoils of the flags that he still has, and what a victory adds to them.
ON_ACTION(AllianceWarEnemyUiAction, positionKeys) {
    const War war = warInView(player);
    const Fighter self = war.findFighter(player.uid()), enemy = war.fighter(call.text("uid"), Enemy);
    const std::vector<Attack> attacks = war.attacksOn(enemy);
    const Attack best = War::bestOf(attacks);
    // What the next attack can still gain: if the best one so far took 2 of the 3 flags, 1 is
    // left. At 0 the attack button goes dark.
    const Number flagsLeft = War::flagsEach - best.number("flags");
    const bool isReady = obstacleTo(war, self).empty();
    Json::Value& window = call.answer["敌军界面"] = object({{"征讨按钮状态", isReady && flagsLeft > 0},
                                                            {"补兵按钮状态", isReady && hasRoomForSoldiers(self)},
                                                            {"攻打次数", static_cast<Number>(attacks.size())},
                                                            {"niceName", nameIn(war, best, "attacker")},
                                                            {"最佳进攻旗数", best.number("flags")},
                                                            {"战报", static_cast<bool>(best)}});
    // For an enemy of level 50 with 2 flags left, the coins are 80,000 + 400 * 50 * 2 = 120,000
    // and the prestige is 400 + 2 * 50 * 2 = 600.
    Prizes prizes = victoryReward();
    prizes.coin += spoilsOf(enemy, flagsLeft).coin;
    prizes.prestige += spoilsOf(enemy, flagsLeft).prestige;
    writePrizes(window, prizes, "");
}

ON_ACTION(AllianceWarSpyTargetAction, battleKeys, "pvpType:int") {
    const War war = warInView(player);
    const Fighter target = war.findFighter(call.text("targetPVPUid"));
    require(static_cast<bool>(target), "该玩家没有参加本次争霸");
    // The other action knows players, not fighters. A volunteer's uid belongs to no player, so the
    // uid of the lord whose army he borrows is passed on.
    const Json::Value spied = act(player, "SpyTargetAction", object({{"targetPVPUid", target.text("lord")}}));
    // An answer without "data" is taken as a refusal, and its message is handed on to the player.
    require(spied.isMember("data"), spied["message"].asString());
    Json::Value& card = call.answer["userInfo"] = spied["data"]["userInfo"];
    // The spied card describes the lord; for a volunteer his name and legion would give away the
    // borrowed army, so both are replaced by those of the war.
    card["name"] = target.name();
    card["allianceName"] = war.nameOf(target.camp);
}

ON_ACTION(AllianceWarSoldierSupplementAction) {
    const War war = runningWar(player);
    const Fighter self = readyFighter(war, player);
    require(hasRoomForSoldiers(self), "补兵次数已达上限");
    // Paid after the checks, so a refusal costs nothing. The purchase is noted in the war's
    // record, and Fighter::army() turns it into men.
    player.pay("gold", definedNumber("battleDefinition.spyNeedGold"));
    war.addSoldiers(self);
}

ON_ACTION(AllianceWarBattleAction, battleKeys, "pvpType:int") {
    const War war = runningWar(player);
    const Fighter self = readyFighter(war, player), enemy = war.fighter(call.text("targetPVPUid"), Enemy);
    // Further attacks could not raise the score, as flagsLostBy() has reached its full 3.
    require(war.flagsLostBy(enemy) < War::flagsEach, "对方的旗帜已被夺尽");
    require(!self.army().troops.empty(), "阵法中没有带兵的武将");
    // All refusals of this handler stand above this line, so none of them comes after the price of
    // the fight is paid.
    payForFight(player);
    answerFight(call, war.fight(self, enemy));
}

// The uid is a fighter's: of a friend it shows his best attack, of an enemy the best one on him.
ON_ACTION(ReplayFightingProcessUserAction, "fightProcessUid:text") {
    const War war = warInView(player);
    const Fighter fighter = war.findFighter(call.text("fightProcessUid"));
    // An unknown uid gives a none, whose camp is Own by default; no attack bears its uid, so the
    // next line refuses.
    const Attack best = War::bestOf(fighter.camp == Own ? war.attacksBy(fighter) : war.attacksOn(fighter));
    require(static_cast<bool>(best), "没有可以查看的战报");
    call.answer[definition("battleDefinition.key_FightProcess").asString()] = war.replay(best);
}

}  // namespace practice
