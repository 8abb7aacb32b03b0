/*
 * Checks the panels around a battle: the result with its rewards and captive, the soldier check
 * before a fight, the advice after a defeat and the panel for test fights. Most result tests go
 * through showResult, which computes a real fight, overwrites chosen members and plays it to the
 * end. Others open a panel directly or fight a rival on the practice server. Where only the
 * request matters, the fight is refused, so that no battle begins.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/battle/XUIBattleCheckCtrl.h"
#include "game/ui/battle/XUIBattleLoseCtrl.h"
#include "game/ui/battle/XUIBattleResultCell.h"
#include "game/ui/battle/XUIBattleTestCtrl.h"
#include "game/world/XWindows.h"
#include "tests/game/scene/battle/BattleFixture.h"

class BattlePanelsTest : public BattleTest {
protected:
    // A short fight, with these members in place of its own.
    void showResult(const Json::Value& changes) {
        practice::Fight fight;
        // The fight must be computed before the loop below, which replaces members of its finished
        // process; the text handed to the battle is made last and so contains the changes.
        edit([&](practice::Player&) { fight = computeFight(army("刘玄德", 0, 3, 2), army("黄巾", 3, 1, 1), 1); });
        for (const std::string& key : changes.getMemberNames()) fight.process[key] = changes[key];
        XBattleEntry::enterBattleFromJT(fight.text());
        playToResult();
        pass(2);
    }
};

TEST_F(BattlePanelsTest, VictoryShowsLossesAndEveryKindOfReward) {
    // The rewards are separated by @ and their parts by underscores. The list holds ordinary
    // entries as well as an unknown equipment, an empty entry and a gold entry without an amount.
    showResult(practice::object(
        {{"attackLoss", 12},
         {"defendLoss", 3400},
         {"reward", "coin_500_9@expolits_80_20@prestige_7_0@Equip-101_1@Equip-0_2@talent_1170_紫_4_3-x@@gold@Tool-1_4"}}));
    picture("result won");
    EXPECT_THAT(texts(), testing::IsSupersetOf({"战斗胜利", "刘玄德 获得胜利", "进攻损失： 12", "防守损失： 3400"}));
    EXPECT_FALSE(sees("俘虏"));

    std::vector<std::string> shown;
    for (XUIBattleResultCell* cell : findAll<XUIBattleResultCell>()) {
        // A cell without a picture is marked none, and the second label counts only while it is
        // visible.
        shown.push_back((cell->getIcon()->getChildren().empty() ? "none " : "") + cell->getLabel1()->getString() +
                        (cell->getLabel2()->isVisible() ? cell->getLabel2()->getString() : ""));
    }
    // All nine entries keep their cell. The 80_20 entry fills both labels, while 7_0 shows only
    // the first. Equip-0 and the empty entry have no picture, gold without an amount reads +0, and
    // 3-x reads as 3.
    EXPECT_THAT(shown, ElementsAre("+500", "+80+20↑", "+7", "+1", "none +2", "+3", "none ", "+0", "+4"));
}

TEST_F(BattlePanelsTest, DefeatOffersNoCaptiveAndAnUnknownResultSaysSo) {
    // The captive is allowed by isTribute, but a lost fight must still not offer one.
    showResult(practice::object({{"result", 0}, {"assess", 0}, {"isTribute", true}}));
    picture("result lost");
    EXPECT_THAT(texts(), testing::IsSupersetOf({"战斗失败", "刘玄德 失败", "暂无奖励"}));
    EXPECT_FALSE(sees("俘虏"));

    XCAsObject* bare = XCAsObject::create();
    // An object with nothing but a result that is neither victory nor defeat must lead to a
    // message.
    bare->setProperty("result", 7);
    open(XUIBattleResult::create(bare));
    EXPECT_EQ(told(), "check result");
}

TEST_F(BattlePanelsTest, LoserIsTakenCaptiveOnce) {
    showResult(practice::object({{"isTribute", true}, {"targerTributeId", "rival"}}));
    picture("result with captive");
    server.setAnswer("BattleTributeAction", R"({"data": {"openBuildUI": true, "alertString": "俘虏已满"}})");
    // The refusal is used up by the first tap; the second tap then gets the answer set above. The
    // button has to survive both.
    refuseNext("BattleTributeAction", "他已逃走");
    tap("俘虏");
    EXPECT_EQ(told(), "他已逃走");
    tap("俘虏");
    EXPECT_EQ(answer(false), "俘虏已满");

    server.setAnswer("BattleTributeAction", R"({"data": {}})");
    tap("俘虏");
    EXPECT_EQ(sent("BattleTributeAction").back()["targetId"], "rival");
    EXPECT_FALSE(sees("俘虏"));
    // The replay shows the result again, and the captive already taken must not be offered a
    // second time.
    tap("重播");
    playToResult();
    EXPECT_FALSE(sees("俘虏"));
}

TEST_F(BattlePanelsTest, WithoutRoomHeVisitsHisCaptivesAndComesBackForTheLoser) {
    set("user.slaveNum", 0);
    // This fight goes through the practice server instead of showResult, because the rival's lord
    // is looked up there at the end.
    XBattleEntry::enterBattleFromWorld("rival-07", profile()->getCountry(), true);
    playToResult();
    tap("俘虏");
    EXPECT_EQ(answer(true), "俘虏已满，是否前往官府释放俘虏？");
    picture("captives over the result");
    EXPECT_THAT(sent("UpdateTributeRecordAction"), Not(IsEmpty()));
    // The captives were opened over the result, so closing them must lead back to it with its
    // button still there.
    closeWindow();

    set("user.slaveNum", 9);
    tap("俘虏");
    EXPECT_EQ(server.get("user.lordUid", "rival-07"), uid);
    tap("确定");
    EXPECT_EQ(sceneType(), XSceneType::World);
}

TEST_F(BattlePanelsTest, SoldierCheckLeadsToTheBarracksOrIntoTheFight) {
    open(XUIBattleCheckCtrl::create(XUIBattleCheckCtrl::NoSoldiers));
    picture("soldier check");
    tap("征兵");
    EXPECT_STREQ(window()->getClassName(), "XUISoldierController");
    closeWindow();
    tap("取消");
    EXPECT_FALSE(window());

    Dictionary* waiting = Dictionary::create();
    waiting->setObject(String::create("Troop-1"), "TroopID");
    XBattleEnterManager::sharedBattleManager()->setEnterType(BattleType::Instance);
    // The panel starts whatever fight waits in the shared manager, so the type and the troop must
    // be set before it is confirmed.
    XBattleEnterManager::sharedBattleManager()->setDict(waiting);
    refuseNext("InstanceBattleAction");
    open(XUIBattleCheckCtrl::create(XUIBattleCheckCtrl::NotFull));
    tap("确定");
    EXPECT_EQ(sent("InstanceBattleAction").size(), 1u);
}

TEST_F(BattlePanelsTest, AdviceFollowsTheFirstRuleThatCoversHisLevel) {
    // A rule is a level, an underscore and the tags to hide, and the first rule whose level is not
    // below the player's applies. He is at level 30: 30_0,1 hides 0 and 1, but 29_0,1 is passed
    // over and 40_2 hides 2. A rule without tags, or no fitting rule, hides nothing.
    const std::pair<const char*, std::vector<int>> cases[] = {{"30_0,1@40_2", {2, 3, 4, 5}},
                                                              {"29_0,1@40_2", {0, 1, 3, 4, 5}},
                                                              {"30", {0, 1, 2, 3, 4, 5}},
                                                              {"10_0", {0, 1, 2, 3, 4, 5}}};
    for (const auto& [rules, expected] : cases) {
        set("definitions.battleDefinition.battleLossString", rules);
        Node* layout = open(XUIBattleLoseCtrl::create())->getXuiNode();
        std::vector<int> shown;
        for (int tag = 0; tag < 6; ++tag) {
            if (layout->getChildByTag(tag)->isVisible()) shown.push_back(tag);
            // Each piece of advice has a companion under its tag plus 200, which must appear and
            // vanish with it.
            EXPECT_EQ(layout->getChildByTag(tag)->isVisible(), layout->getChildByTag(200 + tag)->isVisible());
        }
        EXPECT_EQ(shown, expected) << rules;
        picture("advice");
        closeWindow();
    }
    // The last rule of the loop still holds and hides nothing, so tags 1 and 4 can be tapped.
    tap(open(XUIBattleLoseCtrl::create())->getXuiNode()->getChildByTag(1));
    EXPECT_STREQ(window()->getClassName(), "XUIStrengthenContoller");
    EXPECT_FALSE(window<XUIBattleLoseCtrl>());
    closeWindow();

    tap(open(XUIBattleLoseCtrl::create())->getXuiNode()->getChildByTag(4));
    EXPECT_TRUE(canTap("btnSearchClick"));
    EXPECT_FALSE(window<XUIBattleLoseCtrl>());
}

TEST_F(BattlePanelsTest, TestPanelFightsTheTypedTroop) {
    type(open(XUIBattleTestCtrl::create())->getXuiNode(), "2");
    picture("test panel");
    refuseNext("InstanceBattleAction");
    tap("战斗");
    ASSERT_EQ(sent("InstanceBattleAction").size(), 1u);
    // The typed number becomes the end of the troop's id. The request is recorded although it was
    // refused.
    EXPECT_EQ(sent("InstanceBattleAction")[0]["targetPVEId"], "Troop-2");
}
