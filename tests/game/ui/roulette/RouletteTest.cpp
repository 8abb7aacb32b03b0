/*
 * Plays the boxes and the two wheels of the roulette window against the practice server, with
 * throws fixed so that every stop is known. A draw first spins the pointer to the stop the page
 * already holds and sends its request when the spin is over; the answer brings the next stop, the
 * counts and the prices. The tests therefore set the player and the rules before the window opens,
 * and change them afterwards only to see how the page copes with stale state. Frames have to be
 * stepped for a spin to end, while countdowns follow the clock.
 */
#include "game/request/XActionDefault.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/ui/roulette/BuyNewBox.h"
#include "game/ui/roulette/RoulettePage.h"
#include "game/ui/roulette/ZolNewBox.h"
#include "game/ui/roulette/ZolNewLuoPanAndBox.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *acting = "LuoPanBoxAction", *drawButton = "buttonComfirmClicked";
// The values serve both as the tab to open and as the child tags of the tab buttons, so their
// order matters.
enum Tab { Boxes, LongWheel, ShortWheel };

// Opens the window in a chosen state and waits for spins; the tests themselves tap, answer the
// dialogs and compare.
struct RouletteTest : CityTest {
    // With these members in place of the server's.
    void enter(Tab tab, const Json::Value& changes = {}) {
        // The state is fetched first, then altered and put into the shared manager, all before the
        // window is created, so that the page starts from the altered copy.
        RefPtr<XActionDefault> action = XActionDefault::create("InitOpenRouletteAction");
        action->send();
        settle();
        Json::Value state;
        action->getData()->getPropertyAsObj("RouletteAndBox")->getJsonObj(state);
        // Whole top-level members are replaced; those not named keep the server's values.
        for (const std::string& key : changes.getMemberNames()) state[key] = changes[key];
        BoxAndRouletteManager::sharedBoxAndRouletteManager()->inputString(practice::toJsonText(state));
        auto* opened = ZolNewLuoPanAndBox::create();
        opened->setCurTag(tab);
        open(opened);
    }
    void awaitDraw() {
        step(80);  // the pointer counts frames
        settle();
    }
    void draw() {
        tap(drawButton);
        awaitDraw();
    }
    float pointer() const { return find<RoulettePage>()->getLuopanzhizhen()->getRotation(); }
    Node* boxPart(int tag) const { return find<SellBox>()->getXuiNode()->getChildByTag(tag); }
};

TEST_F(RouletteTest, PointerStopsOnThePrizeThatIsGivenFreeWonAndPaid) {
    set("user.stopNumRoulette", 1);
    set("user.rouletteTimes", 1);
    set("user.gold", 25);
    enter(LongWheel);
    EXPECT_EQ(text("labelCDTime"), "免费次数剩余2次");
    const int coin = profile()->getCoin();
    // A throw decides the stop after the coming one. The draws here land on 1, which was set
    // above, then on 5, 10 and 2.
    server.fixThrows({5, 10, 2});
    tapHastily(drawButton);
    step(5);
    // The second tap falls into the running spin and must not start another draw, as the count of
    // requests at the end shows.
    tapBlindly(drawButton);
    awaitDraw();
    picture("roulette");
    EXPECT_FLOAT_EQ(pointer(), 15);
    EXPECT_EQ(risen(), "获得银币×5000");
    EXPECT_EQ(profile()->getCoin(), coin + 5000);

    draw();
    EXPECT_EQ(risen(), "获得再来一次");
    tap("宝箱");
    // Changing tabs builds the page again, and the draw he has won must outlive that: the next one
    // is sent with oneAgain and costs nothing.
    tap("轮盘");
    EXPECT_EQ(text("labelCDTime"), "免费次数剩余0次");
    draw();
    EXPECT_EQ(sent(acting).back()["oneAgain"], 1);
    EXPECT_NEAR(pointer(), 349, 11);

    tap(drawButton);
    EXPECT_EQ(answer(false), "是否花费20元宝,抽取一次");
    tap(drawButton);
    answer(true);
    awaitDraw();
    // Stops are 36 degrees apart on a wheel of ten, so stop 2 lies 72 degrees beyond stop 10: from
    // about 349 round to 61.
    EXPECT_NEAR(pointer(), 61, 11);
    EXPECT_EQ(profile()->getGold(), 5);
    tap(drawButton);
    EXPECT_EQ(told(), "元宝少于20,不能抽取！");
    // Two free draws, the won one and the paid one. The declined question and the draw he could
    // not afford sent nothing.
    EXPECT_EQ(sent(acting).size(), 4u);
}

