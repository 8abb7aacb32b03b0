/*
 * Tests the activities that pay out by chance or after a wait: the wheel, the gem draws, the hot
 * spring and the money tree. A wheel draw runs from the tap over a question, if it costs
 * something, to the server's answer, the spin, the prize dialog and a new listing once that is
 * closed. Many tests disturb this chain at one link, by a refused, hidden or held answer or by
 * moving the clock, and check that free draws and money are still counted rightly. Throws are
 * fixed before the draw so that its prizes are known.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/draw/DropDialogs.h"
#include "game/ui/shop/draw/XNodeShopActivityInlayLuckeyRightCtrl.h"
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
    XLNode* wheel() { return find<XNodeShopActivityLuckyRightCtrl>()->getXuiNode(); }
    // Labels carry the tags from 100 on. Five prizes fill slots 0 to 4, and a single one stands in
    // the middle, slot 2. Without a dialog a text is returned, so that the comparison fails
    // instead of a null pointer being followed.
    std::string prize(int slot) {
        auto* dialog = window<XUIDropCtrl>();
        return dialog ? dialog->getXuiNode()->tgetXLLabelTTF(100 + slot)->getString() : "<no dialog>";
    }
};

// A plain TEST, as the path is computed without a window. GoogleTest does not let TEST and TEST_F
// share a suite name, hence the separate one.
TEST(ShopDrawsSpin, TheLightRunsForwardAndRestsOnEachStop) {
    // With 3 sectors, two full rounds lead to the first stop, 0, which is written twice for the
    // rest. The same stop again takes a whole round, 1 2 0 0; then follow 1 2 2 and 0 1 1.
    EXPECT_THAT(XNodeShopActivityLuckyRightCtrl::spinPath(3, {0, 0, 2, 1}),
                ElementsAre(0, 1, 2, 0, 1, 2, 0, 0, 1, 2, 0, 0, 1, 2, 2, 0, 1, 1));
}

TEST_F(ShopDrawsTest, AFivefoldDrawRunsToItsDialog) {
    set("user.xuanBi", 100);
    const int crop = profile()->getCrop();
    enter("幸运抽奖");
    picture("draws wheel");
    tap("buttonMore");
    // Five prizes need six throws here, because "again" is no prize and is thrown once more.
    server.fixThrows({12, 5, 10, 7, 0, 8});  // the second is "again"
    EXPECT_EQ(answer(true), "是否花费90玄币,购买90战功？");
    EXPECT_FALSE(window<XUIDropCtrl>());
    awaitResult();
    picture("draws prizes");
    EXPECT_EQ(prize(0), "3万");
    EXPECT_EQ(prize(1), "自动征兵功能加7天");
    EXPECT_EQ(prize(4), "1500");
    EXPECT_EQ(profile()->getCrop(), crop + 30000);
    tap(Vec2(30, 240));  // only the button closes it, which brings the next panel
    tap("buttonOkClicked");

    // 90 of the 100 are spent, and the 10 left do not pay the 20 of a single draw. The refusal
    // must leave the free draw usable.
    tap("buttonOne");
    answer(true);
    EXPECT_EQ(told(), "玄币不足");
    EXPECT_TRUE(canTap("buttonFree"));
}

TEST_F(ShopDrawsTest, APriceThatChangesUnderTheQuestionIsAskedAbout) {
    set("user.xuanBi", 100);
    enter("幸运抽奖");
    tap("buttonOne");
    set("definitions.shopDefinition.oneLuckeyDrawXuanbi", 50);
    // The yes was given to 20, so nothing is drawn at 50. A second question names the new price,
    // and declining it leaves the 100 untouched.
    EXPECT_EQ(answer(true), "是否花费20玄币,购买20战功？");
    EXPECT_EQ(answer(false), "是否花费50玄币,购买50战功？");
    EXPECT_EQ(profile()->getXuanBi(), 100);
}

TEST_F(ShopDrawsTest, ADrawHidesItsButtonsUntilTheNextPanel) {
    enter("幸运抽奖");
    server.fixThrows({1});
    tap("buttonFree");
    awaitResult();
    // Closing the dialog asks for a new listing. With that refused the buttons stay hidden, until
    // choosing the activity again fetches one.
    refuseNext("ShopActivityAction");
    tap("buttonOkClicked");
    picture("draws refused");
    EXPECT_EQ(text("labelTimes"), "1次");
    EXPECT_FALSE(sees("buttonFree") || sees("buttonMore"));
    choose("幸运抽奖");
    EXPECT_TRUE(canTap("buttonFree") && canTap("buttonMore"));

    server.fixThrows({9});
    tap("buttonFree");
    closeWindow();
    pass(5);
    EXPECT_FALSE(window()) << "its result goes with the page";
}

TEST_F(ShopDrawsTest, AFreeGemDrawIsOnlyUsedUpByTheServer) {
    const int gold = profile()->getGold();
    enter("宝石抽奖");
    // A refused draw was not made and stays free. The next one is made and just the listing after
    // it fails, which must not make it look free again.
    refuseNext("ShopInlayLuckeyAction");
    tap("buttonGoldOneClicked");
    EXPECT_EQ(text("labelTime2"), "免费1次");
    refuseNext("ShopActivityAction");
    tap("buttonGoldOneClicked");
    awaitResult();
    tap(Vec2(30, 240));
    tap("buttonGoldOneClicked");
    EXPECT_EQ(answer(false), "是否花费50元宝买一次宝石？");
    EXPECT_EQ(profile()->getGold(), gold);
}

TEST_F(ShopDrawsTest, AFreeGemDrawThatAnErrorHasHiddenIsNotFollowedByAPaidOne) {
    const int gold = profile()->getGold();
    enter("宝石抽奖");
    // The draw is made on the server though its answer is lost. Going to another activity and back
    // fetches the true state, so the next tap asks for 50 instead of drawing.
    hideNext("ShopInlayLuckeyAction");
    tap("buttonGoldOneClicked");
    for (const char* activity : {"摇钱树", "宝石抽奖"}) choose(activity);
    tap("buttonGoldOneClicked");
    EXPECT_EQ(answer(false), "是否花费50元宝买一次宝石？");
    EXPECT_EQ(profile()->getGold(), gold);
}

TEST_F(ShopDrawsTest, AFreeDrawFallsDueBehindAnotherActivity) {
    set("hidden.freeDrawsFullAt", server.now() + 16 * 3600'000);
    // The field set above is in milliseconds, while moveClock() takes seconds. At most two free
    // draws gather, 8 hours each: full in 16 hours means none now and the next in 8. An hour later
    // 06:59 and some seconds are left, and seven hours after that the count is 1.
    enter("幸运抽奖");
    EXPECT_EQ(text("labelTimes"), "0次");
    choose("摇钱树");
    moveClock(3600);
    choose("幸运抽奖");
    pass(1.1f);
    EXPECT_THAT(text("labelTime"), testing::StartsWith("06:5"));
    choose("摇钱树");
    moveClock(7 * 3600);
    choose("幸运抽奖");
    EXPECT_EQ(text("labelTimes"), "1次");
}

TEST_F(ShopDrawsTest, AFreeDrawThatFallsDueMeanwhileDoesNotCutThePaidOneShort) {
    set("hidden.freeDrawsFullAt", server.now() + 60'000);
    enter("幸运抽奖");
    // The order matters: the draw's answer is held until the free draw is due and then let go
    // first, so that the listing arrives while the wheel turns. It must not end the spin.
    hold("ShopLuckeyAction");
    server.fixThrows({1});
    tap("buttonOne");
    answer(true);
    hold("ShopActivityAction");
    moveClock(60);
    pass(2);
    release("ShopLuckeyAction");
    pass(0.5f);
    release("ShopActivityAction");
    awaitResult();
    EXPECT_EQ(prize(2), "2万");
}

TEST_F(ShopDrawsTest, TheNextFreeDrawComesOnlyWhenHeHasAnsweredTheQuestion) {
    set("user.xuanBi", 100);
    set("hidden.freeDrawsFullAt", server.now() + 60'000);
    enter("幸运抽奖");
    tap("buttonMore");
    moveClock(60);
    pass(3);
    // The second free draw is due by now, but the page waits with it while the question is open;
    // the count moves to 2 after the no. In the second half the yes goes first and starts the
    // spin.
    EXPECT_EQ(text("labelTimes"), "1次");
    EXPECT_EQ(answer(false), "是否花费90玄币,购买90战功？");
    waitFor("2次");

    set("hidden.freeDrawsFullAt", server.now() + 60'000);
    choose("摇钱树");
    choose("幸运抽奖");
    tap("buttonMore");
    moveClock(60);
    pass(3);
    answer(true);
    pass(1);
    EXPECT_EQ(profile()->getXuanBi(), 10);
    EXPECT_FALSE(sees("buttonMore")) << "the wheel spins";
}

TEST_F(ShopDrawsTest, FreeDrawsAreCountedAnewAfterALostAnswerAndAnAbandonedSpin) {
    // While the mall's tab keeps its red dot, a tap on it brings nothing new.
    server.setLens([](Json::Value& answer) {
        for (Json::Value& each : answer["data"]) {
            if (each["data"].isMember("商城活动信息")) each["data"]["活动是否显示红点"] = true;
        }
    });
    const auto comeBack = [&] {
        for (const char* activity : {"摇钱树", "幸运抽奖"}) choose(activity);
    };
    enter("幸运抽奖");
    hideNext("ShopLuckeyAction");
    tap("buttonOne");
    answer(true);
    server.fixThrows({9});
    tap("buttonFree");
    choose("幸运抽奖");
    tap(Target("活动").in("buttonContainer"));
    EXPECT_TRUE(sees("labelTimes") && !sees("buttonFree")) << "the spin goes on";
    comeBack();
    // Two free draws were there at first. The paid draw with the lost answer takes none of them,
    // the abandoned spin takes one, and the lost free draw below takes the last.
    EXPECT_EQ(text("labelTimes"), "1次");

    hideNext("ShopLuckeyAction");
    tap("buttonFree");
    comeBack();
    EXPECT_EQ(text("labelTimes"), "0次");
}

TEST_F(ShopDrawsTest, TheCountdownOutlastsARefusalAndBringsTheFreeDraw) {
    set("hidden.freeDrawsFullAt", server.now() + 8 * 3600'000 + 60'000);
    // Full in 8 hours and 60 seconds means that the next free draw is a minute away. After 50
    // seconds about ten remain, which must run down on the page although a draw was refused.
    enter("幸运抽奖");
    EXPECT_EQ(text("labelTimes"), "0次");
    EXPECT_FALSE(isEnabled("buttonFree"));
    refuseNext("ShopLuckeyAction");
    tap("buttonOne");
    answer(true);
    moveClock(50);
    waitFor("00:00:00");
    waitFor("1次");
}

TEST_F(ShopDrawsTest, AnAnswerThatCannotBeSpunOpensItsResultAtOnce) {
    // Stops count from 0, so 12 and -1 lie outside 12 sectors. 16 would fit into 17, so there the
    // number of sectors itself rules out a spin, as it does with 1. The rest have no stop, two
    // stops for one prize, or six stops.
    const struct {
        int sectors;
        const char *stops, *prizes;
    } cases[] = {{1, "0", "coin&7"},
                 {17, "16", "coin&7"},
                 {16, "", "coin&7"},
                 {12, "12", "coin&7"},
                 {12, "-1", "coin&7"},
                 {16, "1@2", "coin&7"},
                 {16, "1@1@1@1@1@1", "gold&1@gold&2@coin&7@Hero-999@Talent@gold&6"}};
    enter("幸运抽奖");
    for (const auto& each : cases) {
        server.setAnswer("ShopLuckeyAction", [=](const Json::Value&) {
            return practice::object({{"有几项奖品", each.sectors}, {"幸运抽奖结果", each.stops}, {"奖品", each.prizes}});
        });
        tap("buttonFree");
        // Slot 2 shows the 7 in each case: a single prize stands in the middle, and in the list of
        // six it is the third.
        ASSERT_EQ(prize(2), "7") << each.sectors << " " << each.stops;
        tap("buttonOkClicked");
    }
}

TEST_F(ShopDrawsTest, AHerosSectorShowsTheFirstPrizeThatThePlayerCanWin) {
    server.setAnswer("ShopActivityAction", [](const Json::Value&) {
        Json::Value data;
        data["商城活动类型"]["今天的活动名字"].append(practice::object({{"name", "luckeyDraw"}, {"Cname", "幸运抽奖"}}));
        // He owns 1, and 15 is of another country; 30 is of none.
        for (const char* goods : {"Hero-1@Hero-15@Hero-999@Hero-12", "Hero-30@Hero-12", "Hero-15@Equip-305", "Hero-1", "again"})
            data["商城活动信息"]["luckeyDraw"]["luckeyDraw"].append(practice::object({{"goods", goods}}));
        return data;
    });
    enter("幸运抽奖");
    picture("draws heroes");
    const auto label = [&](int sector) { return wheel()->tgetXLLabelTTF(200 + sector); };
    // Hero-1, 15 and 999 are passed over, so Hero-12 names this sector. The next stops at Hero-30,
    // the third falls back on the equipment, and the fourth has nothing left to show.
    EXPECT_EQ(label(0)->getString(), "魏延");
    EXPECT_EQ(label(1)->getString(), "吕布");
    EXPECT_EQ(label(2)->getString(), goodsSpec("Equip-305")->getName());
    EXPECT_EQ(label(3)->getString(), "");
    EXPECT_NEAR(screen::middleOf(label(4)).x, screen::middleOf(wheel()->getChildByTag(4)).x, 1);
}

TEST_F(ShopDrawsTest, GemsForGoldAreFreeOnceADay) {
    const int gold = profile()->getGold();
    enter("宝石抽奖");
    EXPECT_EQ(text("labelTime2"), "免费1次");
    tap("buttonGoldOneClicked");
    awaitResult();
    tap(screen::middleOf(window<XUIDropCtrl>()->getXuiNode()->getChildByTag(2)));
    tap("buttonGoldOneClicked");
    EXPECT_EQ(answer(true), "是否花费50元宝买一次宝石？");
    tap("buttonOkClicked");
    tap("buttonGoldMoreClicked");
    EXPECT_EQ(answer(true), "是否花费220元宝买五次宝石？");
    tap("buttonOkClicked");
    // The first draw was free, so 50 + 220 = 270 are paid.
    EXPECT_EQ(profile()->getGold(), gold - 270);
    EXPECT_EQ(text("labelLeftTimes2"), "再买3次");
    moveClock(24 * 3600);
    waitFor("免费1次");

    // One that is overdue is free as well.
    find<XNodeShopActivityInlayLuckeyRightCtrl>()->refreshUI(
        XCAsObject::createWithJsonStr(R"({"下次免费元宝抽奖剩余时间": -5})"));
    tap("buttonGoldOneClicked");
    EXPECT_EQ(question(), "");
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
    // A second tap must neither reward again nor bring a message.
    tapBlindly("butttonBuy");
    settle();
    EXPECT_EQ(told(), "");

    passMidnight();
    choose("摇钱树");
    choose("泡温泉");
    tap("butttonBuy");
    pass(1);
    EXPECT_THAT(text("labelTime"), testing::StartsWith("09:5"));
    tap("规则");
    picture("draws spring rules");
}

TEST_F(ShopDrawsTest, ABathThatIsCollectedOnAnotherDayLeavesTheNewOnesOpen) {
    // The bath begins 60 seconds before midnight and ends 540 after it. Collecting it must not use
    // up the new day's bath, which is taken next; collecting that one disables the button.
    moveClock(server.secondsToMidnight() - 60);
    enter("泡温泉");
    tap("butttonBuy");
    moveClock(600);
    waitFor("请您及时领取奖励");
    tap("butttonBuy");
    EXPECT_THAT(risen(), HasSubstr("战功+2000"));
    tap("butttonBuy");
    EXPECT_EQ(text("label1"), "众将置身于温泉中，舒适惬意。");
    moveClock(600);
    waitFor("请您及时领取奖励");
    tap("butttonBuy");
    EXPECT_FALSE(isEnabled("butttonBuy"));
}

TEST_F(ShopDrawsTest, PricesThatAreNotRoundAndLongBathsAreToldInFull) {
    set("definitions.shopDefinition.hotSpringCoin", 25000);
    set("definitions.shopDefinition.hotSpringTime", 90);
    enter("泡温泉");
    // 25000 is written out, where a round 50000 reads 5万. The 90 set above are minutes, so the
    // time left has an hour in it.
    EXPECT_EQ(text("labelMoney"), "消耗25000银币");
    tap("butttonBuy");
    EXPECT_THAT(text("labelTime"), HasSubstr("01:"));

    choose("宝石抽奖");
    find<XNodeShopActivityInlayLuckeyRightCtrl>()->refreshUI(
        XCAsObject::createWithJsonStr(R"({"买多次需要银币": 95000, "下次免费银币抽奖剩余时间": 9})"));
    tap("buttonCoinMoreClicked");
    EXPECT_EQ(answer(false), "是否花费95000银币买五次宝石？");
}

TEST_F(ShopDrawsTest, TheBallRollsAfterTheShakeAndStaysOnTheScreen) {
    enter("摇钱树");
    picture("draws tree");
    auto* layer = find<XUIShopActivityTreeInfoCtrl>();
    ASSERT_TRUE(layer);
    Node* ball = layer->getChildByTag(XUIShopActivityTreeInfoCtrl::ballTag);
    // A tilt before the shake must not move the ball, so the 59.81 below stems from the later
    // report.
    Accelerometer::get().report(1, 0, 0);
    tap("buttonShakeClicked");
    tap("buttonShakeClicked");
    Accelerometer::get().report(1, 0, 0);
    EXPECT_NEAR(ball->getPositionX(), 59.81, 0.01);
    // However strong the tilt, the ball stops at x = 780 of the screen. World coordinates are
    // compared, as its position is relative to the layer.
    Accelerometer::get().report(500, 0, 0);
    EXPECT_NEAR(layer->convertToWorldSpace(ball->getPosition()).x, screen::at({780, 0}).x, 0.01);
    choose("泡温泉");
    // The accelerometer is shared, so leaving the tree has to switch it off.
    EXPECT_FALSE(Accelerometer::get().isEnabled());
}

}  // namespace
