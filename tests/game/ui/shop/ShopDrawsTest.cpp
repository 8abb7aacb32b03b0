#include "game/model/user/XCUserProfile.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/draw/DropDialogs.h"
#include "game/ui/shop/draw/XNodeShopActivityLuckyRightCtrl.h"
#include "game/ui/shop/draw/XUIShopActivityTreeCtrl.h"
#include "tests/game/CityFixture.h"

namespace {

class ShopDrawsTest : public CityTest {
protected:
    void enter(const char* activity) {
        tap("buttonShopClicked");
        tap(Target("活动").in("buttonContainer"));
        choose(activity);
    }
    void choose(const char* activity) { tap(Target(activity).in("leftContainer")); }
    void awaitResult() {
        waitUntil([&] { return window<XUIDropCtrl>() != nullptr; });
        settle();
    }
    std::string prize(int slot) {
        auto* dialog = window<XUIDropCtrl>();
        return dialog ? dialog->getXuiNode()->tgetXLLabelTTF(100 + slot)->getString() : "<no dialog>";
    }
};

TEST(ShopDrawsSpin, TheLightRunsForwardAndRestsOnEachStop) {
    EXPECT_THAT(XNodeShopActivityLuckyRightCtrl::spinPath(3, {0, 0, 2, 1}),
                ElementsAre(0, 1, 2, 0, 1, 2, 0, 0, 1, 2, 0, 0, 1, 2, 2, 0, 1, 1));
}

TEST_F(ShopDrawsTest, AFivefoldDrawRunsToItsDialog) {
    set("user.xuanBi", 100);
    const int crop = profile()->getCrop();
    enter("幸运抽奖");
    picture("draws wheel");
    tap("buttonMore");
    server.fixThrows({12, 5, 10, 7, 0, 8});  // the second is "again"
    EXPECT_EQ(answer(true), "是否花费90玄币,购买90战功？");
    EXPECT_FALSE(window<XUIDropCtrl>());
    awaitResult();
    picture("draws prizes");
    EXPECT_EQ(prize(0), "3万");
    EXPECT_EQ(prize(1), "自动征兵功能加7天");
    EXPECT_EQ(prize(4), "1500");
    EXPECT_EQ(profile()->getCrop(), crop + 30000);
    tap("buttonOkClicked");

    tap("buttonOne");
    answer(true);
    EXPECT_EQ(told(), "玄币不足");
    EXPECT_TRUE(canTap("buttonFree"));
}

TEST_F(ShopDrawsTest, ADrawWhosePanelWasReplacedStillShowsItsPrize) {
    enter("幸运抽奖");
    hold("ShopLuckeyAction");
    server.fixThrows({1});
    tap("buttonFree");
    find<XNodeShopActivityCtrl>()->getRightContainer()->removeAllChildren();
    release("ShopLuckeyAction");
    awaitResult();
    EXPECT_EQ(prize(2), "2万");
    tap("buttonOkClicked");
    EXPECT_EQ(text("labelTimes"), "1次");
    tap("buttonFree");
    closeWindow();  // in mid-spin
    pass(8);
}

TEST_F(ShopDrawsTest, GemsAreFreeOnceAndThenAsked) {
    const int coin = profile()->getCoin();
    enter("宝石抽奖");
    picture("draws gems");
    tap("buttonCoinOneClicked");
    awaitResult();
    EXPECT_EQ(profile()->getCoin(), coin);
    tap(Vec2(30, 240));
    EXPECT_FALSE(window<XUIDropCtrl>());
    tap("buttonCoinOneClicked");
    EXPECT_EQ(answer(false), "是否花费2万银币买一次宝石？");
    tap("buttonCoinMoreClicked");
    answer(true);
    awaitResult();
    picture("draws five gems");
    EXPECT_NE(prize(4), "");
    EXPECT_EQ(profile()->getCoin(), coin - 90000);
    tap("buttonOkClicked");
    moveClock(600);
    pass(2);
    EXPECT_EQ(text("labelTime1"), "免费");
}

TEST_F(ShopDrawsTest, TheHotSpringIsWaitedOutAndRewardsOnce) {
    enter("泡温泉");
    picture("draws spring");
    tap("butttonBuy");
    EXPECT_EQ(text("label1"), "众将置身于温泉中，舒适惬意。");
    moveClock(600);
    waitFor("请您及时领取奖励");
    tap("butttonBuy");
    EXPECT_THAT(risen(), HasSubstr("战功+2000"));
    tapBlindly("butttonBuy");
    settle();
    EXPECT_EQ(told(), "");
}

TEST_F(ShopDrawsTest, TheBallRollsAfterTheShakeAndStaysOnTheScreen) {
    enter("摇钱树");
    picture("draws tree");
    auto* layer = find<XUIShopActivityTreeInfoCtrl>();
    ASSERT_TRUE(layer);
    Node* ball = layer->getChildByTag(XUIShopActivityTreeInfoCtrl::ballTag);
    Accelerometer::get().report(1, 0, 0);
    tap("buttonShakeClicked");
    tap("buttonShakeClicked");
    Accelerometer::get().report(1, 0, 0);
    EXPECT_NEAR(ball->getPositionX(), 59.81, 0.01);
    Accelerometer::get().report(500, 0, 0);
    EXPECT_NEAR(layer->convertToWorldSpace(ball->getPosition()).x, 780, 0.01);
    choose("泡温泉");
    EXPECT_FALSE(Accelerometer::get().isEnabled());
}

}  // namespace