TEST_F(RouletteTest, HePaysThePricesThatHeWasShown) {
    set("user.stopNumRoulette", 1);
    set("user.rouletteTimes", 2);
    set("user.gold", 100);
    enter(LongWheel);
    const auto change = [&](const std::string& rule, const Json::Value& value) {
        server.set("definitions.rouletteDefinition." + rule, value);
    };
    // The page was opened with a free draw left, so this draw stays free although the rule has
    // changed meanwhile.
    change("freeExtractTimes", 0);
    server.fixThrows({1});
    draw();
    EXPECT_EQ(profile()->getGold(), 100);
    // He is asked for 20 and pays 20, leaving 80. The new price reaches the page with the answer
    // to that draw, so only the next question says 70.
    change("payRouletteGold", 70);
    server.fixThrows({1});
    tap(drawButton);
    EXPECT_EQ(answer(true), "是否花费20元宝,抽取一次");
    awaitDraw();
    EXPECT_EQ(profile()->getGold(), 80);
    tap(drawButton);
    EXPECT_EQ(answer(false), "是否花费70元宝,抽取一次");

    tap("宝箱");
    tap(boxPart(901));
    // The dialog is already open at 2000, and that is what he pays; the new price shows when it is
    // opened again.
    change("boxMoney", "3000_0");
    const int coin = profile()->getCoin();
    tap("btnBuyClick");
    EXPECT_EQ(profile()->getCoin(), coin - 2000);
    tap(boxPart(901));
    EXPECT_EQ(text("buyCoinNumLabel"), "3000");
}

TEST_F(RouletteTest, RefusedAbandonedAndLateDrawsLeaveTheWheelUsable) {
    enter(LongWheel);
    // Moves the server's stop on by one, with 10 going round to 1, so it always differs from the
    // one the page holds. Both draws are refused until the window is opened anew.
    edit([](practice::Player& player) { player["stopNumRoulette"] = player.number("stopNumRoulette") % 10 + 1; });
    draw();
    EXPECT_EQ(told(), "轮盘已经变化，请重新打开");
    draw();
    EXPECT_EQ(told(), "轮盘已经变化，请重新打开");
    closeWindow();
    enter(LongWheel);
    draw();
    EXPECT_EQ(profile()->getRouletteTimes(), 1);
    tapHastily(drawButton);
    step(5);
    // Leaving the page in mid-spin gives the draw up before its request goes out: the three
    // requests are the two refused ones and the one that counted.
    tap("宝箱");
    awaitDraw();
    EXPECT_EQ(sent(acting).size(), 3u);

    tap("轮盘");
    // Here the spin does end and the request is sent, but the answer comes after the window has
    // gone. The draw must still be counted in the profile.
    hold(acting);
    draw();
    window<ZolNewLuoPanAndBox>()->hideByDefaultAnim();
    pass(1);
    release(acting);
    settle();
    EXPECT_EQ(profile()->getRouletteTimes(), 2);
}

TEST_F(RouletteTest, AFreeDrawThatAnErrorHasHiddenIsNotFollowedByAPaidOne) {
    for (const char* rule : {"freeExtractTimes", "shortFreeExtractTimes"})
        set(std::string("definitions.rouletteDefinition.") + rule, 0);
    for (const Tab tab : {LongWheel, ShortWheel}) {
        set(tab == LongWheel ? "user.stopNumRoulette" : "user.stopNumShortRoulette", 1);
        enter(tab);
        hideNext(acting);
        // With another stop the following draw could be refused because the wheel has changed, and
        // the question about the price would not be tested.
        server.fixThrows({1});  // the next one stops there too
        draw();
        draw();
        EXPECT_THAT(answer(false), HasSubstr("是否花费"));
        closeWindow();
    }
}

TEST_F(RouletteTest, ACoolDownThatErrorsHaveHiddenIsToldBeforeTheNextDraw) {
    set("user.stopNumShortRoulette", 1);
    set("user.shortRouletteTimes", 2);
    enter(ShortWheel);
    hideNext(acting);
    // The state cannot be fetched from the action that enter uses either, so neither answer tells
    // the page of the cool-down.
    server.setFault("InitOpenRouletteAction", {.kind = PracticeServer::Fault::Kind::HttpStatus, .code = 502});
    server.fixThrows({1});  // the next one stops there too
    draw();
    tap("宝箱");
    tap("短时轮盘");
    for (int i = 0; i < 2; ++i) tap(drawButton);
    EXPECT_THAT(answer(false), HasSubstr("是否花费"));
}

TEST_F(RouletteTest, AWonDrawIsGivenUpWhenItIsRefusedTwice) {
    set("user.stopNumRoulette", 5);
    enter(LongWheel);
    draw();
    ASSERT_EQ(risen(), "获得再来一次");
    set("hidden.rouletteTimesWon", false);
    // The server no longer knows of the won draw, but the page goes on claiming it after the first
    // refusal. After the second it gives the claim up, and the third draw is an ordinary one.
    for (int i = 0; i < 2; ++i) {
        draw();
        EXPECT_EQ(told(), "没有再来一次的机会");
    }
    draw();
    EXPECT_EQ(told(), "");
    EXPECT_THAT(risen(), HasSubstr("获得"));
}

