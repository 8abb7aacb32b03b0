/*
 * Covers the window of the VIP levels with its daily reward, the extension for beginners, and the
 * week and month cards. Clocks matter throughout: the tests move time on to let a status, a
 * countdown or a card run out, and then look at what the open windows make of it. Many cases leave
 * the client with old knowledge on purpose, by acting on the server, changing a definition or
 * refusing a request, and check that nothing is claimed or bought twice. Amounts of currency
 * before and after tell whether a purchase took place.
 */
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/vip/XUIMyShortVipController.h"
#include "game/ui/vip/XUIShortVipController.h"
#include "game/ui/vip/XUIShortVipMonthBuyCtrl.h"
#include "game/ui/vip/XUIVipBackgroundController.h"
#include "game/ui/vip/XUIVipExtendController.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLMenuItem.h"

using practice::object;

namespace {

constexpr double day = 86400;

class VipTest : public CityTest {
protected:
    void openLevels() { openFeature(XUIControllerCreator::Vip); }
    XUIVipBackgroundController* levels() const { return window<XUIVipBackgroundController>(); }
    bool canClaim() const { return isEnabled("buttonGet"); }
    // Pictures may share one texture, so the part of it that is shown has to agree as well. A node
    // that is no sprite gives false.
    static bool shows(Node* node, int picture) {
        const auto* shown = as<Sprite>(node);
        const XLGraph* wanted = commonPicture(picture);
        return shown && shown->getTexture() == wanted->getTexture() && shown->getTextureRect() == wanted->getTextureRect();
    }
};

TEST_F(VipTest, EveryKindShowsItsNumberAndText) {
    openLevels();
    picture("vip levels");
    EXPECT_EQ(text("labelVip"), "VIP3");
    EXPECT_EQ(text("labelAlive"), "1500/2000");
    EXPECT_EQ(text("labelNextNeed"), "再充值500玄币达到VIP4");
    ASSERT_EQ(rows().size(), 16u);
    for (int kind = 0; kind < 16; ++kind) {
        SCOPED_TRACE(kind);
        tapRow(kind);
        Node* mark = levels()->getXuiNode()->getChildByTag(101);
        // Kind 0 has a picture of its own, and 13 to 15 have the pictures 850 down to 848. Those
        // between are written with a label of digits.
        if (kind == 0) EXPECT_TRUE(shows(mark, 847));
        else if (kind > 12) EXPECT_TRUE(shows(mark, 863 - kind));
        else EXPECT_EQ(as<CharMapLabel>(mark)->getString(), std::to_string(kind));
        // For kind 3 this makes 5000 + 10000 * 3 = 35000. Its reward alone can be claimed, as the
        // player has VIP3.
        EXPECT_THAT(text("descriptContainer"), HasSubstr("每日领取" + std::to_string(5000 + 10000 * kind) + "银币"));
        EXPECT_EQ(canClaim(), kind == 3);
    }
    picture("vip top kind");
    // One answer serves the sixteen kinds, so choosing a row must not ask again.
    EXPECT_EQ(sent("VipShowAction").size(), 1u);
}

TEST_F(VipTest, RewardComesOnceADay) {
    tap("buttonPayClicked");
    tap("buttonVipClicked");
    refuseNext("VipShowAction", "稍后再试");
    tap("buttonGet");
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_EQ(risen(), "");

    const int gold = profile()->getGold();
    tap("buttonGet");
    EXPECT_EQ(risen(), "领取VIP奖励成功!\n获得35000银币\n获得7000粮草\n获得4军令\n获得30元宝");
    EXPECT_EQ(profile()->getGold(), gold + 30);
    EXPECT_FALSE(canClaim());
    // A second claim on the same day is refused by the server too, not just by the disabled
    // button.
    EXPECT_EQ(server.act(uid, "VipShowAction", object({{"vipType", 3}, {"isGetReward", true}}))["code"], 500);
}

TEST_F(VipTest, StatusGoesInactiveAndComesBackWithARecharge) {
    moveClock(30 * day);
    openLevels();
    EXPECT_EQ(text("labelAlive"), "未激活状态");
    EXPECT_FALSE(canClaim());
    tap("buttonAlive");
    picture("vip inactive");
    EXPECT_TRUE(sees("持续30天内"));

    // 50 bring 500 points: 1500 + 500 = 2000 reaches VIP4, whose own goal is 5000. The recharge
    // also makes the status active again.
    recharge(50);
    tap(Vec2{400, 20});  // the tip
    closeWindow();
    openLevels();
    EXPECT_EQ(text("labelAlive"), "2000/5000");
    EXPECT_FALSE(sees("buttonAlive"));
    EXPECT_TRUE(canClaim());
}

TEST_F(VipTest, EachStandingHasItsName) {
    const auto name = [this] {
        openLevels();
        const std::string shown = text("labelVip");
        closeWindow();
        return shown;
    };
    set("user.vipLevel", 0);
    set("user.isNewHandVip", true);
    EXPECT_EQ(name(), "新手VIP");
    set("user.isNewHandVip", false);
    EXPECT_EQ(name(), "无");
}

TEST_F(VipTest, ARefusalLeavesEachKindAsItWasTold) {
    openLevels();
    refuseNext("VipShowAction");
    levels()->refresh();
    settle();
    EXPECT_FALSE(canClaim());
    // The refused refresh has disabled the claim, but what was told earlier is kept. Going to
    // another row and back brings the text and the claim of kind 3 again.
    for (int kind : {2, 3}) tapRow(kind);
    EXPECT_THAT(text("descriptContainer"), HasSubstr("35000银币"));
    EXPECT_TRUE(canClaim());
}

TEST_F(VipTest, BarStaysOnItsTrack) {
    const struct {
        int level, recharged;
        float fraction;
    } cases[] = {{3, 1250, 0.25f}, {3, 1000, 0}, {15, 500000, 1}, {3, 10, 0}, {3, 9000, 1}};
    openLevels();
    for (const auto& [level, recharged, fraction] : cases) {
        SCOPED_TRACE(recharged);
        server.set("user.vipLevel", level);
        server.set("user.chargeVipMoney", recharged);
        levels()->refresh();
        settle();
        const XLGraph* bar = levels()->getBar();
        // At 0 the bar is hidden as well as scaled to nothing.
        EXPECT_EQ(bar->isVisible(), fraction > 0);
        EXPECT_FLOAT_EQ(bar->getScaleX(), fraction);
        EXPECT_FLOAT_EQ(levels()->getPoint()->getPositionX(), bar->getPositionX() + fraction * bar->getContentSize().width);
        EXPECT_EQ(sees("labelNextNeed"), level < 15);
    }
    server.setAnswer("VipShowAction", [](const Json::Value&) { return object({{"玩家当前的vip等级", 2147483647}}); });
    levels()->refresh();
    settle();
    EXPECT_EQ(text("labelVip"), "VIP2147483647");
}

TEST_F(VipTest, BeginnerClaimsTheKindThatIsShownAfterAnExtension) {
    logInAsNewPlayer();
    set("user.xuanBi", 100);
    openLevels();
    picture("vip beginner");
    EXPECT_EQ(sent("VipShowAction").size(), 2u);
    EXPECT_EQ(text("labelVip"), "新手VIP");
    EXPECT_EQ(text("labelLeftShow"), "玩家角色在55级前可获得新手VIP特权");
    tapRow(2);

    // 90061 seconds are 25:01:01. A good second later the text still begins with 25:0, whichever
    // second it has reached.
    open(XUIVipExtendController::create(90061));
    pass(1.2f);
    picture("vip extension");
    EXPECT_THAT(text("labelTime"), HasSubstr("剩余续期时间：25:0"));
    EXPECT_TRUE(sees(Target("60").in("XUIVipExtendController"))) << "which he pays";
    tap("buttonComfirmClicked");
    EXPECT_EQ(profile()->getXuanBi(), 40);
    EXPECT_FALSE(window<XUIVipExtendController>());
    EXPECT_TRUE(profile()->getIsNewHandExtend());
    // The extension has moved the choice from row 2 to row 0, the beginner's. The claim must
    // follow it, as the 5000 coins of kind 0 show.
    EXPECT_TRUE(as<XLTableViewCell>(row(0))->isSelected());
    tap("buttonGet");
    EXPECT_EQ(risen(), "领取VIP奖励成功!\n获得5000银币\n获得1000粮草\n获得1军令");
}

TEST_F(VipTest, BeginnersRowShowsItsOwnTextWhenTheServerRefuses) {
    set("user.isNewHandVip", true);
    openLevels();
    tapRow(2);
    refuseNext("VipShowAction");
    tapRow(0);
    EXPECT_THAT(text("descriptContainer"), HasSubstr("免费体验"));
}

TEST_F(VipTest, ExtensionClosesOneTickAfterItsZero) {
    XUIVipExtendController::create(2)->showByDefaultAnim();
    pass(2.5f);
    // The two seconds have run out, but the zero stays visible for one more tick before the window
    // closes.
    EXPECT_EQ(text("labelTime"), "剩余续期时间：00:00:00");
    EXPECT_FALSE(window()->isHiding());
    pass(2);
    EXPECT_FALSE(window());

    // With no time to count down the window stays open until the player leaves it, and it asks the
    // server for nothing.
    open(XUIVipExtendController::create(0));
    pass(3);
    tap("buttonBackClicked");
    EXPECT_THAT(sent("VipShowAction"), IsEmpty());
}

class CardTest : public VipTest {
protected:
    static constexpr int monthRow = 0, weekRow = 1;
    void buy(int card) { tap(Target("buttonVip").in(row(card))); }
};

TEST_F(CardTest, WeekCardPaysOnceADayAndRunsOutIntoTheList) {
    open(XUIShortVipController::create());
    picture("cards");
    buy(weekRow);
    EXPECT_FALSE(window<XUIShortVipController>());
    // A week card costs 250 of the 800 that he starts with. The tests below tell by 550 or 300
    // whether one or two were bought.
    EXPECT_EQ(profile()->getXuanBi(), 550);
    EXPECT_EQ(text("labelDays"), "周卡福利");
    EXPECT_TRUE(shows(node("icon"), 842));
    pass(1.2f);
    picture("my card");
    EXPECT_THAT(text("labelTime"), HasSubstr("6天 23:59:5"));

    const int gold = profile()->getGold();
    tap("buttonGet");
    EXPECT_EQ(risen(), "领取奖励成功!\n获得60元宝\n获得5军令");
    EXPECT_EQ(profile()->getGold(), gold + 60);
    closeWindow();
    openFeature(XUIControllerCreator::ShortVip);
    EXPECT_FALSE(canClaim());
    EXPECT_EQ(risen(), "");
    closeWindow();
    passMidnight();
    openFeature(XUIControllerCreator::ShortVip);
    EXPECT_TRUE(canClaim());
    // Opening the window again, even on another day, must not buy another card.
    EXPECT_EQ(profile()->getXuanBi(), 550);

    // The card runs out while its window is open, and the list of offers comes up in its place.
    // Once that is closed, it must not come a second time.
    moveClock(7 * day);
    pass(3);
    EXPECT_TRUE(window<XUIShortVipController>());
    closeWindow();
    pass(3);
    EXPECT_FALSE(window<XUIShortVipController>());
    EXPECT_EQ(text("labelTime"), "还有00:00");
}

TEST_F(CardTest, TheNextCardTakesThePlaceOfOneThatHasRunOut) {
    server.act(uid, "ShortVipAddAction", object({{"type", 7}}));
    catchUp();
    openFeature(XUIControllerCreator::ShortVip);
    moveClock(7 * day);
    pass(3);
    buy(weekRow);
    // One closing has to be enough. If the window of the old card were still there, it would show
    // beneath the new one.
    closeWindow();
    EXPECT_FALSE(window());
}

TEST_F(CardTest, OffersFollowTheServersPrices) {
    open(XUIShortVipController::create());
    buy(monthRow);
    const Vec2 purchase = screen::middleOf(node("buttonBuyClicked"));
    // The finger goes down on one offer and comes up after the other was chosen.
    press(purchase, 1);
    tapHastily(row(1));
    lift(purchase, 1);
    settle();
    EXPECT_THAT(sent("ShortVipAddAction"), IsEmpty()) << "a finger rested on the button of another card";
    set("definitions.shortVipDefinition.shortVipMonth", "30&70@60&5");
    recharge(1);
    EXPECT_EQ(text("itemsContainer"), "30天 70 60天 5");
    tap("buttonBuyClicked");
    EXPECT_EQ(sent("ShortVipAddAction").back()["type"], 60);
}

TEST_F(CardTest, AskingAfterACardThatHasJustEndedBuysNoOther) {
    server.act(uid, "ShortVipAddAction", object({{"type", 7}}));
    catchUp();
    moveClock(7 * day);
    // The client still takes the card for valid and opens its window. The request that follows
    // must find out about the end without paying for a new card.
    profile()->setShortVipType(7);  // he has not heard of its end
    openFeature(XUIControllerCreator::ShortVip);
    EXPECT_EQ(profile()->getXuanBi(), 550);
    waitFor("XUIShortVipController");
    buy(weekRow);
    EXPECT_EQ(profile()->getXuanBi(), 300);
}

TEST_F(CardTest, FirstRequestAfterACardsEndMayBuyTheNext) {
    server.act(uid, "ShortVipAddAction", object({{"type", 7}}));
    catchUp();
    open(XUIShortVipController::create());
    // No request has told the client of the end, so the purchase is itself the first to meet it.
    // It must go through, and 800 - 2 * 250 = 300 is left.
    server.passTime(7 * day);
    buy(weekRow);
    EXPECT_EQ(profile()->getXuanBi(), 300);
}

TEST_F(CardTest, MonthCardIsBoughtAfterATopUp) {
    tap("buttonPayClicked");
    tap("buttonShortVipClicked");
    buy(monthRow);
    picture("month card");
    EXPECT_FALSE(sees("购买周卡"));
    tap("buttonBuyClicked");
    EXPECT_EQ(answer(false), "您的玄币不足，是否现在充值购买");
    EXPECT_EQ(sent("ShortVipAddAction").back()["type"], 30);
    closeWindow();
    EXPECT_TRUE(sees("购买周卡"));

    buy(monthRow);
    tapRow(1);
    tap("buttonBuyClicked");
    answer(true);
    // One was open from the start, and agreeing to the question has opened another above the
    // offers.
    EXPECT_EQ(std::ranges::count_if(screen::windows(), [](auto* each) { return dynamic_cast<RechargeMall*>(each); }), 2);
    tap("￥328");
    answer(true);
    pass(1);
    closeWindow();
    tap("buttonBuyClicked");
    EXPECT_EQ(profile()->getShortVipType(), 90);
    // 328 buy 3280, and the card of 90 days costs 2400, which leaves 1680.
    EXPECT_EQ(profile()->getXuanBi(), 800 + 3280 - 2400);
    EXPECT_FALSE(window<XUIShortVipController>() || window<XUIShortVipMonthBuyCtrl>());
    EXPECT_EQ(text("labelDays"), "月卡福利");
    EXPECT_THAT(text("container"), HasSubstr("100元宝"));
}

TEST_F(CardTest, AWeekCardDoesNotStandForTheMonthCardThatHeCannotPay) {
    server.act(uid, "ShortVipAddAction", object({{"type", 7}}));
    catchUp();
    open(XUIShortVipMonthBuyCtrl::create());
    tap("buttonBuyClicked");
    // He has a valid card, though of the other kind. The window must not read that as a purchase
    // that worked.
    EXPECT_EQ(answer(false), "您的玄币不足，是否现在充值购买");
}

TEST_F(CardTest, OffersWithoutAPriceAreLeftOut) {
    set("definitions.shortVipDefinition.shortVipMonth", "30@90&5");
    open(XUIShortVipMonthBuyCtrl::create());
    // The 30 days have no price behind an & and are dropped, while the complete offer next to them
    // stays.
    EXPECT_EQ(text("itemsContainer"), "90天 5");
    set("definitions.shortVipDefinition.vipData", "7&1&2");
    open(XUIShortVipController::create());
    EXPECT_EQ(text("itemsContainer"), "暂无会员福利信息");
}

TEST_F(CardTest, PurchaseThatIsAnsweredOnTheCoverOpensNothing) {
    open(XUIShortVipController::create());
    hold("ShortVipAddAction");
    buy(weekRow);
    // The player is back on the cover when the answer comes, so the window of the new card has no
    // place to open.
    goToCover();
    release("ShortVipAddAction");
    EXPECT_FALSE(window<XUIMyShortVipController>());
}

}  // namespace
