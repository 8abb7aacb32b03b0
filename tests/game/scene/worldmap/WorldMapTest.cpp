/*
 * Plays the world map against a practice server: the cities and scores on the map, the protection
 * time, the search for targets, the list of enemies, and attacks in both directions. Tests tap by
 * the name or text of a control, answer the questions that come up, and compare windows, gold and
 * requests. Server data is changed directly to set up a case, and answers can be held, refused or
 * hidden to bring requests and windows into an awkward order. SetUp leads from the city to the
 * map, so each test starts there.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/scene/worldmap/XControllerWorldSelector.h"
#include "game/scene/worldmap/XSceneWorld.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/pvp/XNodePVPCell.h"
#include "game/ui/pvp/XNodePVPProtectTime.h"
#include "game/ui/pvp/XUIKingTopSpyCtrl.h"
#include "game/ui/pvp/XUIPVPBadSearchControll.h"
#include "game/ui/pvp/XUIPVPSearchControll.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

using practice::Player;

struct WorldMapTest : CityTest {
    void SetUp() override {
        CityTest::SetUp();
        tap("buttonWorldClick");
        ASSERT_EQ(sceneType(), XSceneType::World);
    }
    static XSceneWorld* scene() { return as<XSceneWorld>(XLRefrence::sharedRefrence()->getCurScene()); }
    // The end of the protection is stored as a point in time and not as a duration. With 0 it ends
    // now, which is how the tests take protection away.
    void protectFor(int seconds) {
        edit([&](Player& player) { player["protecedTime"] = practice::now() + seconds * practice::second; });
    }
    void openEnemies() {
        tap("征服本国");
        tap("仇人列表");
    }
    // A cell's text begins with the lord's name and goes on with other details, hence the
    // comparison of the start. If no cell fits, the returned text describes what was looked for.
    Target cellOf(const std::string& name) const {
        for (auto* cell : findAll<XNodePVPCell>()) {
            if (screen::text(cell).starts_with(name)) return cell;
        }
        return "a cell of " + name;
    }
    void skipToResult() {
        ASSERT_EQ(sceneType(), XSceneType::Battle);
        waitFor("XUIBattleResult", 300);
        pass(3);
    }
    int gold() const { return profile()->getGold(); }
};

// ---------------------------------------------------------------- the map

TEST_F(WorldMapTest, ThePollBringsTheHoldersOfTheCitiesAndTheScores) {
    pass(1);
    picture("world map");
    EXPECT_THAT(texts(), testing::IsSupersetOf({"虎", "白", "桃", "青", "江"}));
    EXPECT_EQ(text("labelWei") + " " + text("labelShu") + " " + text("labelWu"), "1280 1150 960");

    // A capital in its first action also calls itself "City-1".
    server.setAnswer("CityButtonShowAction", R"({"data": {"城市占领信息": {"城市占领": [
        7, {"占领军团": "无名"}, {"城ID": "City-9", "占领军团": "远方"}, {"城ID": "City-2", "占领军团": "新军", "军团国家": 1}]}}})");
    awaitPoll();
    // A flag shows the first character of its holder, so "新军" appears as "新" in place of "虎".
    // Entries that are no object, lack a city or name a city not on the map are passed over, and a
    // city that is not mentioned keeps its holder.
    EXPECT_THAT(texts(),
                testing::AllOf(Contains("新"), Contains("白"), Not(Contains("虎")), Not(Contains("无")), Not(Contains("远"))));
    EXPECT_TRUE(scene()->getCitySelectorFromID("City-1")->isJtCity());
    // The answer contained no scores, so the old ones have to stay.
    EXPECT_EQ(text("labelWei"), "1280");
}

TEST_F(WorldMapTest, TheArenaOpensOnceForWhoAskedForIt) {
    const auto comeAgain = [&] {
        XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::World);
        settle();
        return window() || !told().empty();
    };
    // The wish is kept outside any scene, because it has to last until the map is built. Opening
    // the arena uses it up, so the second visit shows nothing.
    XSceneWorld::setOpenYanWu();
    EXPECT_TRUE(comeAgain());
    EXPECT_FALSE(comeAgain());
}

TEST_F(WorldMapTest, ProtectionRunsTurnsRedAndEnds) {
    const auto color = [&] { return node<XLLabelTime>("timeLabel")->getColor(); };
    protectFor(305);
    pass(1.5f);
    EXPECT_EQ(color(), (Color3B{78, 255, 0}));
    // About 303 seconds were left while the label was green, and about 296 are left now. The
    // change to red lies between the two.
    moveClock(7);
    EXPECT_EQ(color(), (Color3B{255, 0, 0}));
    protectFor(3);
    pass(5);
    EXPECT_FALSE(sees("timeLabel") || sees("contentLabel") || sees("nodeBlank"));
    EXPECT_TRUE(sees("labelWei"));
}

TEST_F(WorldMapTest, ProtectionKeepsTimeAndListensAfterAnotherSceneHasCoveredIt) {
    XLWorld* world = XLRefrence::sharedRefrence()->getWorld();
    protectFor(1000);
    world->pushScene(XSceneType::Home);
    settle();
    moveClock(400);
    world->popScene();
    settle();
    // The 400 seconds spent under the other scene count as well: of 1000 about 600 are left, less
    // the few that the changes of scene take.
    EXPECT_NEAR(find<XNodePVPProtectTime>()->getTimeLabel()->getTime(), 595, 6);
    protectFor(2000);
    EXPECT_NEAR(find<XNodePVPProtectTime>()->getTimeLabel()->getTime(), 2000, 3);
}

// ---------------------------------------------------------------- the search

TEST_F(WorldMapTest, ALordIsSpiedOnBeatenAndTakenCaptive) {
    tap("征服本国");
    EXPECT_EQ(text("labelTitle"), "请选择征服目标");
    picture("search");
    const int before = gold();
    tap(Target("刺探").in(cellOf("涿郡屠户")));
    // Declining must send nothing. The payment is made only after the second question is answered
    // with yes.
    answer(false);
    EXPECT_THAT(sent("SpyTargetAction"), IsEmpty());
    tap(Target("刺探").in(cellOf("涿郡屠户")));
    EXPECT_EQ(answer(true), "是否花费5元宝刺探？");
    pass(0.2f);
    picture("spying");
    waitFor("玩家情报");
    settle();
    EXPECT_EQ(gold(), before - 5);
    EXPECT_THAT(texts(), testing::IsSupersetOf({"涿郡屠户(18级)", "锥形阵", "大碗喝酒，大块吃肉！"}));
    closeWindow();

    tap(Target("征服").in(cellOf("涿郡屠户")));
    EXPECT_EQ(answer(true), "您当前正在保护时间内，进攻他人将会解除保护。是否继续进攻？");
    skipToResult();
    // The victory adds 12.5 points to the 33.5 the player had, 46 in all.
    EXPECT_EQ(profile()->getPvpPoint(), 33.5f + 12.5f);
    tap("btnTribute");
    EXPECT_EQ(server.get("user.lordUid", "rival-07"), uid);
    tap("btnCloseClick");
    ASSERT_EQ(sceneType(), XSceneType::World);
    pass(2);
    // The attack has ended the player's own protection, as the question before it announced.
    EXPECT_FALSE(sees("timeLabel"));
    tap("btnHeadClick");
    EXPECT_TRUE(sees("您征服“涿郡屠户”，我军获胜"));
}

TEST_F(WorldMapTest, AbroadTheAttackIsAnExpeditionAndNeedsNoQuestionWithoutProtection) {
    protectFor(0);
    tap("征讨敌国");
    EXPECT_EQ(text("labelTitle"), "请选择征讨目标");
    EXPECT_TRUE(sees("师傅"));
    picture("search abroad");
    tap(Target("征讨").in(cellOf("官渡老卒")));
    // Without protection there is nothing to warn of, so the tap leads straight to the request.
    EXPECT_EQ(sent("PlayerForeignBattleAction").at(0)["targetPVPUid"], "rival-11");
}

TEST_F(WorldMapTest, OneSearchIsOutAtATimeAndARefusalKeepsTheCells) {
    set("definitions.shiTuDefinition.shiTuIsOpen", false);
    tap("征服本国");
    const std::vector<std::string> first = texts(window());
    refuseNext("SearchPVPTargetAction");
    tap("换一批");
    EXPECT_EQ(told(), "refused");
    pass(3);
    EXPECT_EQ(texts(window()), first);

    hold("SearchPVPTargetAction");
    tap("换一批");
    // The second tap falls while the first search is unanswered and must not send another. The
    // three requests are the one on opening, the refused one and this one.
    tap("换一批");
    release("SearchPVPTargetAction");
    EXPECT_EQ(sent("SearchPVPTargetAction").size(), 3u);
    EXPECT_NE(texts(window()), first);
    EXPECT_EQ(findAll<XNodePVPCell>().size(), 6u);

    hold("SearchPVPTargetAction");
    tap("换一批");
    closeWindow();
    // The answer arrives after its window has closed and must neither bring it back nor touch its
    // cells.
    release("SearchPVPTargetAction");
    EXPECT_FALSE(window());
}

TEST_F(WorldMapTest, WhatSpiesWerePaidForIsShownThoughTheSearchHasReplacedTheirCell) {
    tap("征服本国");
    hold("SearchPVPTargetAction");
    tap("换一批");
    tap(Target("刺探").in(cellOf("涿郡屠户")));
    // The search replaces the cells while the question is still open. The report that is paid for
    // afterwards must not depend on the cell that was tapped.
    release("SearchPVPTargetAction");
    answer(true);
    waitFor("玩家情报");
}

TEST_F(WorldMapTest, TargetsThatLackKeysOrPlacesDoNoHarm) {
    server.setAnswer("SearchPVPTargetAction",
                     R"({"data": {"targets": [3, {"name": "无号"}, {}, {}, {}, {}, {}, {"name": "第七"}]}})");
    tap("征服本国");
    // Seven of the eight entries are objects, but there are six places, so the last one is left
    // out. The number 3 takes up no place.
    EXPECT_EQ(findAll<XNodePVPCell>().size(), 6u);
    EXPECT_FALSE(sees("第七"));
    EXPECT_THAT(texts(cellOf("无号")), Contains("无此状态-1"));
    for (const char* button : {"刺探", "征服"}) {
        tap(Target(button).in(cellOf("无号")));
        // Without an id there is nobody to spy on or attack, so the buttons do not even ask.
        EXPECT_EQ(question(), "");
    }
}

// ---------------------------------------------------------------- enemies

TEST_F(WorldMapTest, EnemiesArePagedAndARemovalLeadsToTheFirstPage) {
    openEnemies();
    EXPECT_FALSE(window<XUIPVPSearchControll>());
    const auto* list = window<XUIPVPBadSearchControll>();
    const auto arrows = [&] { return std::pair(list->getBtnLeft()->isEnabled(), list->getBtnRight()->isEnabled()); };
    picture("enemies");
    EXPECT_EQ(text("pageNum"), "1/3");
    EXPECT_EQ(arrows(), std::pair(false, true));
    EXPECT_EQ(node<XLLabelTTF>("锦帆游侠(20级)")->getColor(), (Color3B{0xFF, 0x3C, 0x3C}));

    refuseNext("SearchPVPBadTargetAction");
    tap("btnRight");
    EXPECT_EQ(text("pageNum"), "1/3");
    // After a refusal it is not known which pages exist, so both arrows are off until the next
    // answer arrives.
    EXPECT_EQ(arrows(), std::pair(false, false));
    tap(Target("移除").in(cellOf("白帝城主")));
    EXPECT_FALSE(sees("白帝城主"));
    EXPECT_EQ(arrows(), std::pair(false, true));
    tap("btnRight");
    EXPECT_EQ(text("pageNum"), "2/3");
    const size_t requests = sent("SearchPVPBadTargetAction").size();
    tapHastily("移除");
    // A removal and a request for a page use the same action. The refusal is therefore set only
    // once the removal is out, or it would hit the wrong one.
    waitUntil([&] { return sent("SearchPVPBadTargetAction").size() > requests; });
    refuseNext("SearchPVPBadTargetAction");  // the page that is asked for after the removal
    settle();
    EXPECT_EQ(text("pageNum"), "2/3");
    tap("btnLeft");
    EXPECT_EQ(sent("SearchPVPBadTargetAction").back()["pageNum"], 0);
    EXPECT_EQ(text("pageNum"), "1/2");
    tap("btnHelpClick");
    pass(0.5f);
    picture("enemies help");
    EXPECT_TRUE(sees("仇人列表可以征讨指定的玩家或移除"));
}

TEST_F(WorldMapTest, ARemovalAnsweredAfterTheWindowHasGoneAsksForNoPage) {
    openEnemies();
    hold("SearchPVPBadTargetAction");
    tap("移除");
    window()->hideByDefaultAnim();
    pass(1);
    release("SearchPVPBadTargetAction");
    // The two requests are the list on opening and the removal itself. A closed window has no use
    // for the page that would otherwise follow.
    EXPECT_EQ(sent("SearchPVPBadTargetAction").size(), 2u);
}

TEST_F(WorldMapTest, GoldBreaksAnEnemysProtectionButIsNotPaidAtAClosedGate) {
    const int before = gold();
    openEnemies();
    set("user.token", 0);
    tap(Target("征服").in(cellOf("白帝城主")));
    // Both warnings are put into one question, first the player's own protection, then the price
    // for ignoring the enemy's.
    EXPECT_EQ(answer(true),
              "您当前正在保护时间内，进攻他人将会解除保护。对方当前正在保护时间内，是否消耗20元宝无视保护时间，强制攻击玩家?");
    EXPECT_EQ(answer(false), "军令不足是否购买?");
    // Agreeing to the price is not yet paying it: the tokens are checked first, and declining to
    // buy some leaves the gold as it was.
    EXPECT_EQ(gold(), before);

    set("user.token", 5);
    protectFor(0);
    tap(Target("征讨").in(cellOf("锦帆游侠")));
    EXPECT_EQ(answer(false), "是否消耗10元宝攻击玩家?");
    tap(Target("征服").in(cellOf("白帝城主")));
    answer(true);
    skipToResult();
    // The offer at 10 was declined, so only the 20 for the protected enemy are gone.
    EXPECT_EQ(gold(), before - 20);
}

TEST_F(WorldMapTest, AnEnemyIsPaidForOnceAlthoughAnErrorHasHiddenIt) {
    // Pays on the server directly, past the client, and then lets the client catch up with what
    // has changed.
    const auto payFor = [&](const char* enemy) {
        server.act(uid, "SearchPVPBadGoldAction", practice::object({{"uid", enemy}, {"isBeat", true}}));
        catchUp();
    };
    protectFor(0);
    openEnemies();
    const int before = gold();
    tap(Target("征讨").in(cellOf("锦帆游侠")));
    hideNext("SearchPVPBadGoldAction");
    EXPECT_EQ(answer(true), "是否消耗10元宝攻击玩家?");
    payFor("rival-07");
    // The 10 were taken although the client never saw the answer; the other 20 are for the second
    // enemy.
    EXPECT_EQ(gold(), before - 10 - 20);

    tap(Target("征讨").in(cellOf("锦帆游侠")));
    // The enemy stays paid for until he is fought, so the second attempt costs 0. After the battle
    // a new payment is taken again.
    EXPECT_EQ(answer(true), "是否消耗0元宝攻击玩家?");
    skipToResult();
    EXPECT_EQ(gold(), before - 30);
    payFor("rival-09");
    EXPECT_LT(gold(), before - 30) << "he has been fought";
}

// ---------------------------------------------------------------- those who attack the player

TEST_F(WorldMapTest, TheFlagOfHisLordStartsTheRevolt) {
    set("user.lordUid", "rival-04");
    tap("buttonCityClicked");
    catchUp();
    set("user.gold", 9);
    // The revolt costs 10 gold. With 9 the player is sent to buy more, and with exactly 10 it goes
    // ahead and leaves 0.
    tap("XControllerFlag");
    EXPECT_THAT(answer(true), HasSubstr("南阳耕夫"));
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");

    set("user.gold", 10);
    tap("XControllerFlag");
    answer(true);
    skipToResult();
    tap("btnCloseClick");
    EXPECT_EQ(sceneType(), XSceneType::Home);
    EXPECT_EQ(gold(), 0);
    EXPECT_FALSE(sees("XControllerFlag"));
}

TEST_F(WorldMapTest, AnAttackIsReportedOnTheNextMapAndCanBeAnsweredOnce) {
    const auto changeMap = [&] {
        XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Home);
        settle();
    };
    const auto attack = [&] {
        // The rival acts on the server itself, so the player's client learns of the attack only
        // through its next update.
        return server.act("rival-05", "PlayerForeignBattleAction", practice::object({{"targetPVPUid", uid}}))["message"];
    };
    set("definitions.mailDefinition.openMailRewards", false);
    EXPECT_EQ(attack(), "对方正在保护时间内");
    protectFor(0);
    changeMap();
    attack();
    catchUp();
    // The report has arrived by now but must not interrupt the current map; it is shown after the
    // next change.
    EXPECT_FALSE(sees("XUINodeMailBattle"));
    changeMap();
    EXPECT_TRUE(sees("XUINodeMailBattle"));
    picture("battle mail");

    std::string report;
    edit([&](Player& player) { report = player.findItem("PReceiveMail", "targetUid", "rival-05").uid(); });
    XBattleEntry::enterBattleFromMailCounter(report, "rival-05", 0, true);
    answer(true);
    skipToResult();
    const Json::Value again = sent("PlayerForeignBattleAction").back();
    // The same request is sent once more, past the client. The server itself has to refuse it, as
    // the report has already been used for a counterattack.
    EXPECT_EQ(server.act(uid, "PlayerForeignBattleAction", again)["message"], "已经不能反击了");
}

}  // namespace
