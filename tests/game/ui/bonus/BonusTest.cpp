/*
 * Plays the windows that give something away: the day's recharge, the total recharge, the one-time
 * bonus, the activity, the gift, the pearls and the codes. The usual path is to recharge or edit
 * the player on the practice server, open the window, claim, and then compare the labels, the
 * message and the profile. Claims are also repeated straight on the server, to show that it
 * refuses them itself and does not rely on a disabled button. Amounts recharged count tenfold in
 * 玄币.
 */
#include "game/model/prize/XNewHandUtil.h"
#include "game/ui/bonus/XModelCumulative.h"
#include "game/ui/bonus/XUICumulativeRechargeController.h"
#include "game/ui/bonus/XUIRechargeOnceCtrl.h"
#include "game/ui/common/item/XNodeHeroEquipInfo.h"
#include "game/ui/status/XMenuStatus.h"
#include "practice/bonus/WeeklyPearls.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpriteRes.h"

using practice::list;
using practice::object;

namespace {

class BonusTest : public CityTest {
protected:
    // Its caption, in brackets while it is disabled.
    std::string button(const char* name) const { return isEnabled(name) ? text(name) : "(" + text(name) + ")"; }
};

// ---------------------------------------------------------------- the day's recharge

TEST_F(BonusTest, StagesOfTheDayAreTakenUntilTheWindowCloses) {
    const auto openStages = [this] { openByName("XUIRewardFirstRewardCtrl"); };
    tap("buttonFirstRechangeClick");
    picture("first charge");
    EXPECT_EQ(text(tagged(1100)), "今日您只要充值60玄币");
    EXPECT_EQ(text(tagged(1002)), "5万银币");
    EXPECT_EQ(button("takeBtn"), "(金额不足)");
    closeWindow();

    // Ten make 100 玄币, which passes the first stage at 60 and falls 200 short of the second at
    // 300.
    recharge(10);
    openStages();
    EXPECT_EQ(text(tagged(1100)) + text(tagged(1101)), "今日您已充值100玄币可领取以下超值奖励！");
    const int gold = profile()->getGold();
    tap("takeBtn");
    EXPECT_EQ(risen(), "恭喜您领取首充奖励成功!\n获得30元宝\n获得50000银币\n获得5000粮草\n获得3军令");
    EXPECT_EQ(profile()->getGold(), gold + 30);
    EXPECT_EQ(text(tagged(1100)), "今日您已充值100玄币，额外再充值200玄币");
    EXPECT_EQ(text(tagged(1003)) + text(tagged(1004)), "15000战功随机辅助宝石");
    EXPECT_EQ(button("takeBtn"), "(金额不足)");
    closeWindow();

    // The day's sum rises to 980, enough for both stages that are left. They are taken one after
    // the other, and the last one closes the window.
    recharge(88);
    openStages();
    tap("takeBtn");
    EXPECT_THAT(risen(), HasSubstr("获得15000战功\n获得"));
    tap("takeBtn");
    EXPECT_FALSE(window());
    tap("界面按钮_首充");
    EXPECT_FALSE(window());
    // Goes past the window, so the refusal comes from the server's own count.
    EXPECT_EQ(server.act(uid, "FirstChargePrizeAction", object())["code"], 500);

    passMidnight();
    tap("buttonFirstRechangeClick");
    EXPECT_EQ(text(tagged(1100)), "今日您只要充值60玄币");
}

// The rewards include an unknown kind, which is left out, and gold without an amount, which reads
// 0. An amount of 9999 is written out, while 10000 is shortened to 1万. Without any flags the
// button stays disabled.
TEST_F(BonusTest, StageWithOddRewardsAndNoFlags) {
    set("definitions.prizeDefinition.newEveryDayFirstRechargeReward", "6_coin,9999@riddle,1@gold@crop,10000@token,1");
    set("user.canRewardToday", list());
    set("user.hasRewardToday", list());
    openByName("XUIRewardFirstRewardCtrl");
    EXPECT_THAT(text(window()), HasSubstr("9999银币 0元宝 1万粮草 充值"));
    EXPECT_EQ(button("takeBtn"), "(金额不足)");
}

// ---------------------------------------------------------------- the total

TEST_F(BonusTest, TierIsClaimedAndItsEquipmentLookedAt) {
    tap("buttonPayClicked");
    tap("buttonCumulativeRechargeClicked");
    EXPECT_EQ(text("labelCumulativeRecharge"), "您已累计充值1500玄币");
    // The total of 1500 covers tier 1 at 1000 but not tier 2.
    tapRow(2);
    EXPECT_EQ(button("buttonReceive"), "(金额不足)");
    tapRow(1);
    picture("cumulative");
    EXPECT_EQ(text("labelCurGold"), "1000");
    // The first reward is no equipment, so the tap opens no description; the fourth one is.
    tap(Target("buttonCurItemClicked").at(0));
    EXPECT_FALSE(find<XNodeHeroEquipInfo>());
    tap(Target("buttonCurItemClicked").at(3));
    picture("cumulative equipment");
    EXPECT_THAT(text(find<XNodeHeroEquipInfo>()), HasSubstr("明光铠"));

    // A refused claim must leave the tier open, so that the next tap can succeed.
    refuseNext("ChargePrizeAction");
    tap("buttonReceive");
    EXPECT_EQ(button("buttonReceive"), "领取奖励");
    const int tokens = profile()->getToken();
    tap("buttonReceive");
    EXPECT_THAT(risen(), HasSubstr("明光铠"));
    EXPECT_EQ(profile()->getToken(), tokens + 10);
    EXPECT_EQ(button("buttonReceive"), "(已领取)");
    EXPECT_EQ(server.act(uid, "ChargePrizeAction", object({{"level", 1}}))["code"], 500);

    // Adds 500 and brings the total to 2000, which is enough for tier 2.
    recharge(50);
    tapRow(2);
    EXPECT_EQ(button("buttonReceive"), "领取奖励");
    set("definitions.prizeDefinition.chargePrizeDrawLimit", "100@200@777");
    // This recharge brings the changed limits to the open window. Tier 2 is still selected and
    // must show its new limit.
    recharge(1);
    EXPECT_EQ(text("labelCurGold"), "777") << "he reads what he would claim";
}

TEST_F(BonusTest, TierShowsAllOfItsRewards) {
    set("definitions.prizeDefinition.chargePrizeAll", "1@20000000@3@4@5@6@7@8@Equip-104@Equip-106");
    open(XUICumulativeRechargeController::create());
    picture("ten rewards");
    // Eight amounts come before the two pieces of equipment, so index 9 is Equip-106, the last
    // reward.
    tap(Target("buttonCurItemClicked").at(9));
    EXPECT_THAT(text(find<XNodeHeroEquipInfo>()), HasSubstr("青龙偃月刀"));
}

TEST_F(BonusTest, WithoutTiersNothingCanBeClaimed) {
    set("definitions.prizeDefinition.chargePrizeAll", "");
    open(XUICumulativeRechargeController::create());
    EXPECT_EQ(button("buttonReceive"), "(金额不足)");
    EXPECT_FALSE(sees("buttonCurItemClicked"));
}

TEST_F(BonusTest, TierHasOnlyTheRewardsThatArePresent) {
    // Three limits meet rewards for two tiers, and only two tiers result. In the first, the zero
    // and the empty place are dropped, so 100000 moves up from the fourth place to item 1.
    const Array* tiers = XModelCumulative::split("100@500@900", "99999@0@@100000|0@0@0@0@0@0@0@0@Equip-0@Equip-106");
    ASSERT_EQ(tiers->count(), 2);
    const auto *resources = tiers->at<XModelCumulative>(0), *items = tiers->at<XModelCumulative>(1);
    EXPECT_EQ(resources->getItemDes(0) + resources->getItemDes(1) + resources->getItemDes(2), "+99999+10万");
    // Though it moved up, the amount must keep the picture of its own kind.
    EXPECT_EQ(resources->getItemGraph(1)->getTextureRect(), commonPicture(420)->getTextureRect());
    // Equipment that is not known shows its id and has no picture.
    EXPECT_EQ(items->getItemDes(0), "Equip-0");
    EXPECT_FALSE(items->getItemGraph(0));
    EXPECT_EQ(items->getItemDes(1), "青龙偃月刀");
    // Index 5 lies beyond the two items of this tier and must still give a colour.
    EXPECT_NE(items->getColor(1), items->getColor(5));
}

TEST_F(BonusTest, TabButtonShowsItsPictureOnlyWhenSelected) {
    XLGraph* face = commonPicture(677);
    auto* tab = make<XUICumulativeRechargeTabButton>(face, nullptr, nullptr, static_cast<Ref*>(nullptr), ObjectSelector(nullptr));
    // The button takes its size from the picture even while the picture is hidden.
    EXPECT_EQ(tab->getContentSize(), face->getContentSize());
    EXPECT_FALSE(face->isVisible());
    tab->selected();
    EXPECT_TRUE(face->isVisible());
}

TEST_F(BonusTest, TheTopUpIsMarkedUntilTheLastRewardIsTaken) {
    // The claim is made on the server behind the client's back, so the client has to catch up and
    // be given a moment to redraw the mark.
    const auto claim = [this](const char* action, const Json::Value& params = object()) {
        server.act(uid, action, params);
        catchUp();
        pass(0.2f);
    };
    EXPECT_TRUE(sees("rechargeRed"));
    claim("ChargePrizeAction", object({{"level", 0}}));
    EXPECT_TRUE(sees("rechargeRed"));
    claim("ChargePrizeAction", object({{"level", 1}}));
    EXPECT_FALSE(sees("rechargeRed"));
    // Six make exactly the 60 玄币 of the day's first stage, so the mark returns for that reward
    // alone.
    recharge(6);
    pass(0.2f);
    EXPECT_TRUE(sees("rechargeRed"));
    claim("FirstChargePrizeAction");
    EXPECT_FALSE(sees("rechargeRed"));
}

// ---------------------------------------------------------------- within a limited time

TEST_F(BonusTest, OneTimeBonusIsTakenInTheChosenKindAndPraisedOnlyOnSuccess) {
    open(XUIRechargeOnceCtrl::create());
    EXPECT_EQ(text("labelTime"), "00:00");
    EXPECT_FALSE(canTap("btnSelectClicked"));
    EXPECT_EQ(button("buttonGet"), "(领取奖励)");

    recharge(2300);
    // 23000 玄币 hold two full steps of 10000, and 7000 are missing for the third. Two steps give
    // 100万 银币, and three would give 300万 粮草.
    EXPECT_EQ(text("labelMoney") + " " + text("labelLeftMoney"), "23000 7000");
    EXPECT_EQ(text("labelNowCoin") + " " + text("labelNextCrop"), "100 300");
    tap(Target("btnSelectClicked").at(1));
    picture("one-time bonus");
    EXPECT_FALSE(node(Target("btnSelectClicked").at(0))->getChildByTag(1000));
    EXPECT_TRUE(node(Target("btnSelectClicked").at(1))->getChildByTag(1000));

    refuseNext("ChargeOnceAction", "稍后再试");
    tap("buttonGet");
    EXPECT_EQ(told(), "稍后再试");
    // After a refusal the congratulation must not appear.
    EXPECT_EQ(question(), "");
    const long long coin = profile()->getCoin();
    tap("buttonGet");
    EXPECT_EQ(answer(true), "恭喜您获得100万银币奖励，同时可用于领取额外福利的20000玄币转化为了普通玄币。");
    EXPECT_EQ(profile()->getCoin(), coin + 1000000);
    // Only the two full steps are used up. The remaining 3000 are below one step, so the button is
    // disabled again.
    EXPECT_EQ(text("labelMoney"), "3000");
    EXPECT_EQ(button("buttonGet"), "(领取奖励)");
    tap("buttonHelpClicked");
    picture("one-time rules");
    EXPECT_TRUE(sees("每10000玄币可以领取25万战功或50万银币或100万粮草"));
}

TEST_F(BonusTest, OneTimeBonusOffersNoKindWhileItsAmountIsUnknown) {
    recharge(1000);
    open(XUIRechargeOnceCtrl::create());
    // The refusal is set after the window has asked its first question. The next recharge makes it
    // ask again, and the failure leaves the amount unknown.
    refuseNext("ChargeOnceAction");
    recharge(1000);
    EXPECT_EQ(text("labelNowExploit") + button("buttonGet"), "(领取奖励)");
    EXPECT_FALSE(canTap("btnSelectClicked"));
}

TEST_F(BonusTest, OneTimeBonusAsksOnceWhenItsTimeIsOver) {
    recharge(1000);
    open(XUIRechargeOnceCtrl::create());
    moveClock(3600);
    pass(5);
    // One question was sent on opening and one when the hour ran out. The clock runs on for five
    // seconds and must not cause more.
    EXPECT_EQ(sent("ChargeOnceAction").size(), 2u);
    EXPECT_EQ(text("labelTime"), "00:00");
    tap("buttonGet");
    EXPECT_THAT(answer(true), HasSubstr("恭喜您获得25万战功奖励。由于1小时期限已到"));

    tap("btnClosedClicked");
    const size_t asked = sent("ChargeOnceAction").size();
    recharge(1);
    // A closed window must no longer ask when a recharge comes in.
    EXPECT_EQ(sent("ChargeOnceAction").size(), asked);
}

// ---------------------------------------------------------------- activity, gift, pearls and codes

TEST_F(BonusTest, ActivityBeginsWithTheRestOfTheOffer) {
    constexpr long long hour = 3600000;
    // The offer lasts 168 hours. At an age of 146 hours and 309 seconds, 21:54:51 remain; at five
    // minutes less than 117 hours, it is 2 days and 03:05:00. At 168 hours only the rest of the
    // text is left. The %d in the definition must appear as it stands, since only %s is filled in.
    const struct {
        long long age;
        const char* beginning;
    } cases[] = {{168 * hour, "每日首充"}, {146 * hour + 309000, "100%d 还剩21:54:"}, {117 * hour - 300000, "100%d 还剩2天03:0"}};
    set("definitions.userProfileDefinition.initNewUserDoubleString", "100%d 还剩%s");
    for (const auto& [age, beginning] : cases) {
        profile()->setNewPlayerRoleStartTime(profile()->getLastActiveTime() - age);
        openByName("XUIDayActivity");
        picture("day activity");
        EXPECT_THAT(text("container"), testing::StartsWith(beginning));
        tap("btnDayActivityCloseClick");
    }
    // The loop opened the window three times, and each opening was counted.
    EXPECT_EQ(profile()->getEveryActiveiyNum(), 3);
}

TEST_F(BonusTest, GiftIsClaimedAfterTheReturnFromItsAddress) {
    logIn();
    set("definitions.publicDefinition.newHandAddress", "other@true@a|practice@false@b|practice@true@c");
    openByName("XUINewHand");
    picture("new player gift");
    tap("btnNewHandClick");
    // The first entry that begins with practice decides. It says false, so the later one with true
    // is not used and the state does not change.
    EXPECT_EQ(XNewHandUtil::sharedXNewHandUtil()->getNewHandNum(), XNewHandUtil::Nothing);

    set("definitions.publicDefinition.newHandAddress", "broken|practice@true@c");
    tap("btnNewHandClick");
    EXPECT_FALSE(sees("btnNewHandClick2"));
    // The claim button appears only after the player has left the game and come back.
    Stage::get().enterBackground();
    Stage::get().enterForeground();
    EXPECT_FALSE(sees("btnNewHandClick"));

    refuseNext("NewHandAndEveryAction");
    tap("btnNewHandClick2");
    const int gold = profile()->getGold();
    tap("btnNewHandClick2");
    EXPECT_EQ(risen(), "领取成功");
    EXPECT_EQ(profile()->getGold(), gold + 200);
    EXPECT_FALSE(sees("btnNewHandClick2"));
    EXPECT_EQ(server.act(uid, "NewHandAndEveryAction", object({{"numNewHandOrEveryActivity", 1}}))["code"], 500);
}

TEST_F(BonusTest, PearlsFollowTheWeeksSpending) {
    // The spending happens on the server, so the client must catch up before the window is opened
    // and its line is read.
    const auto progress = [this](const char* kind) {
        catchUp();
        openByName("XUINewPlayerPearlDaily", kind);
        if (kind == std::string("xuanbi")) picture("pearls");
        const std::string line = text("labelNow");
        tap("btnCloseClick");
        return line;
    };
    const auto spendInMall = [this](int amount) {
        edit([amount](practice::Player& player) {
            practice::Call call("", object());
            practice::countMallSpending(call, player, amount);
        });
    };
    const int pearls = profile()->getPearl();
    set("definitions.userProfileDefinition.pearlShopBuyLimit", 5);
    // The remainder of one purchase carries over to the next: 180 and 70 make 250, which is two
    // pearls at 100 each, with 50 missing for the third.
    spendInMall(180);
    spendInMall(70);
    EXPECT_EQ(progress("xuanbi"),
              "您本周已在商城消费250玄币，已经获得2颗珍珠，再消费50玄币即可再获得一颗珍珠。本周还剩下3颗珍珠可以获取。");
    // The sum of 1150 would be worth eleven pearls, but the limit of 5 ends the count at 500.
    spendInMall(900);
    EXPECT_EQ(progress("xuanbi"), "您本周已在商城消费超过500玄币，已经获得5颗珍珠，本周已无法再获取珍珠。");
    edit([](practice::Player& player) { player.pay("gold", 1200); });
    EXPECT_THAT(progress("gold"), HasSubstr("消费1200元宝，已经获得1颗珍珠，再消费800元宝"));
    // Five pearls come from the mall and one from the gold, which is counted apart from it.
    EXPECT_EQ(profile()->getPearl(), pearls + 6);

    // Goes to 11:30 on the fifth day, where the old spending still counts. One hour later, at
    // 12:30, the new week must have begun.
    moveClock(server.secondsToMidnight() + (4 * 24 + 11.5) * 3600);
    EXPECT_THAT(progress("gold"), HasSubstr("消费1200元宝"));
    moveClock(3600);
    EXPECT_THAT(progress("gold"), HasSubstr("消费0元宝"));
    set("definitions.userProfileDefinition.pearlGold", 0);
    // With 0 set as the gold for a pearl there is no progress to tell, and the line stays empty.
    EXPECT_EQ(progress("gold"), "");
}

TEST_F(BonusTest, CodeFromTheSettingsWorksOnce) {
    const auto redeem = [this](const char* code) {
        type("inputContainer", code);
        tap("buttonExchangeClicked");
    };
    tap("buttonConfigClick");
    tap("buttonExchange");
    picture("code");
    redeem("");
    EXPECT_THAT(sent("UseCodeAction"), IsEmpty());
    // The leading space is not trimmed, so this counts as a different code.
    redeem(" JUNLING");
    EXPECT_EQ(told(), "兑换码无效");

    const int tokens = profile()->getToken();
    redeem("JUNLING");
    EXPECT_EQ(risen(), "兑换成功\n获得军令×10");
    EXPECT_EQ(profile()->getToken(), tokens + 10);
    EXPECT_FALSE(window());

    openByName("XUIExchangeUCController");
    redeem("JUNLING");
    EXPECT_EQ(told(), "该兑换码已经使用过了");
    // An empty description leaves the window open, whereas one with an unfinished tag must still
    // close it.
    server.setAnswer("UseCodeAction", [](const Json::Value&) { return object({{"describe", ""}}); });
    redeem("JUNLING");
    ASSERT_TRUE(window());
    server.setAnswer("UseCodeAction", [](const Json::Value&) { return object({{"describe", "<font"}}); });
    redeem("JUNLING");
    EXPECT_FALSE(window());
}

TEST_F(BonusTest, CodeButtonOfTheStatusMenuServesOneChannel) {
    for (const std::string channel : {"Downjoy", "uc"}) {
        useChannel(channel);
        // The menu's method is called directly, so that both channels can be tried whether or not
        // the menu offers the button.
        find<XMenuStatus>()->buttonExchangeUCClicked(nullptr);
        settle();
        EXPECT_EQ(sees("输入兑换码"), channel == "uc");
    }
    closeWindow();
}

TEST_F(BonusTest, ClaimsOutliveTheirWindows) {
    const struct {
        const char *window, *button, *action;
    } cases[] = {{"XUIRewardFirstRewardCtrl", "takeBtn", "FirstChargePrizeAction"},
                 {"XUICumulativeRechargeController", "buttonReceive", "ChargePrizeAction"},
                 {"XUIRechargeOnceCtrl", "buttonGet", "ChargeOnceAction"},
                 {"XUIVipBackgroundController", "buttonGet", "VipShowAction"},
                 {"XUIMyShortVipController", "buttonGet", "ShortVipAddAction"},
                 {"XUINewHand", "btnNewHandClick2", "NewHandAndEveryAction"}};
    // The recharge, the short VIP and the gift's state prepare the claims in advance, so that
    // every button in the list can be tapped.
    recharge(1000);
    server.act(uid, "ShortVipAddAction", object({{"type", 7}}));
    catchUp();
    XNewHandUtil::sharedXNewHandUtil()->updateNewHandNum(XNewHandUtil::BackInGame);
    // Inside the loop, button is the name from the table and hides the fixture's method of that
    // name.
    for (const auto& [name, button, action] : cases) {
        SCOPED_TRACE(name);
        openByName(name);
        hold(action);
        tap(button);
        // The window goes while its claim is still held back. Half a second lets the hiding end,
        // so the answer finds no window and must neither fail nor leave a message or a waiting
        // sign behind.
        window()->hideByDefaultAnim();
        pass(0.5f);
        release(action);
        settle();
        EXPECT_FALSE(window() || isWaiting());
        EXPECT_EQ(told() + question(), "");
    }
    // The gift's answer must have been recorded even though its window was gone.
    EXPECT_EQ(XNewHandUtil::sharedXNewHandUtil()->getNewHandNum(), XNewHandUtil::Claimed);
}

}  // namespace
