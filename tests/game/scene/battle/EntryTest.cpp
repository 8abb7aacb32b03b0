/*
 * Covers the ways into a battle and out again. An entry function checks its gates, opens the field
 * and sends its request; the answer holds the recorded fight, which plays up to the result window,
 * and closing that leads to the scene that belongs to the entry. The tests set up the player with
 * edit() and set(), and prepare, refuse or hold back the server's answers before they enter. They
 * also cover attacks that need gold, fights that can't be read and answers that come too late.
 */
#include "game/ui/common/purchase/XUIBuyTokenCtrl.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "tests/game/FixedAnswer.h"
#include "tests/game/scene/battle/BattleFixture.h"
#include "xlib/reflect/XLReflection.h"

using practice::object;
using Entry = XBattleEntry;

namespace {

// Adds the shortest possible fight, the data of a troop and a way home to the battle fixture, so
// that one test can go through many entries in a row.
class BattleEntryTest : public BattleTest {
protected:
    // The defender has nobody, so it is over at once.
    Json::Value shortFight() {
        std::string text;
        edit([&](practice::Player&) { text = computeFight(army("蜀", 0, 1, 1), {}, 0).text(); });
        // The same text stands under both keys, because the strategy replay is served by this
        // answer as well as the ordinary fights.
        return object({{"战斗过程", text}, {"raider", text}});
    }
    // "TroopID" comes out as targetPVEId in the request and the boxed "StrategyID" as raiderIndex.
    static Dictionary* troopData() {
        Dictionary* data = Dictionary::create();
        data->setObject(String::create("unknown"), "TroopID");
        data->setObject(box(2), "StrategyID");
        return data;
    }
    void goHome() {
        XWorld::sharedWorld()->replaceScene(XSceneType::Home);
        settle();
    }
};

TEST_F(BattleEntryTest, EachEntrySendsItsRequestAndLeadsBack) {
    // Adding 1 modulo 3 gives a country that is surely not his own: 2 becomes 0. Own and foreign
    // targets go out as different actions.
    const int home = XSceneType::Home, own = profile()->getCountry(), other = (own + 1) % 3;
    const int campaign = XSceneType::Instance, map = XSceneType::World, war = XSceneType::JT_War;
    // A case holds the entry, the action it must send, the fields to look for in it, and the scene
    // to which closing the result leads.
    const struct {
        std::function<void()> enter;
        const char *action, *sent;
        int back;
    } cases[] = {
        {[] { Entry::enterBattleFromInstance(troopData(), true); }, "InstanceBattleAction",
         R"({"targetPVEId": "unknown", "isShow": true, "isPVEGold": false})", campaign},
        {[] { Entry::enterBattleFromStrategy("t", troopData()); }, "InstanceRaidersAction",
         R"({"targetPVEId": "t", "isShowRaider": true, "raiderIndex": 2})", campaign},
        {[=] { Entry::enterBattleFromWorld("u", own, true); }, "PlayerCivilBattleAction",
         R"({"targetPVPUid": "u", "pvpType": 0})", map},
        {[=] { Entry::enterBattleFromWorld("u", other, true); }, "PlayerForeignBattleAction",
         R"({"targetPVPUid": "u", "pvpType": 0})", map},
        {[&] {
             // Striking back from a mail costs gold and asks first. The question has to be
             // answered within the entry, as the request goes out only after the yes.
             Entry::enterBattleFromMailCounter("m", "v", other, true);
             EXPECT_EQ(answer(true), "反击需花费10元宝\n是否反击？");
         },
         "PlayerForeignBattleAction", R"({"targetPVPUid": "v", "pvpType": 1, "mailUid": "m"})", home},
        {[=] { Entry::enterBattleFromLordCounter("w", own, true); }, "PlayerCivilBattleAction",
         R"({"targetPVPUid": "w", "pvpType": 1, "mailUid": ""})", home},
        {[=] { Entry::enterBattleFromShiTuLordCounter("x", own, true); }, "ShiTuReAttackLordAction",
         R"({"targetPVPUid": "x", "pvpType": 1, "mailUid": "m"})", home},
        {[=] { Entry::enterBattleFromShiTuLordCounter("y", other, true); }, "PlayerForeignBattleAction",
         R"({"targetPVPUid": "y", "pvpType": 0, "mailUid": ""})", home},
        {[] { Entry::enterBattleFromMail("f"); }, "ReplayFightingProcessAction", R"({"fightProcessUid": "f"})", home},
        {[] {
             // A replay opened on the world map must lead back to the map and not to the city,
             // unlike the same entry one case earlier.
             XWorld::sharedWorld()->replaceScene(XSceneType::World);
             Entry::enterBattleFromMail("g");
         },
         "ReplayFightingProcessAction", R"({"fightProcessUid": "g"})", map},
        {[] { Entry::enterBattleFromShiTuMail("h"); }, "ReplayFightingProcessAction", R"({"fightProcessUid": "h"})", home},
        {[] { Entry::enterBattleFromYanwu(7, true); }, "LuoyangBattleAction", R"({"luoYangTopIndex": 7})", map},
        {[] { Entry::enterBattleFromBoss(nullptr); }, "WorldBossActivityAction", R"({"isPVEGold": false})", home},
        {[] { Entry::enterBattleFromMineTake("a", 1, true); }, "MineAttackAction", R"({"mineUid": "a"})", XSceneType::Mine},
        {[] { Entry::enterBattleFromShiTuMineTake("b", 1, true); }, "ShiTuMineAttackAction", R"({"mineUid": "b"})", home},
        {[] { Entry::enterBattleFromJT_War("c", 1, true); }, "AllianceWarBattleAction", R"({"targetPVPUid": "c"})", war},
        {[] { Entry::enterBattleFromShowAllianceWar("d", 1); }, "ReplayFightingProcessUserAction", R"({"fightProcessUid": "d"})",
         war},
        {[] { Entry::enterBattleFromTouCai("e", true); }, "TouCaiUidAction", R"({"uid": "e"})", XSceneType::Hunting},
    };
    // The war and mine scenes fetch their own data when they are entered again. A refusal would
    // lead to the city instead, so both get an empty answer.
    answerWith(server, "AllianceWarEnterSceneAction", object());
    answerWith(server, "MineMapAction", object());
    for (const auto& each : cases) {
        SCOPED_TRACE(each.sent);
        answerWith(server, each.action, shortFight());
        // Several entries share an action, so the test counts from here: exactly one more must be
        // sent, and the last one is looked at.
        const size_t before = sent(each.action).size();
        each.enter();
        playToResult();
        ASSERT_EQ(sent(each.action).size(), before + 1);
        const Json::Value expected = practice::fromJsonText(each.sent);
        // Only the fields named in the case are compared; the request may carry more.
        for (const std::string& key : expected.getMemberNames()) EXPECT_EQ(sent(each.action).back()[key], expected[key]) << key;
        tap("btnCloseClick");
        EXPECT_EQ(sceneType(), each.back);
        goHome();
    }
}

TEST_F(BattleEntryTest, FirstClosedGateSpeaksAndEachFightMindsItsOwn) {
    const auto attack = [&] {
        Entry::enterBattleFromWorld("captive", 0, true);
        settle();
        EXPECT_EQ(sceneType(), XSceneType::Home);
    };
    // Closes every gate at once: the target is his captive, he has no token, the battle cools down
    // for an hour, his heroes have no soldiers and the formation is off. The messages then show
    // which gate is asked first.
    edit([&](practice::Player& player) {
        player.addItem("PSlave", object({{"uid", "captive"}}));
        player["token"] = 0;
        useCoolDown(player, practice::CoolDown::Battle, practice::hour);
        for (const practice::Record& hero : player.items("PHero")) hero["soldier"] = 0;
        player.item("PFormation", "formation-1")["isEnable"] = false;
    });
    attack();
    EXPECT_EQ(answer(true), "不可攻击自己的俘虏");
    // With the captive released the next gate speaks, which is the token. Answering yes opens the
    // window that sells tokens.
    edit([](practice::Player& player) { player.removeItem(player.item("PSlave", "captive")); });
    attack();
    EXPECT_EQ(answer(true), "军令不足是否购买?");
    EXPECT_TRUE(window<XUIBuyTokenCtrl>());
    closeWindow();
    // This fight needs no token, so with none left it goes straight on to the formation.
    Entry::enterBattleFromYanwu(1, true);
    EXPECT_EQ(answer(true), "阵法没有武将，请先上阵武将");

    set("user.token", 1);
    // A token is there now, so the cooling time is what stops him. The boss fight below doesn't
    // mind it and complains about the formation.
    attack();
    EXPECT_TRUE(window<XUICoolingTimeController>());
    closeWindow();
    Entry::enterBattleFromBoss(nullptr);
    EXPECT_EQ(answer(true), "阵法没有武将，请先上阵武将");

    set("items.formation-1.isEnable", true);
    EXPECT_EQ(Entry::findClosedGate(BattleType::armyGates), BattleType::Soldiers);
    set("items.hero-4.soldier", 5);  // who stands in no formation
    // Soldiers of a hero outside the formation don't count, so the gate stays closed. A single
    // soldier with hero-3 is enough to open it.
    EXPECT_EQ(Entry::findClosedGate(BattleType::armyGates), BattleType::Soldiers);
    set("items.hero-3.soldier", 1);
    EXPECT_EQ(Entry::findClosedGate(BattleType::armyGates), BattleType::NoGate);
}

TEST_F(BattleEntryTest, PaidAttackIsPaidOnceAndNeverLeavesAnEmptyField) {
    const char* action = "InstanceBattleAction";
    // Plays a server with no free attacks left: an unpaid request is answered with "atkTimes" 0, a
    // paid one with the plain fight. The fight is computed once, when the handler is made.
    server.setAnswer(action, [fight = shortFight()](const Json::Value& request) {
        Json::Value data = fight;
        if (!request["isPVEGold"].asBool()) data["atkTimes"] = 0;
        return data;
    });
    // Goes as far as the price question and answers it. The field must still be empty at that
    // point, as no fight has begun.
    const auto attackAnd = [&](bool pays, const char* lacking = nullptr) {
        Entry::enterBattleFromInstance(troopData(), true);
        settle();
        EXPECT_FALSE(sent(action).back()["isPVEGold"].asBool());
        EXPECT_THAT(battle()->getGroups(), IsEmpty());
        // Taken away only after the free attempt went out, so the lack shows when he pays and not
        // at the first gate.
        if (lacking) set(lacking, 0);
        EXPECT_EQ(answer(pays), "该部队已无剩余攻打次数，是否使用20元宝强攻？");
    };
    attackAnd(false);
    // Declining must close the field that was opened for the fight.
    EXPECT_FALSE(battle());
    attackAnd(true);
    playToResult();
    // The second request carries the payment mark, which the first, as checked in attackAnd(), did
    // not.
    EXPECT_TRUE(sent(action).back()["isPVEGold"].asBool());
    tap("btnCloseClick");

    attackAnd(true, "user.token");
    // Agreeing to pay doesn't skip the other checks: without a token, or without gold, he leaves
    // the field and is told why.
    EXPECT_FALSE(battle());
    EXPECT_EQ(answer(false), "军令不足是否购买?");
    set("user.token", 5);
    attackAnd(true, "user.gold");
    EXPECT_FALSE(battle());
    EXPECT_THAT(answer(false), HasSubstr("元宝不足"));
}

TEST_F(BattleEntryTest, RefusedOrDamagedFightSaysSoAndLeadsBack) {
    Entry::enterBattleFromAnyWhereToViewBattle("forgotten");
    settle();
    EXPECT_EQ(told(), "战报已过期");
    // The message is shown first and the way home comes by itself within three seconds.
    waitUntil([&] { return sceneType() == XSceneType::Home; }, 3);

    // Damage at each layer: no text, a number, text that holds no fight, then valid Base64 around
    // JSON of the wrong shape. The last two have a single list of heroes for two sides, and a
    // header that is no object. All must end in the same message.
    const Json::Value processes[] = {Json::Value(),
                                     5,
                                     "",
                                     "???",
                                     practice::toBase64("[1]"),
                                     practice::toBase64(R"({"fightHeaders": [{}, {}], "fightHeros": [[]]})"),
                                     practice::toBase64(R"({"fightHeaders": [{}, 1], "fightHeros": [[], []]})")};
    for (const Json::Value& process : processes) {
        SCOPED_TRACE(process.toStyledString());
        answerWith(server, "ReplayFightingProcessAction", object({{"战斗过程", process}}));
        Entry::enterBattleFromMail("f");
        settle();
        EXPECT_EQ(told(), "empty process");
        waitUntil([&] { return sceneType() == XSceneType::Home; }, 3);
    }
}

TEST_F(BattleEntryTest, MessageThatLeadsToTheCoverStays) {
    refuseNext("ReplayFightingProcessAction", "doing maintance");
    Entry::enterBattleFromMail("f");
    settle();
    // Long enough for the usual return to the city after a failed fight. That must not happen
    // here, or it would sweep away the question that leads to the cover.
    pass(3);
    EXPECT_EQ(answer(true), "服务器维护中，即将返回封面");
    EXPECT_EQ(sceneType(), XSceneType::Cover);
}

TEST_F(BattleEntryTest, AnswerForAFieldThatWasLeftStartsNothing) {
    // In time, this answer would raise the price question. He is home before it is released, so
    // neither question nor message may appear.
    answerWith(server, "WorldBossActivityAction", object({{"atkTimes", 0}}));
    hold("WorldBossActivityAction");
    Entry::enterBattleFromBoss(nullptr);
    settle();
    goHome();
    release("WorldBossActivityAction");
    pass(3);
    EXPECT_EQ(question(), "");
    EXPECT_EQ(told(), "");
}

// The map may be closed to him for good.
TEST_F(BattleEntryTest, ARefusedWayBackLeadsToTheCity) {
    const struct {
        const char *fight, *map;
        void (*enter)();
    } cases[] = {{"MineAttackAction", "MineMapAction", [] { Entry::enterBattleFromMineTake("a", 1, true); }},
                 {"AllianceWarBattleAction", "AllianceWarEnterSceneAction", [] { Entry::enterBattleFromJT_War("c", 1, true); }}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.map);
        // First both the fight and the map are refused, so he can't go back where he came from and
        // must end in the city.
        refuseNext(each.fight);
        refuseNext(each.map);
        each.enter();
        // Two refusals have to be worked through one after the other, hence the longer limit.
        waitUntil([&] { return sceneType() == XSceneType::Home; }, 10);

        answerWith(server, each.fight, shortFight());
        each.enter();
        playToResult();
        // Now the fight goes well and only the return is refused. The reason is told before he is
        // led to the city.
        refuseNext(each.map, "您还没有加入军团");
        tap("btnCloseClick");
        EXPECT_EQ(told(), "您还没有加入军团");
        waitUntil([&] { return sceneType() == XSceneType::Home; }, 3);
    }
}

}  // namespace