TEST_F(RouletteTest, AfterRefusalsTheShortWheelAsksForTheCoolDownThatIsLeft) {
    set("user.stopNumShortRoulette", 8);
    set("user.shortRouletteTimes", 2);
    enter(ShortWheel);
    server.fixThrows({1, 1});
    draw();
    ASSERT_EQ(risen(), "获得再来一次");
    // The won draw is used up on the server while its answer is lost, so the page claims it again
    // and is refused twice.
    hideNext(acting);
    draw();
    for (int i = 0; i < 2; ++i) {
        draw();
        EXPECT_EQ(told(), "没有再来一次的机会");
    }
    tap(drawButton);
    EXPECT_EQ(answer(false), "是否花费20元宝,消除冷却时间,并抽取一次！");
    // The price is 2 for each started minute that is left: 20 for ten minutes, and 10 after five
    // have passed.
    moveClock(5 * 60);
    tap(drawButton);
    EXPECT_EQ(answer(false), "是否花费10元宝,消除冷却时间,并抽取一次！");
}

TEST_F(RouletteTest, StopOutsideTheWheelStartsNoSpinAndAnEndedActivityNone) {
    // Stop 11 is past the last of ten, so the pointer stays at 0. The ten seconds let the whole
    // activity run out during the test.
    enter(LongWheel, practice::object({{"chanceRouletteNum", 11}, {"longAlltimeR", "10"}}));
    draw();
    EXPECT_EQ(pointer(), 0);
    waitFor("活动总倒计时:00:00");
    pass(1.1f);
    EXPECT_EQ(text("labelAllCDTime"), "活动已经关闭");
    tap(drawButton);
    EXPECT_EQ(told(), "活动已经结束");
}

TEST_F(RouletteTest, ShortWheelOpensByTheClockAndSellsItsCoolDown) {
    set("user.stopNumShortRoulette", 1);
    set("user.shortRouletteTimes", 1);
    // After 100 minutes the wheel is still closed for just under 20, hence the 19 in the label;
    // the later jump of 20 minutes opens it.
    moveClock(100 * 60);
    enter(ShortWheel);
    pass(1.1f);
    picture("short roulette");
    EXPECT_THAT(text("labelShortCDTime"), HasSubstr("距离活动开启倒计时:19:"));
    tap(drawButton);
    EXPECT_EQ(told(), "短时活动间断开启，现在是关闭状态");
    moveClock(20 * 60);
    pass(2);
    server.fixThrows({2, 3, 1});
    const int gold = profile()->getGold();
    draw();
    EXPECT_EQ(sent(acting).at(0)["longOrShort"], false);

    // With 1:50 of the ten minutes left, two started minutes cost 4. The refused attempt takes no
    // gold, and the price raised behind the open question does not change what he pays.
    moveClock(8 * 60 + 10);
    tap("宝箱");
    tap("短时轮盘");
    refuseNext(acting);
    tap(drawButton);
    answer(true);
    awaitDraw();
    tap(drawButton);
    server.set("definitions.rouletteDefinition.shortPayRouletteGold", 3);
    EXPECT_EQ(answer(true), "是否花费4元宝,消除冷却时间,并抽取一次！");
    awaitDraw();
    EXPECT_EQ(profile()->getGold(), gold - 4);
    moveClock(10 * 60);
    pass(2);
    EXPECT_EQ(text("labelCDTime"), "00:00");
    picture("short roulette ready");
    draw();
    // The free draw, the refused one, the paid one and the free one after the cool-down.
    EXPECT_EQ(sent(acting).size(), 4u);
    EXPECT_EQ(profile()->getGold(), gold - 4);
}

TEST_F(RouletteTest, TabsOfWhatIsClosedLeaveNoGap) {
    enter(Boxes);
    const float first = screen::middleOf(node("宝箱")).x;
    closeWindow();
    set("definitions.rouletteDefinition.openExchangeBox", false);
    set("definitions.rouletteDefinition.openRoulette", false);
    enter(ShortWheel);
    // The only tab left moves to where the first one stood.
    EXPECT_NEAR(screen::middleOf(node("短时轮盘")).x, first, 1);
    for (int tag : {Boxes, LongWheel}) EXPECT_FALSE(window()->getXuiNode()->getChildByTag(tag)->isVisible());
}

