/*
 * Checks the short menu of queues, the window behind it and the server that sells further building
 * queues. The tests write end times and locks straight into the player's record and give the
 * client a second to take them in. Then they read menu rows as text or press cells of the window
 * by tag. Gold, idle marks and sent requests show whether a queue was cleared, bought or waited
 * out.
 */
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/queue/XMenuQueue.h"
#include "game/ui/queue/XUIQueueController.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

using practice::list;
constexpr const char* buying = "BuyBuildingQueuesAction";

struct QueuesTest : CityTest {
    // Title, text and colour of a row of the menu; of a time only the minutes.
    std::string menuRow(int row) const {
        const auto* menu = find<XMenuQueue>();
        const auto *title = menu->getLabelsTitle()->at<XLLabelTTF>(row), *time = menu->getLabelsCDTime()->at<XLLabelTTF>(row);
        // Cutting at the last colon turns "20:29" into "20". Text without a colon stays whole,
        // since rfind then gives npos and substr takes everything.
        return title->getString() + " " + time->getString().substr(0, time->getString().rfind(':')) +
               (time->getColor().r ? " red" : " green");
    }
    // Each queue gets this many minutes and a half, and locks above 30.
    void occupy(const std::string& kind, std::vector<int> minutes) {
        edit([=](practice::Player& player) {
            player[kind] = player[kind + "Locked"] = list();
            for (int each : minutes) {
                player[kind].append(each ? practice::now() + each * practice::minute + 30 * practice::second : 0);
                player[kind + "Locked"].append(each > 30);
            }
        });
        pass(1);
    }
    XUIQueueController* queues() const { return window<XUIQueueController>(); }
    // Tags join a kind in the hundreds with a place counted from 0: 1 clears the queue at place 1,
    // 104 and 204 both offer to sell place 4, and 301 is the title "队列2".
    XLMenuItem* button(int tag) const { return queues()->getXuiNode()->tgetXLMenuItem(tag, true); }
    bool isIdle(int place) const { return queues()->getXuiNode()->getChildByTag(400 + place)->isVisible(); }
    XLMenuItem* topButton(int index) const { return queues()->getButtonsTopGraph()->at<XLMenuItem>(index); }
};

TEST_F(QueuesTest, MenuShowsTheQueuesThatAreReadySoonest) {
    set("user.taxesdTimes", 3);
    set("user.taxesdMaxTimes", 5);
    occupy("buildingFreeQueues", {40, 20});
    picture("queue menu");
    EXPECT_EQ(menuRow(0), "战斗冷却 可战斗 green");
    EXPECT_EQ(menuRow(1), "银币征收 3/5 green");
    EXPECT_EQ(menuRow(2), "建筑队列 20 green");
    EXPECT_EQ(menuRow(3), "建筑队列 40 red") << "those that he does not own come last";
    EXPECT_GT(screen::middleOf(find<XMenuQueue>()->getLabelsTitle()->at<Node>(0)).y,
              screen::middleOf(find<XMenuQueue>()->getLabelsTitle()->at<Node>(1)).y);

    // An idle queue goes before the busy ones, so the one with 40 minutes drops out of the fourth
    // row.
    occupy("buildingPayedQueues", {0});
    edit([](practice::Player& player) { useCoolDown(player, practice::CoolDown::Taxes, 90 * practice::second); });
    pass(1);
    EXPECT_EQ(menuRow(1), "银币征收 01 red");
    EXPECT_EQ(menuRow(2), "建筑队列 可建设 green");
    EXPECT_EQ(menuRow(3), "建筑队列 20 green");
}

TEST_F(QueuesTest, OneIsClearedOneBoughtAndOneWaitedOut) {
    occupy("buildingFreeQueues", {35, 50});
    tap("buttonQueueClicked");
    picture("queue window");
    EXPECT_TRUE(isIdle(5)) << "the VIP's";
    // None of these three may open a question or replace the window.
    for (int tag : {5, 106, 112}) tap(button(tag));
    EXPECT_TRUE(window() == queues() && question().empty());

    tap(button(1));
    // About 50 and a half minutes are left and the price is 51, so a begun minute counts in full.
    EXPECT_EQ(text("labelGold"), "51");
    tap("buttonConfirmClicked");
    pass(1);
    EXPECT_TRUE(isIdle(1) && !isIdle(0));

    const int gold = profile()->getGold();
    tap(button(204));
    EXPECT_THAT(answer(false), HasSubstr("需要\n50元宝"));
    tap(button(104));
    answer(true);
    pass(1);
    EXPECT_EQ(profile()->getGold(), gold - 50);
    // The purchase was made at place 4, yet place 2 is the one that opens; place 4 stays for sale.
    EXPECT_TRUE(isIdle(2) && !button(102)->isVisible() && !button(202)->isVisible());
    EXPECT_TRUE(!isIdle(4) && button(104)->isVisible());

    set("user.gold", 99);
    tap(button(203));
    EXPECT_THAT(answer(true), HasSubstr("100元宝"));
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    EXPECT_EQ(sent(buying).size(), 1u);

    // The queue at place 0 began with 35 and a half minutes, so 36 are enough to end it.
    moveClock(36 * 60);
    waitUntil([&] { return isIdle(0); }, 5);
    tap(Vec2(4, 4));
    EXPECT_FALSE(window());
}

TEST_F(QueuesTest, CellsTellTheirKindHoweverManyAreForSale) {
    set("definitions.buildingDefinition.buildingPayedQueuesMax", 4);
    tap("buttonQueueClicked");
    // With four for sale, places 0 and 1 are free, 2 to 5 are sold and the VIP's begin at 6.
    EXPECT_EQ(text(tagged(301)), "队列2");
    EXPECT_EQ(text(tagged(306)), "VIP队列1");
    EXPECT_EQ(text(button(207)), "VIP");
    tap(button(205));
    EXPECT_THAT(answer(false), HasSubstr("50元宝"));
}

TEST_F(QueuesTest, ServerSellsNoMoreThanItsMaximum) {
    occupy("buildingPayedQueues", {0, 0});
    const int gold = profile()->getGold();
    EXPECT_NE(server.act(uid, buying)["code"], 500);
    EXPECT_EQ(server.act(uid, buying)["code"], 500);
    // The third queue costs 150 after 50 and 100, and the refused request has taken nothing.
    EXPECT_EQ(server.get("user.gold"), gold - 150);
}

TEST_F(QueuesTest, TopCellsLeadToTheActivityOrToItsCoolDown) {
    edit([](practice::Player& player) { useCoolDown(player, practice::CoolDown::Enhancing, practice::hour); });
    tap("buttonQueueClicked");
    EXPECT_TRUE(sees("可升级"));
    EXPECT_FALSE(sees("可强化"));
    tap(topButton(1));
    // While enhancing cools down, its cell opens the window of the cooling time instead of the
    // activity.
    EXPECT_THAT(text("labelDes"), HasSubstr("装备强化"));
    closeWindow();
    tap(topButton(3));
    EXPECT_EQ(answer(false), "进入副本地图？");

    tap(topButton(0));
    EXPECT_STREQ(window()->getClassName(), "XUIRemainsController");
    EXPECT_FALSE(queues());
}

TEST_F(QueuesTest, WithoutFreeQueuesNothingIsOffered) {
    profile()->setBuildingFreeQueuesLocked(nullptr);
    tap("buttonQueueClicked");
    tap(button(203));
    EXPECT_THAT(told(), HasSubstr("BuildingFreeQueuesLocked == NULL"));
    EXPECT_EQ(question(), "");
}

}  // namespace
