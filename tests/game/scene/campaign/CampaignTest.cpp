/*
 * Plays the campaign through its windows against the practice server and compares what the screen
 * tells with what the server has stored or been sent. CampaignTest adds helpers for the map and
 * its troops to BattleTest, and BossTest extends them with the boss on the home scene, while
 * FirstBattleTest starts from a fresh login. A test first brings the server into the wanted state,
 * then taps its way to a fight and reads the gains once the result is closed. Where exact gains
 * matter, the battle seed and the server's throws are fixed before the attack, because afterwards
 * they would come too late.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/scene/campaign/XControllerTroop.h"
#include "game/scene/campaign/XSceneInstance.h"
#include "game/scene/home/XControllerBoss.h"
#include "game/ui/boss/XUIBossController.h"
#include "game/ui/campaign/XUIRaidersController.h"
#include "game/ui/campaign/XUITroopController.h"
#include "game/ui/common/purchase/XUIBuyTokenCtrl.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "service/item/XCDbAssitant.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/game/scene/battle/BattleFixture.h"
#include "xlib/util/XLScreen.h"

using practice::list;
using practice::object;
using testing::StartsWith;

namespace {

struct CampaignTest : BattleTest {
    static Target troop(const std::string& name) { return "副本部队_" + name; }
    // Gives "none" both when the current scene is no instance map and when the map holds no
    // instance, so tests can compare the id without checking for null.
    std::string instance() const {
        const auto* map = as<XSceneInstance>(XWorld::sharedWorld()->getCurScene());
        return map && map->getCurIInstance() ? map->getCurIInstance()->getId() : "none";
    }
    void openTroop(const std::string& name) {
        tap("buttonInstance");
        tap(troop(name));
    }
    // Expects a fight that has already been started. The result has to be closed and 1.5 seconds
    // have to pass before the scene behind it and its messages are looked at.
    void watchAndReturn() {
        playToResult();
        picture("campaign result");
        tap("btnCloseClick");
        pass(1.5f);
    }
    // One soldier rather than none, because with 0 the attack would stop at a dialog and no fight
    // would be lost. The maximum sinks too, so that a hero counts as full with his one soldier,
    // and the player's own stock is emptied.
    void leaveOneSoldierEach() {
        edit([](practice::Player& player) {
            player["soldier"] = 0;
            for (const practice::Record& hero : player.items("PHero")) hero["soldier"] = hero["soldierMax"] = 1;
        });
    }
    Json::Int64 number(const std::string& path) { return server.get(path).asInt64(); }
};

TEST_F(CampaignTest, FirstWinOpensTheNextTroopAndTellsItsGains) {
    tap("buttonInstance");
    EXPECT_EQ(instance(), "Instance-2");
    EXPECT_FALSE(sees(troop("虎牢守军")));
    picture("campaign map");
    tap(troop("纪灵"));
    EXPECT_EQ(text("labelNumber"), "3");
    EXPECT_FALSE(sees("buttonWatch") || sees("buttonOnekey"));
    picture("campaign new troop");

    set("shared.battle.seed", 1);
    // Read before the attack, since the fight costs one token and the check below compares against
    // this number.
    const auto tokens = number("user.token");
    tap("buttonAttackClicked");
    pass(3);
    picture("campaign fight");
    playToResult();
    EXPECT_THAT(texts(), Contains(HasSubstr("2070"))) << "three enemies of 690 soldiers stood in its formation";
    watchAndReturn();
    picture("campaign gains");
    EXPECT_THAT(risen(), StartsWith("获得武将“纪灵”\n获得200战功"));
    EXPECT_EQ(number("user.troopIndex"), 11);
    EXPECT_EQ(number("user.token"), tokens - 1);
    ASSERT_TRUE(sees(troop("虎牢守军")));
    // The new troop has to be scrolled to the middle of the screen. The tolerance is a tenth of
    // the half width, so 40 points either way for a half width of 400.
    EXPECT_NEAR(screen::middleOf(node(troop("虎牢守军"))).x, _screenHalfSize.width, _screenHalfSize.width / 10);
    EXPECT_FALSE(window());

    tap(troop("纪灵"));
    tap("buttonRaiders");
    EXPECT_EQ(text(row(0)), "练习主公 30级");
}

TEST_F(CampaignTest, LastTroopOfAnInstanceOpensTheNextMap) {
    set("user.troopChallenge", "Troop-13");
    // No seed is fixed in this test, so the win over 吕布 rests on these values alone.
    edit([](practice::Player& player) {
        for (const practice::Record& hero : player.items("PHero")) hero["normalatk"] = hero["normaldef"] = hero["tacdef"] = 50000;
    });
    openTroop("吕布");
    tap("buttonAttackClicked");
    watchAndReturn();
    // Winning the last troop opens the next map but does not go there: the scene is still
    // Instance-2, and the right button leads on.
    EXPECT_EQ(instance(), "Instance-2");
    picture("campaign pass");
    tap("buttonRightClicked");
    EXPECT_EQ(instance(), "Instance-3");
    EXPECT_TRUE(sees(troop("曹军斥候")));
    set("user.troopChallenge", "Troop-20");
    // The map on the screen follows the changed troopChallenge without being entered again.
    EXPECT_TRUE(sees(troop("曹操")));
    drag(troop("曹军斥候"), {-300, 0});
    picture("campaign river");
    tap("buttonLeftClicked");
    tap("buttonLeftClicked");
    EXPECT_EQ(instance(), "Instance-1");
    picture("campaign turbans");
}

TEST_F(CampaignTest, MapBelowAnotherSceneShowsAfterwardsWhatHasBeenWonMeanwhile) {
    tap("buttonInstance");
    // Pushed, not replaced, so the map stays underneath and the same scene returns with popScene.
    // The change made in between must not be lost on it.
    XWorld::sharedWorld()->pushScene(XSceneType::Battle);
    settle();
    set("user.troopChallenge", "Troop-11");
    XWorld::sharedWorld()->popScene();
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Instance);
    EXPECT_TRUE(sees(troop("虎牢守军")));
}

TEST_F(CampaignTest, InstanceWithoutAMapIsEmptyAndLeadsHome) {
    Dictionary* data = Dictionary::create();
    XCIInstance* undrawn = XCIInstance::create();
    // A map number without a drawing. The instance itself exists, unlike in the next test, where
    // even the instance is lacking.
    undrawn->setMap(99);
    data->setObject(undrawn, "loadIInstance");
    XWorld::sharedWorld()->replaceScene(XSceneType::Instance, data);
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Instance);
    EXPECT_FALSE(figure<XControllerTroop>());
    picture("campaign empty");
    tap("buttonCityBottom");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(CampaignTest, WithoutAnyInstanceTheMapIsEmptyAndLeadsHome) {
    {
        // Writes a database without any specifications. The block ends the assistant's life before
        // the cache is purged.
        XCDbAssitant specifications;
        specifications.init();
        specifications.updateDataBase();
    }
    // Specifications already in memory have to go as well, or the map would still find its
    // instances.
    XCItemSpecManager::purgeSharedTextureCache();
    tap("buttonInstance");
    EXPECT_EQ(sceneType(), XSceneType::Instance);
    EXPECT_EQ(instance(), "none");
    EXPECT_FALSE(figure<XControllerTroop>());
    tap("buttonCityBottom");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

// All gates are closed at once and then opened one by one, so the dialogs also prove the order of
// the checks: cooling time, tokens, formation, soldiers.
TEST_F(CampaignTest, EachClosedGateShowsItsDialogAndNothingIsFought) {
    openTroop("飞熊军");
    // Turns watching off for a troop that has been beaten before; a new troop does not show this
    // button.
    tap("buttonWatch");
    // Both buttons must lead to the same dialog. The function passed in has to close what it
    // finds, because the second button is tapped right afterwards.
    const auto expectFromBothButtons = [&](const std::function<void()>& dialog) {
        for (const char* button : {"buttonAttackClicked", "buttonOnekey"}) {
            SCOPED_TRACE(button);
            tap(button);
            dialog();
        }
    };
    edit([](practice::Player& player) {
        useCoolDown(player, practice::CoolDown::Battle, practice::hour);
        player["token"] = player["soldier"] = 0;
        player.item("PFormation", "formation-1")["isEnable"] = false;
        for (const practice::Record& hero : player.items("PHero")) hero["soldier"] = 0;
    });
    expectFromBothButtons([&] {
        ASSERT_TRUE(window<XUICoolingTimeController>());
        closeWindow();
    });
    set("user.isBattleLocked", false);
    expectFromBothButtons([&] {
        EXPECT_EQ(answer(true), "军令不足是否购买?");
        ASSERT_TRUE(window<XUIBuyTokenCtrl>());
        closeWindow();
    });
    set("user.token", 1);
    expectFromBothButtons([&] { EXPECT_EQ(answer(true), "阵法没有武将，请先上阵武将"); });
    set("items.formation-1.isEnable", true);
    expectFromBothButtons([&] {
        // By now there is a token and an enabled formation, so what stops the attack is that each
        // hero still has 0 soldiers.
        EXPECT_THAT(texts(), Contains(HasSubstr("所有武将兵力为0")));
        tap("取消");
    });
    EXPECT_TRUE(window<XUITroopController>());
    EXPECT_THAT(sent("InstanceBattleAction"), IsEmpty());
    EXPECT_THAT(sent("OneKeyBattlePVELogicBasicAction"), IsEmpty());
}

TEST_F(CampaignTest, DefeatLeadsBackToTheMapWithAdvice) {
    leaveOneSoldierEach();
    openTroop("纪灵");
    tap("buttonAttackClicked");
    watchAndReturn();
    EXPECT_EQ(instance(), "Instance-2");
    ASSERT_TRUE(window());
    EXPECT_STREQ(window()->getClassName(), "XUIBattleLoseCtrl");
    EXPECT_EQ(risen(), "");
    // troopChallenge names the last troop that was beaten. 飞熊军 is Troop-10 and 纪灵 comes after it,
    // so a defeat by 纪灵 leaves the value as it was.
    EXPECT_EQ(server.get("user.troopChallenge"), "Troop-10");
}

// Follows one day's five attempts: one unwatched fight leaves 4, the one-key attack uses these up,
// a further attack costs gold, and midnight brings back 5.
TEST_F(CampaignTest, BeatenTroopIsFoughtUnwatchedByOneKeyAndForGold) {
    openTroop("飞熊军");
    picture("campaign beaten troop");
    tap("buttonWatch");
    set("shared.battle.seed", 1);
    // The low throws bring the equipment named below. The next test fixes four throws of 100 and
    // gets the same 127 exploits without equipment.
    server.fixThrows({0, 100, 0, 0});
    tap("buttonAttackClicked");
    EXPECT_THAT(risen(), StartsWith("战斗胜利\n获得127战功\n获得“鱼鳞甲”"));
    EXPECT_FALSE(window());

    const auto gold = number("user.gold");
    tap(troop("飞熊军"));
    EXPECT_EQ(text("labelNumber"), "4");
    tap("buttonOnekey");
    EXPECT_THAT(answer(true), StartsWith("是否使用10元宝进行一键攻击"));
    // Four fights at 127 exploits each make 508.
    EXPECT_THAT(risen(), StartsWith("战斗4次\n胜利4次、失败0次\n获得508战功\n获得12400银币"));
    EXPECT_EQ(told(), "该部队已无剩余攻打次数");

    tap(troop("飞熊军"));
    tap("buttonAttackClicked");
    EXPECT_EQ(answer(true), "该部队已无剩余攻打次数，是否使用20元宝强攻？");
    EXPECT_THAT(risen(), StartsWith("战斗胜利"));
    // 10 for the one-key attack and 20 for the forced one. The first fight was free and came
    // before the gold was read.
    EXPECT_EQ(number("user.gold"), gold - 30);

    passMidnight();
    tap(troop("飞熊军"));
    EXPECT_EQ(text("labelNumber"), "5");
}

TEST_F(CampaignTest, UnwatchedFightsTellOnlyWhatTheyBrought) {
    openTroop("飞熊军");
    // One tap is enough for the whole test: the choice outlasts the window, so the last attack is
    // unwatched too.
    tap("buttonWatch");
    set("shared.battle.seed", 1);
    set("user.exploits", 9000);
    // The boxes are added at the server before the fight, and the report has to name just this
    // difference: 2 of boxCheng and 1 of boxBai.
    server.set("user.boxCheng", number("user.boxCheng") + 2);
    server.set("user.boxBai", number("user.boxBai") + 1);
    server.fixThrows({100, 100, 100, 100});
    tap("buttonAttackClicked");
    EXPECT_EQ(risen(), "战斗胜利\n获得127战功\n获得1个白宝箱\n获得2个橙宝箱");

    // The first report has a different number in each field, so that two mixed-up fields would
    // show. The second claims 0 fights, and then neither its 2 wins, nor the -4 exploits, nor
    // equipment without a count may give a line.
    const std::pair<std::string, const char*> reports[] = {
        {R"("战斗次数": 3, "胜利次数": 2, "失败次数": 1, "获得战功": 4, "获得银币": 5, "装备掉落个数": 6, "装备": "刀",
            "消耗粮草": 7, "消耗元宝": 8, "获得珍珠": 9)",
         "战斗3次\n胜利2次、失败1次\n获得4战功\n获得5银币\n获得6个刀\n消耗7粮草\n消耗8元宝\n9颗珍珠已发送到您的邮箱"},
        {R"("战斗次数": 0, "胜利次数": 2, "获得战功": -4, "装备": "刀")", ""}};
    for (const auto& [report, lines] : reports) {
        server.setAnswer("OneKeyBattlePVELogicBasicAction", R"({"data": {)" + report + "}}");
        // Each round opens the window anew, because the one-key attack has closed it.
        tap(troop("飞熊军"));
        tap("buttonOnekey");
        answer(true);
        EXPECT_EQ(risen(), lines);
        EXPECT_FALSE(window());
    }

    leaveOneSoldierEach();
    tap(troop("飞熊军"));
    tap("buttonAttackClicked");
    picture("campaign lost");
    EXPECT_EQ(risen(), "战斗失败");
}

TEST_F(CampaignTest, WatchedFightForGoldTellsItsGainsOnceAlsoAfterAReplay) {
    set("shared.battle.seed", 1);
    set("hidden.troopWins", object({{"Troop-10", 5}}));
    const auto gold = number("user.gold");
    openTroop("飞熊军");
    // The five wins set above use up the day's attempts, so this attack asks for gold although it
    // is to be watched.
    tap("buttonAttackClicked");
    pass(2);
    EXPECT_EQ(answer(true), "该部队已无剩余攻打次数，是否使用20元宝强攻？");
    set("user.exploits", 9000);
    playToResult();
    // The replay shows the same fight again. It must neither cost another 20 gold nor tell the
    // gains a second time.
    tap("重播");
    watchAndReturn();
    EXPECT_EQ(number("user.gold"), gold - 20);
    EXPECT_THAT(risen(), StartsWith("获得127战功"));
    // Changing the map must not bring up the gains again.
    tap("buttonLeftClicked");
    pass(1);
    EXPECT_EQ(risen(), "");
}

TEST_F(CampaignTest, ClosedTroopWindowNeitherPollsNorMindsALateAnswer) {
    // The answer is held back until the window has been closed, so it arrives when nobody is
    // waiting for it.
    hold("InstanceTimesAction");
    openTroop("飞熊军");
    tap(Vec2{20, 240});
    EXPECT_FALSE(window());
    release("InstanceTimesAction");
    // Longer than the ten seconds between two polls, so a window that went on polling would have
    // sent a second request.
    pass(11);
    EXPECT_EQ(sent("InstanceTimesAction").size(), 1u);

    tap(troop("西凉弓骑"));
    EXPECT_EQ(text("labelNumber"), "无限");
    tap("buttonWatch");
    refuseNext("InstanceBattleAction");
    tap("buttonAttackClicked");
    EXPECT_EQ(told(), "refused");
    EXPECT_TRUE(window<XUITroopController>());
    // Still the one request of the first window, since the list keeps earlier ones: a troop with
    // unlimited attempts does not ask for them.
    EXPECT_EQ(sent("InstanceTimesAction").size(), 1u);
}

TEST_F(CampaignTest, ChosenRaiderIsWatchedAndGivesNothing) {
    openTroop("纪灵");
    tap("buttonRaiders");
    picture("campaign raiders");
    ASSERT_GE(rows().size(), 3u);
    // Taken from the list before the fight starts, to be found again among the texts of the
    // battle.
    const std::string name = texts(row(2)).front();
    tapRow(2);
    tap("观看");
    pass(2);
    EXPECT_THAT(texts(), Contains(name));
    watchAndReturn();
    EXPECT_EQ(instance(), "Instance-2");
    EXPECT_EQ(risen(), "");

    set("definitions.battleDefinition.isRaiderShow", true);
    // With isRaiderShow set, the button skips the list and leads straight into the fight of the
    // first raider, index 0.
    tap(troop("纪灵"));
    tap("buttonRaiders");
    EXPECT_TRUE(battle());
    EXPECT_EQ(sent("InstanceRaidersAction").back()["raiderIndex"], 0);
}

TEST_F(CampaignTest, RaidersArePairedWithTheLevelsThatThereAre) {
    // The 7 is no name and is dropped before the pairing, otherwise it would take the level 12
    // from 乙. 丙 finds no level left and gets no row, so two rows remain.
    server.setAnswer("InstanceRaidersAction", R"({"data": {"names": ["甲", 7, "乙", "丙"], "levels": [0, 12]}})");
    openTroop("纪灵");
    tap("buttonRaiders");
    ASSERT_EQ(rows().size(), 2u);
    EXPECT_EQ(text(row(0)) + text(row(1)), "甲 0级乙 12级");

    tapRow(1);
    tap("刷新");
    // A refresh moves the choice from the second row back to the first.
    EXPECT_TRUE(as<XLTableViewCell>(row(0))->isSelected());

    refuseNext("InstanceRaidersAction");
    tap("刷新");
    tap("观看");
    EXPECT_TRUE(window<XUIRaidersController>());
}

// ---------------------------------------------------------------- a new player

struct FirstBattleTest : ClientTest {
    // Taps the adviser's words away until he may go on.
    void follow(const char* button) {
        // Gives up after 20 rounds of 1.5 seconds, so half a minute, instead of waiting for ever
        // for a button that does not come.
        for (int i = 0; i < 20; ++i) {
            pass(1.5f);
            if (canTap(button)) break;
            tap(Vec2{60, 300});
        }
        tap(button);
    }
};

TEST_F(FirstBattleTest, IsWonByTheWeakestHeroOfTheStory) {
    logInAsNewPlayer();
    server.act(uid, "RegisterAddHeroAction", object({{"heroId", "Hero-7"}}));
    server.set("user.kd7vars", list({0, 0, 4}), uid);
    logIn();
    waitFor("buttonInstance");
    for (const char* button : {"建筑物_官府", "按钮_升级", "buttonInstance", "副本部队_黄巾散兵", "按钮_攻击"}) follow(button);
    waitFor("XUIBattleResult", 120);
    tap("btnCloseClick");
    pass(1.5f);
    EXPECT_THAT(risen(), HasSubstr("战功"));
    EXPECT_TRUE(canTap("副本部队_黄巾流寇"));
    // Troop-1 was beaten by hand above. Troop-2 is next and moves the progress on, Troop-1 again
    // does not take it back, and Troop-4 does not count because Troop-3 is unbeaten. The progress
    // therefore ends at Troop-2.
    for (const char* next : {"Troop-2", "Troop-1", "Troop-4"})
        server.act(uid, "InstanceBattleAction", object({{"targetPVEId", next}}));
    EXPECT_EQ(server.get("user.troopChallenge", uid).asString(), "Troop-2");
    logIn();
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

// ---------------------------------------------------------------- the world boss

struct BossTest : CampaignTest {
    // The boss appears and leaves with the regular poll, so one has to be awaited before his
    // visibility means anything.
    bool lookOut() {
        awaitPoll();
        return boss()->getNode()->isVisible();
    }
    XControllerBoss* boss() const { return figure<XControllerBoss>(); }
    // A failed ASSERT leaves just this helper, and the calling test runs on.
    void openBoss() {
        ASSERT_TRUE(lookOut());
        tap(boss());
    }
};

TEST_F(BossTest, ComesAtNoonAndIsFoughtFreeThenForGold) {
    passMidnight();
    // 43080 seconds after midnight is 11:58, still too early for the boss.
    moveClock(12 * 3600 - 120);
    EXPECT_FALSE(lookOut());
    moveClock(60);
    openBoss();
    EXPECT_EQ(text("labelTimes"), "3/3");
    EXPECT_FALSE(sees("buttonFastChallenge"));
    set("shared.battle.seed", 1);
    const auto gold = number("user.gold"), exploits = number("user.exploits");
    tap("buttonChallenge");
    watchAndReturn();
    EXPECT_EQ(sceneType(), XSceneType::Home);
    EXPECT_EQ(number("user.exploits"), exploits + 360);

    set("hidden.bossAttacks", 3);
    openBoss();
    picture("campaign boss");
    tap("buttonChallenge");
    EXPECT_EQ(answer(true), "该BOSS已无剩余攻打次数，是否使用10元宝强攻？");
    watchAndReturn();
    EXPECT_EQ(number("user.gold"), gold - 10);

    set("user.gold", 45);
    openBoss();
    tap("buttonFastChallenge");
    answer(true);
    // The 45 gold pay for two fights at 40 together. The 5 that remain do not cover a third, which
    // the message after the report tells.
    EXPECT_THAT(risen(), testing::AllOf(StartsWith("战斗2次"), testing::EndsWith("消耗40元宝")));
    EXPECT_FALSE(window());
    pass(3);
    EXPECT_EQ(told(), "元宝不足");
}

TEST_F(BossTest, OneKeyReportTellsEveryKindOfSpoils) {
    passMidnight();
    moveClock(12 * 3600);
    // The one-key button is hidden while free attacks are left, so the answer has to say that none
    // remain.
    server.setAnswer("WorldBossTimesAction", R"({"data": {"atkTimes": 0}})");
    // The wins are missing and count as 0. The talents are split at each @, and empty parts are
    // skipped, so two lines come of them. The < and the %d have to appear as they are, neither
    // read as markup nor as a format.
    server.setAnswer("WorldBossOneKeyActivityAction", R"({"data": {"战斗次数": 1, "失败次数": 1, "英雄": "吕布来投",
        "获得宝箱": "100%d宝箱", "获得天赋": "勇@@<谋@", "获得天赋洗练锁": 2, "获得天赋洗练石": 3, "消耗粮草": 4, "消耗元宝": 5,
        "获得战功": 6, "获得银币": 7, "装备掉落个数": 8, "装备": "戟", "天赋超过警告上限": "天赋太多"}})");
    openBoss();
    tap("buttonFastChallenge");
    answer(true);
    picture("campaign boss report");
    EXPECT_EQ(risen(), "战斗1次\n胜利0次、失败1次\n获得6战功\n获得7银币\n获得8个戟\n吕布来投\n100%d宝箱\n获得勇\n获得<谋\n"
                       "获得2个天赋洗练锁\n获得3个天赋洗练石\n消耗4粮草\n消耗5元宝");
    EXPECT_EQ(told(), "天赋太多");
}

TEST_F(BossTest, AnswersWithoutDataHarmNoWindow) {
    passMidnight();
    moveClock(12 * 3600);
    // Each answer carries a bare number where an object is expected. The windows have to open with
    // what they can show without it.
    for (const char* action : {"WorldBossTimesAction", "InstanceTimesAction", "InstanceRaidersAction", "InstanceBattleAction"})
        server.setAnswer(action, R"({"data": 7})");
    openBoss();
    closeWindow();
    openTroop("飞熊军");
    tap("buttonRaiders");
    EXPECT_TRUE(sees("暂时无人通关"));
    closeWindow();
    tap("buttonWatch");
    tap("buttonAttackClicked");
    EXPECT_EQ(told(), "battle not found. troop ID = Troop-10");
    EXPECT_FALSE(window());
}

TEST_F(BossTest, AShortLossOfTheNetworkDisturbsNoWindowThatAsksRegularly) {
    passMidnight();
    moveClock(12 * 3600);
    // Loses one answer and waits a whole poll, which must bring neither a question nor a message.
    // The second wait gives the next poll time to succeed, so the caller can check that the
    // numbers are there.
    const auto loseAnswer = [&](const char* action, float pollSeconds) {
        loseNext(action);
        pass(pollSeconds);
        settle();
        EXPECT_EQ(question() + told(), "");
        pass(pollSeconds);
        settle();
    };
    openBoss();
    loseAnswer("WorldBossTimesAction", 20);
    EXPECT_EQ(text("labelTimes"), "3/3");
    closeWindow();
    openTroop("纪灵");
    loseAnswer("InstanceTimesAction", 10);
    EXPECT_EQ(text("labelNumber"), "3");
}

TEST_F(BossTest, CannotBeChallengedWhenHisTimeHasRunDown) {
    passMidnight();
    // Two minutes before 14:00. They have to cover the wait for the poll as well as the steps of
    // 40 and 20 seconds below.
    moveClock(14 * 3600 - 120);
    ASSERT_TRUE(lookOut());
    moveClock(40);  // without another poll
    tap(boss());
    EXPECT_TRUE(isEnabled("buttonChallenge"));
    moveClock(20);
    EXPECT_EQ(text(tagged(9)), "00:00");
    // The countdown itself closes the button, and the boss disappears with the next poll.
    EXPECT_FALSE(isEnabled("buttonChallenge"));
    closeWindow();
    EXPECT_FALSE(lookOut());
}

}  // namespace
