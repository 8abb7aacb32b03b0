/*
 * Plays the shop's activity pages by tapping and checks the questions, labels, balances and
 * requests that follow. The helpers open the shop, pick an activity on the left and buy goods by
 * position, so that a test reads as a series of taps. Page and server each hold their own state,
 * and many cases let the two drift apart: a value is set or the clock moved behind an open page,
 * and the next tap has to cope. Refused, hidden or held answers must be arranged before the tap
 * that asks for them.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/goods/RedDots.h"
#include "game/ui/shop/activity/ActivityCells.h"
#include "game/ui/shop/activity/GoodsPanels.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/activity/XUIPearlInlayCtrl.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "practice/gem/Gems.h"
#include "tests/game/CityFixture.h"

namespace {

// Action names by which requests are told apart: sent() lists those of one action, and
// refuseNext(), hideNext() and hold() act on the named one.
const std::string listing = "ShopActivityAction", buying = "ShopActivityBuyAction",
                  buyingLuckily = "ShopActivityLuckyShopBuyAction";

class ShopActivitiesTest : public CityTest {
protected:
    // Without an activity the page keeps the one it opens with, here the silver exchange. A test
    // that has the listing refused must enter this way, as there is nothing to choose yet.
    void enter(const char* activity = nullptr) {
        tap("buttonShopClicked");
        chooseTab("活动");
        if (activity) choose(activity);
    }
    void chooseTab(const char* tab) { tap(Target(tab).in("buttonContainer")); }
    void choose(const char* activity) { tap(Target(activity).in("leftContainer")); }
    void enterAnew(const char* activity) {
        closeWindow();
        enter(activity);
    }
    // Looks the cells up anew at each call, because a purchase or a change of activity may replace
    // them; do not keep the pointer across such a step.
    Node* goods(int index) { return findAll<XNodeGoodsCell>().at(index); }
    std::string buy(int index) {
        tap(goods(index));
        return answer(true);
    }
    // A bare number for silver ("5"), what is left of the total for pearls ("2/3"), and empty for
    // an activity without a count.
    std::string timesLeft() { return find<XNodeShopActivityItemRightCtrl>()->getLabelLeftTimes2()->getString(); }
    XLMenuItem* tradeButton() { return find<XNodeShopActivityItemRightTwoCtrl>()->getTradeButton(); }
    long dottedActivities() {
        return std::ranges::count_if(findAll<XNodeShopActivityLeftCell>(),
                                     [](Node* cell) { return cell->getChildByTag(redDotTag); });
    }
};

TEST_F(ShopActivitiesTest, SilverExchangesCountDownAndStayCounted) {
    const int coin = profile()->getCoin(), crop = profile()->getCrop();
    enter();
    EXPECT_EQ(question(), "");
    EXPECT_EQ(timesLeft(), "5");
    picture("activities silver");
    EXPECT_EQ(buy(0), "是否花费2万银币购买资源:1万粮草？");
    EXPECT_EQ(buy(2), "是否花费8000银币购买资源:1000战功？");
    EXPECT_EQ(profile()->getCoin(), coin - 28000);
    EXPECT_EQ(profile()->getCrop(), crop + 10000);
    EXPECT_EQ(timesLeft(), "3");

    choose("粮草换军令");
    EXPECT_EQ(timesLeft(), "");
    choose("银币兑换");
    EXPECT_EQ(timesLeft(), "3");
    set("hidden.coinBuysToday", 5);
    // The server now counts 5 purchases while the page still shows 3 left, so the question is
    // asked as usual and the refusal comes after the yes.
    EXPECT_EQ(buy(5), "是否花费50000银币购买资源:20元宝、2军令、2000粮草？");
    EXPECT_EQ(told(), "今日兑换次数已用完");
}

TEST_F(ShopActivitiesTest, APearlExchangeIsMadeOnceAndNoTapIsLostBehindIt) {
    set("user.pearl", 20);
    enter("珍珠兑换");
    EXPECT_EQ(buy(0), "是否花费2珍珠购买资源:10万银币？");
    EXPECT_EQ(timesLeft(), "2/3");
    picture("activities pearls");
    // The activity has 2 of 3 exchanges left, but these goods can be had once, so no question may
    // open.
    tapBlindly(goods(0));
    EXPECT_EQ(question(), "");
    choose("银币兑换");
    choose("珍珠兑换");
    EXPECT_EQ(buy(1), "是否花费3珍珠购买资源:100元宝？");
    EXPECT_EQ(profile()->getPearl(), 15);
}

TEST_F(ShopActivitiesTest, LimitedGoodsShowWhatAllHaveBought) {
    enter("全服限购");
    picture("activities limited");
    const auto limit = [&] { return as<XNodeShopActivityRestrictionsCell>(goods(0))->getLabelNum()->getString(); };
    const std::string before = limit();
    EXPECT_THAT(buy(0), HasSubstr("是否花费200元宝购买装备:"));
    const std::string after = limit();
    EXPECT_NE(after, before);
    choose("银币兑换");
    choose("全服限购");
    EXPECT_EQ(limit(), after);

    EXPECT_THAT(screen::text(goods(2)), HasSubstr("已售罄"));
    buy(2);
    EXPECT_EQ(told(), "该商品已售罄");
    EXPECT_THAT(screen::text(goods(5)), HasSubstr("未开启"));
    picture("activities limited end");
    EXPECT_FALSE(as<XNodeGoodsCell>(goods(5))->getButton()->isEnabled());
    passMidnight();
    enterAnew("全服限购");
    picture("activities limited open");
    const int gold = profile()->getGold();
    EXPECT_THAT(buy(5), HasSubstr("是否花费300元宝购买宝石:6级绿宝石"));
    EXPECT_EQ(profile()->getGold(), gold - 300);
}

TEST_F(ShopActivitiesTest, UncommonGoodsAreExchangedBoughtOrExplained) {
    set("user.pearl", 40);
    enter("稀有物品");
    pass(0.3f);
    picture("activities uncommon");
    tap("兑   换");
    EXPECT_THAT(screen::text(window<XUIPearlInlayCtrl>()->getLabelMaterial()), HasSubstr("缺少"));
    tap("取消");
    EXPECT_THAT(sent(buying), IsEmpty());
    // The gem goes straight into the player's data, and the same button must then find it without
    // the page being reopened.
    edit([](practice::Player& player) { practice::giveGem(player, practice::gemId(0, 5)); });
    tap("兑   换");
    picture("activities exchange");
    tap("确定");
    EXPECT_EQ(profile()->getPearl(), 35);

    tap(goods(1));
    tap(tradeButton());
    EXPECT_EQ(tradeButton()->getString(), "已拥有");
    EXPECT_FALSE(tradeButton()->isEnabled());
    tap(goods(2));
    tap(tradeButton());
    EXPECT_EQ(sent(buying).back()["money"].asInt(), 400);
    tap(goods(3));
    tap("获取途径");
    // The exchange and the two trades make three requests; asking where goods 3 can be got adds
    // none.
    EXPECT_EQ(sent(buying).size(), 3u);
}

TEST_F(ShopActivitiesTest, TheLuckyShopSellsOnceAndFollowsTheClock) {
    set("user.xuanBi", 200);
    enter("幸运商店");
    EXPECT_EQ(buy(0), "是否花费2万银币购买资源:2万粮草？");
    EXPECT_EQ(risen(), "购买商品成功!");
    picture("activities lucky shop");
    tapBlindly(goods(0));
    EXPECT_EQ(question(), "");
    buy(5);
    EXPECT_EQ(answer(false), "您的玄币不足，是否现在充值购买");

    const int coin = profile()->getCoin();
    tap("立即刷新");
    EXPECT_EQ(profile()->getCoin(), coin - 50000);
    tap(goods(1));
    // The question stays open while the clock passes the two-hourly change of goods, so the yes
    // below is meant for goods that are gone.
    EXPECT_THAT(question(), HasSubstr("7万银币"));
    const std::string first = screen::text(goods(0));
    moveClock(2 * 3600 + 1);
    pass(3);
    EXPECT_NE(screen::text(goods(0)), first);
    answer(true);
    EXPECT_EQ(told(), "商品已经更换");
    EXPECT_EQ(sent(buyingLuckily).size(), 2u);
    tap("说明");
    picture("activities lucky help");
}

TEST_F(ShopActivitiesTest, ALuckyShopThatMissedItsNewGoodsFetchesThemInsteadOfBuying) {
    enter("幸运商店");
    const std::string first = screen::text(goods(0));
    // The fetch at the change of goods fails, so the page keeps the old ones past their time. The
    // ASSERT makes sure of that before the purchase is tried.
    refuseNext(listing);
    moveClock(2 * 3600 + 1);
    pass(3);
    ASSERT_EQ(screen::text(goods(0)), first);
    buy(0);
    EXPECT_THAT(sent(buyingLuckily), IsEmpty());
    EXPECT_NE(screen::text(goods(0)), first);
}

TEST_F(ShopActivitiesTest, WhatWasRefusedIsAskedForByTheNextTap) {
    // With the listing refused, a tap on the tab that is already open must ask again; the same
    // goes for a single activity below.
    refuseNext(listing);
    enter();
    chooseTab("活动");
    refuseNext("ShopActivityHotSpringAction");
    choose("泡温泉");
    EXPECT_FALSE(isEnabled("butttonBuy")) << "its price is not known";
    choose("泡温泉");
    EXPECT_TRUE(sees("消耗5万银币"));
}

TEST_F(ShopActivitiesTest, RefreshingCostsWhatTheHelpSaysTenTimesADay) {
    set("user.purpleCrystalNum", 100);
    set("user.orangeCrystalNum", 200);
    const int coin = profile()->getCoin();
    enter("幸运商店");
    std::string prices;
    for (int time = 0; time < 10; ++time) {
        prices += text("labelMoney") + " ";
        tap("立即刷新");
    }
    picture("activities last refresh");
    EXPECT_EQ(prices, "50000 50000 30 30 30 30 30 30 40 40 ");
    EXPECT_EQ(profile()->getCoin(), coin - 100000);
    // The crystal refreshes cost 6 * 30 + 2 * 40 = 260. Purple pays 30 three times and keeps 10,
    // too few for a fourth; orange pays 90 + 80 = 170 and keeps 30.
    EXPECT_EQ(server.get("user.purpleCrystalNum"), 10);
    EXPECT_EQ(server.get("user.orangeCrystalNum"), 30);
    EXPECT_FALSE(isEnabled("buttonChange"));
}

TEST_F(ShopActivitiesTest, ARefreshThatAnErrorHasHiddenShowsItsGoodsAndTheNextPrice) {
    enter("幸运商店");
    tap("立即刷新");
    const std::string first = screen::text(goods(0));
    // Unlike a refused request, a hidden one takes effect and just its answer is lost. Two
    // refreshes are thus counted, and the third costs 30.
    hideNext(listing);
    tap("立即刷新");
    pass(1.1f);
    EXPECT_EQ(text("labelMoney"), "30");
    EXPECT_NE(screen::text(goods(0)), first);
}

TEST_F(ShopActivitiesTest, ARefreshCostsWhatIsReadAlsoAfterMidnight) {
    set("user.purpleCrystalNum", 100);
    moveClock(server.secondsToMidnight() - 1800);
    enter("幸运商店");
    for (int time = 0; time < 2; ++time) tap("立即刷新");
    EXPECT_EQ(text("labelMoney"), "30");
    passMidnight();
    // The open page still shows yesterday's 30, and the next tap is charged at that, so no silver
    // goes. After it the new day's 50000 applies.
    EXPECT_EQ(text("labelMoney"), "30");
    const int coin = profile()->getCoin();
    tap("立即刷新");
    EXPECT_EQ(text("labelMoney"), "50000");
    EXPECT_EQ(profile()->getCoin(), coin);
    tap("立即刷新");
    EXPECT_EQ(profile()->getCoin(), coin - 50000);
}

TEST_F(ShopActivitiesTest, SilverExchangesReturnAtMidnightAndThoseOfPearlsOnMonday) {
    set("user.pearl", 20);
    enter();
    buy(0);
    choose("珍珠兑换");
    buy(0);
    // The fifth midnight leads into Monday and brings the pearl exchanges back, while the silver
    // ones are back at 5 after the first.
    for (const char* left : {"2/3", "2/3", "2/3", "2/3", "3/3"}) {
        passMidnight();
        enterAnew("珍珠兑换");
        EXPECT_EQ(timesLeft(), left);
        choose("银币兑换");
        EXPECT_EQ(timesLeft(), "5");
        choose("珍珠兑换");
    }
    buy(0);
    EXPECT_EQ(profile()->getPearl(), 16);
}

TEST_F(ShopActivitiesTest, ADiscountOfNothingLeavesThePrice) {
    // A missing key, a zero and the string "1" must each leave 20000, shown as 2万.
    for (const std::string discount : {"", R"(, "打折数": 0)", R"(, "打折数": "1")"}) {
        auto* cell = XNodeShopActivityItemCell::create(0ul);
        cell->loadData(XCAsObject::createWithJsonStr(R"({"payment": 20000)" + discount + "}"));
        EXPECT_EQ(screen::text(cell), "2万") << discount;
    }
}

TEST_F(ShopActivitiesTest, AGiftIsLoweredLikeThePriceAndBeginsAtItsPlace) {
    auto* cell = XNodeShopActivityItemCell::create(0ul);
    cell->loadData(XCAsObject::createWithJsonStr(R"({"payment": 20000, "giftNum": 90, "giftType": "gold", "打折数": 0.7})"));
    // The gift's label is the last child, and 90 * 0.7 = 63.
    const auto* gift = as<XLLabelTTF>(cell->getChildren().back());
    EXPECT_EQ(gift->getString(), "63元宝");
    EXPECT_LT(gift->getContentSize().width, 60) << "it would stand in the middle of a wider box";
}

TEST_F(ShopActivitiesTest, RedDotsOutliveALateAnswerAndGoOnceSeen) {
    set("hidden.hasUnseenShopActivities", true);
    tap("buttonShopClicked");
    // The listing is still under way when the tab is left, and arrives while the resources are
    // showing.
    hold(listing);
    chooseTab("活动");
    window<XUIShopMallController>()->selectTab(XUIShopMallController::resourcesTab);
    release(listing);
    chooseTab("活动");
    EXPECT_EQ(dottedActivities(), 2);

    // Names are joined with @. Choosing the first takes its dot away, so one is left after the
    // refresh, which must also keep the chosen activity.
    RedDots::storeActivities("cropBuyToken@hotSpring");
    choose("粮草换军令");
    find<XNodeShopActivityCtrl>()->refreshUI();
    settle();
    EXPECT_EQ(dottedActivities(), 1);
    EXPECT_EQ(find<XNodeShopActivityCtrl>()->currentActivityName, "cropBuyToken");
}

}  // namespace
