/*
 * Plays the commission window of the port against the practice server, with the throws fixed and
 * the clock moved by hand. SetUp opens the window with its first row selected; a test then chooses
 * a row, starts it, lets its time run out and collects with the same button. What the window shows
 * is compared with the requests sent under the asking action and with the talents and edicts in
 * the profile. Several tests hold, refuse or replace the server's answer to see what the button
 * then acts on.
 */
#include "game/ui/common/purchase/XUIBuyEdictCtrl.h"
#include "game/ui/port/CommissionRewards.h"
#include "game/ui/port/XUITalentTaskCtrl.h"
#include "game/world/XWorld.h"
#include "practice/talent/Talents.h"
#include "tests/game/CityFixture.h"

namespace {

using practice::object;

constexpr const char *asking = "TalentTaskAction", *rewards = "XUITalentTaskRewardCtrl";

class CommissionTest : public CityTest {
protected:
    void SetUp() override {
        CityTest::SetUp();
        tap("XControllerPort");
    }
    void choose(int index) { tap(row(index, "itemsContainer1")); }
    // Starts the selected one, and waits until it is over.
    void sail(bool wins, int hours) {
        // A throw of 100 makes the commission succeed and one of 0 makes it fail. It has to be
        // fixed before the start, so that chance has no say in the outcome.
        server.fixThrows({wins ? 100 : 0});
        tap("执行任务");
        moveClock(hours * 3600);
        pass(2);
        settle();
    }
    int marks() const {
        // The whole list is searched for tag 1111, the mark of the selected row, so a mark left
        // behind on another row would be counted too.
        const std::vector<Node*> all = screen::nodes(node("itemsContainer1"));
        return static_cast<int>(std::ranges::count(all, 1111, &Node::getTag));
    }
    void answerRunning(int seconds) {
        server.setAnswer(asking, [seconds](const Json::Value&) { return object({{"type", 1}, {"剩余时间", seconds}}); });
        window()->refreshUI();
    }
};

TEST_F(CommissionTest, OneRunsOutAndIsCollected) {
    choose(1);
    choose(1);
    EXPECT_EQ(sent(asking).size(), 2u);
    // Choosing the same row twice must leave one picture in the icon, not two on top of each
    // other.
    EXPECT_EQ(window<XUITalentTaskCtrl>()->getIcon()->getChildren().size(), 1u);
    picture("port");
    const int owned = profile()->getPTalents()->count();
    server.fixThrows({100});
    tap("执行任务");
    EXPECT_EQ(text("edict"), "3");
    EXPECT_FALSE(sees("button"));
    pass(2);
    // Two hours less some two seconds reads 01:59:5x; the last digit is left open because the
    // exact moment may vary.
    EXPECT_THAT(text("labelLeftTime"), HasSubstr("剩余时间01小时59分5"));
    picture("port running");

    moveClock(2 * 3600);
    pass(2);
    tap("button");
    EXPECT_EQ(rows(rewards).size(), 2u);
    EXPECT_EQ(profile()->getPTalents()->count(), owned + 2);
    picture("port reward");
    closeWindow();
    EXPECT_EQ(text("labelTimes"), "今日还可以执行2次任务");
    EXPECT_EQ(marks(), 0);
    // After 1, 1 and 5 a single mark remains, so it moves with the choice instead of piling up.
    for (int index : {1, 1, 5}) choose(index);
    EXPECT_EQ(marks(), 1);
    tap("buttonHelpClicked");
    pass(0.3f);
    picture("port rules");
}

TEST_F(CommissionTest, OneFailsAndAFullBagWarns) {
    const int owned = profile()->getPTalents()->count();
    sail(false, 1);
    EXPECT_EQ(text("button"), "失败");
    tap("button");
    EXPECT_THAT(answer(true), HasSubstr("无法获得任务奖励"));
    EXPECT_FALSE(sees(rewards));
    EXPECT_EQ(profile()->getPTalents()->count(), owned);

    // Talents are given until the warning text appears, which keeps the test independent of the
    // size of the bag.
    edit([](practice::Player& player) {
        while (practice::talentWarning(player).empty()) practice::giveTalent(player, "Talent-101");
    });
    sail(true, 1);
    tap("button");
    EXPECT_EQ(answer(true), "天赋背包快满了，请及时整理");
    EXPECT_TRUE(sees(rewards));
}

TEST_F(CommissionTest, FailureLeavesAReportOfTheLostFight) {
    sail(false, 1);
    tap("button");
    answer(true);
    closeWindow();
    openByName("XUIMailController");
    tap("收件箱");
    tap("[战报]");
    tap("查看战报");
    tap("btnShowBattleClick");
    EXPECT_EQ(sceneType(), XSceneType::Battle);
    pass(2);
    picture("port defeat");
}

TEST_F(CommissionTest, ButtonActsOnTheOneThatIsShown) {
    sail(true, 1);
    // The choice of row 1 is refused, so the mark stays on row 0 and the button has to send
    // selectNum 0.
    refuseNext(asking);
    choose(1);
    EXPECT_TRUE(row(0, "itemsContainer1")->getChildByTag(1111));
    tap("button");
    EXPECT_EQ(sent(asking).back()["selectNum"], 0);
    EXPECT_EQ(rows(rewards).size(), 1u);
}

// While he asks about another one its time runs out, and only the second answer is no refusal.
TEST_F(CommissionTest, ButtonActsOnTheOneThatWasAnswered) {
    tap("执行任务");
    moveClock(2 * 3600 - 3);
    hold(asking);
    refuseNext(asking);
    tapHastily(row(1, "itemsContainer1"));
    pass(4);
    release(asking);
    EXPECT_EQ(text("button"), "执行任务");
    tap("button");
    EXPECT_EQ(sent(asking).back()["selectNum"], 1);
}

TEST_F(CommissionTest, WithoutAnAnswerThereAreNone) {
    closeWindow();
    refuseNext(asking, "稍后再试");
    tap("XControllerPort");
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_TRUE(sees("暂无任务"));
}

TEST_F(CommissionTest, WhatHeLacksLeadsToWhereHeGetsIt) {
    choose(5);
    tap("执行任务");
    EXPECT_THAT(answer(true), HasSubstr("等级不足"));

    set("user.talentEdict", 0);
    choose(0);
    tap("执行任务");
    EXPECT_THAT(answer(true), HasSubstr("诏书不足"));
    ASSERT_TRUE(window<XUIBuyEdictCtrl>());
    slideTo(2);
    tap("btnBuyClick");
    EXPECT_EQ(text("edict"), "2");

    set("user.talentTaskNum", 3);
    tap("执行任务");
    EXPECT_THAT(answer(true), HasSubstr("次数已用完"));
    EXPECT_TRUE(sees("XUIShortVipController"));
    set("user.shortVipType", 7);
    // One finished commission leaves two for the day, so 3 is the limit without a card. With card
    // type 7 the count is put at 5, and the refusal is a plain notice.
    closeWindow();
    set("user.talentTaskNum", 5);
    tap("执行任务");
    EXPECT_EQ(told(), "今日的委托次数已用完");
    EXPECT_FALSE(sees("XUIShortVipController")) << "another card would bring him nothing";
    set("user.shortVipType", 0);
    // The refused starts have cost no edict: the two that were bought are still there.
    EXPECT_EQ(profile()->getTalentEdict(), 2);

    passMidnight();
    tap("执行任务");
    EXPECT_TRUE(sees("labelLeftTime"));
}

TEST_F(CommissionTest, RefusedCollectionIsNoSuccess) {
    sail(true, 1);
    server.setAnswer(asking, [](const Json::Value&) { return object({{"报错", 1}, {"message", "不行"}}); });
    tap("button");
    EXPECT_EQ(answer(true), "不行");
    EXPECT_FALSE(sees(rewards));
    EXPECT_EQ(rows("itemsContainer1").size(), 6u);
}

TEST_F(CommissionTest, RewardShowsAlsoAfterTheWindowHasGone) {
    sail(true, 1);
    hold(asking);
    tap("button");
    window()->hideByDefaultAnim();
    pass(0.5f);
    release(asking);
    EXPECT_EQ(rows(rewards).size(), 1u);
}

TEST_F(CommissionTest, CountdownDropsDaysAndSparesAServerThatLags) {
    // 90000 seconds are one day and one hour; after a second the label reads 00:59:5x, without the
    // day.
    answerRunning(90000);
    settle();
    pass(1);
    EXPECT_THAT(text("labelLeftTime"), HasSubstr("剩余时间00小时59分5"));

    const size_t before = sent(asking).size();
    answerRunning(0);
    pass(6);
    // With no time left but still running, the window asks again about once a second: four to
    // eight requests in six seconds, not one for each frame.
    EXPECT_THAT(sent(asking).size() - before, testing::AllOf(testing::Ge(4u), testing::Le(8u)));
    window()->hideByDefaultAnim();
    settle();
}

}  // namespace