TEST_F(RouletteTest, BoxesAreBoughtOnTheSliderAndOpenedToTheLast) {
    set("user.coin", 35000);
    set("user.gold", 500);
    enter(Boxes);
    picture("boxes");
    tap("buttonClickedZi");
    picture("no boxes");
    tap("clickBuyBox");
    tap("btnMaxClick");
    // A box costs 10000 coins and 60 gold, so 35000 coins allow three; the 500 gold would be
    // enough for more.
    EXPECT_EQ(text("buyNumLabel"), "3");
    const Vec2 buy = screen::middleOf(node("btnBuyClick"));
    // One finger holds the buy button while the slider moves to 2. Lifting it buys nothing, since
    // the single purchase below leaves 35000 - 20000 = 15000 coins.
    press(buy, 1);
    slideTo(2);
    lift(buy, 1);
    settle();
    picture("buying boxes");
    EXPECT_EQ(text("buyCoinNumLabel"), "20000");
    EXPECT_EQ(text("buyGoldNumLabel"), "120");
    tap("btnBuyClick");
    EXPECT_EQ(risen(), "购买成功");
    EXPECT_EQ(text("labelZi"), "2个");
    EXPECT_EQ(profile()->getCoin(), 15000);

    server.fixThrows({0, 0});
    // While the answer is held, the closed box is hidden and another node stands in its exact
    // place.
    hold(acting);
    tap(boxPart(503));
    EXPECT_FALSE(boxPart(503)->isVisible());
    EXPECT_EQ(boxPart(600)->getPosition(), boxPart(503)->getPosition());
    release(acting);
    settle();
    EXPECT_EQ(risen(), "获得元宝×100");
    tap(boxPart(503));
    // 500 less 120 for the boxes, plus 100 from each of the two.
    EXPECT_EQ(profile()->getGold(), 580);
    EXPECT_FALSE(sees("btnOpenBox"));
    EXPECT_FALSE(boxPart(600)->isVisible());
    EXPECT_TRUE(sees("clickBuyBox"));
}

TEST_F(RouletteTest, BoxesAreNotSoldWithoutMoneyPriceOrLeave) {
    set("user.coin", 100);
    // An underscore parts coins from gold and an @ the kinds of boxes. The second kind lacks its
    // gold part and later ones have no price, so neither opens the dialog.
    enter(Boxes, practice::object({{"boxMoney", "2000_0@5000"}}));
    for (int tag : {902, 907}) tap(boxPart(tag));
    EXPECT_FALSE(window<BuyNewBox>());
    tap(boxPart(901));
    tap("btnMaxClick");
    tap("btnBuyClick");
    EXPECT_EQ(told(), "元宝不足，购买失败");
    EXPECT_THAT(sent(acting), IsEmpty());
    tap("buttonBackClicked");
    closeWindow();

    set("definitions.rouletteDefinition.openBox", false);
    enter(Boxes);
    tap("buttonClickedLan");
    refuseNext(acting);
    tap(boxPart(202));
    picture("open box");
    // A refused opening must bring the closed box back, so that he can try again.
    EXPECT_TRUE(boxPart(202)->isVisible());
    EXPECT_FALSE(boxPart(300)->isVisible());
    tap("buttonClickedCheng");
    EXPECT_FALSE(sees("btnHDBuy") || sees("clickBuyBox"));
}

TEST_F(RouletteTest, AnAnswerWithoutTheStateLeavesItAndThePageMayGoUnderItsDialog) {
    enter(Boxes);
    const std::string state = BoxAndRouletteManager::sharedBoxAndRouletteManager()->getStringData();
    // The answer is an empty object, so there is no new state in it, and the one held by the
    // manager must stay as it was.
    server.setAnswer(acting, [](const Json::Value&) { return practice::object(); });
    tap(boxPart(1));
    tap(boxPart(901));
    // The page goes first and the dialog above it stays, so buying has to work without the page
    // that opened it.
    window<ZolNewLuoPanAndBox>()->hideByDefaultAnim();
    pass(1);
    tap("btnBuyClick");
    EXPECT_FALSE(window<BuyNewBox>());
    EXPECT_EQ(BoxAndRouletteManager::sharedBoxAndRouletteManager()->getStringData(), state);
}

TEST_F(RouletteTest, PlainPanelSellsBoxesWithoutAnOwner) {
    enter(Boxes);
    XLNode* place = window<ZolNewLuoPanAndBox>()->getContentContainer();
    // The panel is put in place of the window's own content and is told of no owner, yet it must
    // sell a box and count it: two before, three after.
    place->removeAllChildren();
    place->addChild(ZolNewBox::create());
    EXPECT_EQ(text("labelLu"), "2个");
    tap("buttonClickedLu");
    tap("btnBuyClick");
    EXPECT_EQ(profile()->getBoxLv(), 3);
    EXPECT_FALSE(window<BuyNewBox>());
}

}  // namespace
