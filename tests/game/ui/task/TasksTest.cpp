/*
 * Works through the two task windows, the list with its rewards and the single main task with its
 * prize, on a practice server. Rewards are checked as differences of the server's user record,
 * taken before and after a tap. The tests also act on the server directly to finish a task behind
 * the client's back, so the windows have to catch up by themselves.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/task/XUITaskController.h"
#include "game/ui/task/XUITaskFast.h"
#include "tests/game/CityFixture.h"

namespace {

using practice::object;

struct TasksTest : CityTest {
    long long owned(const std::string& key) const { return server.get("user." + key).asInt64(); }
    bool canReceive() const { return isEnabled("buttonReceive"); }
};

TEST_F(TasksTest, FinishedTasksComeFirstAndGiveWayToTheirSuccessors) {
    // Neither a task without a specification nor one that is not to be shown may turn up among the
    // four below.
    edit([](practice::Player& player) {
        player.addItem("PTask", object({{"itemId", "Task-unknown"}, {"isShow", true}}));
        player.addItem("PTask", object({{"itemId", "Task-9"}, {"isShow", false}}));
    });
    tap("buttonTaskClicked");
    picture("tasks");
    EXPECT_THAT(texts("tasksContainer"), ElementsAre("兴建官府", "平定黄巾", "扩建兵营", "加官进爵"));
    EXPECT_FALSE(sees(tagged(17)));
    tap("扩建兵营");
    picture("task under way");
    EXPECT_EQ(text("buttonReceive"), "未完成");
    EXPECT_FALSE(canReceive());
    EXPECT_TRUE(sees(" (24/25)"));

    tap("平定黄巾");
    refuseNext("MainTaskDrawAction", "稍后再试");
    tap("buttonReceive");
    EXPECT_EQ(told(), "稍后再试");
    // Noted before the building is raised, so its cost counts too: 10000 of reward less 24 * 500 =
    // 12000 makes -2000. The same step brings 扩建兵营 from 24 to its 25, which is why a reward can be
    // received afterwards.
    const long long coin = owned("coin"), token = owned("token");
    server.act(uid, "BuildingLevelUpAction", object({{"pBuildingUid", "building-3"}}));
    tap("buttonReceive");
    EXPECT_EQ(owned("coin") - coin, 10000 - 24 * 500);
    EXPECT_EQ(owned("token") - token, 3);
    EXPECT_THAT(texts("tasksContainer"), ElementsAre("兴建官府", "扩建兵营", "加官进爵", "温酒斩将"));
    EXPECT_TRUE(canReceive());
}

TEST_F(TasksTest, AfterTheLastTaskThePageIsEmpty) {
    edit([](practice::Player& player) {
        // Leaves a single finished task, so that receiving its reward empties the page.
        for (const practice::Record& task : player.items("PTask")) player.removeItem(task);
        player.addItem("PTask", object({{"itemId", "Task-9"}, {"isShow", true}, {"status", 2}}));
    });
    tap("buttonTaskClicked");
    tap("buttonReceive");
    pass(3);
    picture("no tasks");
    EXPECT_TRUE(sees("暂无任务") && sees("没有任务"));
    EXPECT_FALSE(canReceive() || sees(tagged(16)) || sees(tagged(17)) || sees("+40000"));
}

TEST_F(TasksTest, AMainTaskLeadsToItsBuildingAndIsPaid) {
    server.act(uid, "CollectFreeSoldierAction");
    tap("btnTaskClick");
    picture("main task");
    const long long coin = owned("coin"), gold = owned("gold");
    EXPECT_EQ(text("labelReward") + text("labelRewardGold"), "+5000+10");
    tap("领取奖励");
    EXPECT_EQ(owned("coin") - coin, 5000);
    EXPECT_EQ(owned("gold") - gold, 10);
    EXPECT_EQ(text("labelTarget"), "征收赋税");
    // The server itself refuses a prize too early, whatever the client's button allows.
    EXPECT_EQ(server.act(uid, "MainTaskPrizeAction")["message"], "任务还没有完成");

    tap("前往");
    tap(Target("征收").in("contentContainer"));
    closeWindow();
    ASSERT_TRUE(window<XUITaskFast>());
    tap("领取奖励");
    EXPECT_EQ(text("labelTarget") + text("buttonReceive"), "征召义兵领取奖励") << "what he has done today counts";
}

TEST_F(TasksTest, TheChainEndsAndItsButtonGoes) {
    set("user.mainTaskId", "MainTask-7");
    set("user.canDrawMainTaskPrize", false);
    server.act(uid, "BuildingLevelUpAction", object({{"pBuildingUid", "building-1"}}));
    catchUp();
    tap("btnTaskClick");
    tap("领取奖励");
    EXPECT_FALSE(window());
    EXPECT_FALSE(sees("btnMainTask"));
    // Even when it is opened directly, the window does not stay once the chain has ended.
    open(XUITaskFast::create());
    EXPECT_FALSE(window());
}

}  // namespace
