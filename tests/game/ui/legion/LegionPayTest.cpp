/*
 * Checks how a legion's weekly pay is planned, funded, collected and annotated. The PayPlan tests
 * work on the bare arithmetic; the window tests enlist the player with an office, adjust the
 * stored pay and then tap through the windows. They compare the purse before and after, so a
 * refusal must leave it untouched and a success must move exactly the announced amounts. Refused
 * and held answers check that nothing changes before the server agrees. Stored values have to be
 * set before a window opens, since it keeps the figures it was opened with.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/legion/pay/XUIJTTaskGetCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskOfficerCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskSetContentCtrl.h"
#include "game/ui/legion/pay/XUIJTTaskSetCtrl.h"
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"

using practice::object;
using practice::Office;
using practice::Player;

// ---------------------------------------------------------------- the leader's arithmetic

static PayPlan planWith(int poolCoin, const char* uses = "true@true@true@true", const PayAmounts& oldHighTier = {}) {
    // Four low places and two high ones are what turns an amount per head into a need: 5000 for
    // the low tier alone asks for 20000. The 700 and 900 do not survive, as a tier that is off
    // counts as 200.
    const LegionPay pay{.tiers = {{{4, 700, {}}, {2, 900, oldHighTier}}}, .pool = {poolCoin, 0, 0, 0}, .remark = ""};
    return {pay, "2.5@50@20@5@20@20@50@10@50@50", uses};
}

// Low tier first, then high tier, as in the pairs expected below.
static std::pair<int, int> contributionsOf(const PayPlan& plan) {
    return {plan.pay().tiers[LowTier].contribution, plan.pay().tiers[HighTier].contribution};
}

TEST(PayPlan, TheStoreStaysBetweenPoolAndNeed) {
    PayPlan plan = planWith(12345);
    plan.toggle(LowTier);
    plan.chooseAmount(LowTier, PayCoin, 5);
    // A range is least, most and current value, in thousands for silver. The pool of 12345 gives
    // the floor of 12, and 4 places at 5000 give the top of 20.
    EXPECT_EQ(plan.storeRange(PayCoin), (PayRange{12, 20, 12}));
    plan.chooseStore(PayCoin, 20);
    EXPECT_EQ(plan.store()[PayCoin], 20000);

    // The need falls to 4 times 4000, and the store of 20000 is pulled down with it to 16000.
    plan.chooseAmount(LowTier, PayCoin, 4);
    EXPECT_EQ(plan.store()[PayCoin], 16000);
    EXPECT_TRUE(plan.canFill(PayCoin));
    // Now the need of 4000 is below what the pool already holds. The store stops at the pool's 12
    // whole thousands, the range shrinks to one value and there is nothing left to fill.
    plan.chooseAmount(LowTier, PayCoin, 1);
    EXPECT_EQ(plan.store()[PayCoin], 12000);
    EXPECT_EQ(plan.storeRange(PayCoin), (PayRange{12, 12, 12}));
    EXPECT_FALSE(plan.canFill(PayCoin));
}

TEST(PayPlan, TheContributionsPullEachOther) {
    PayPlan plan = planWith(0);
    EXPECT_EQ(contributionsOf(plan), std::pair(200, 200));
    plan.toggle(LowTier);
    plan.chooseContribution(LowTier, 15);
    // Switching the high tier on lifts it from 200 to the 1500 of the low tier, because it may not
    // start below it.
    plan.toggle(HighTier);
    EXPECT_EQ(plan.contributionRange(HighTier), (PayRange{2, 50, 15}));
    // Choosing 8 for the high tier drags the low one down from 1500 to 800.
    plan.chooseContribution(HighTier, 8);
    EXPECT_EQ(contributionsOf(plan), std::pair(800, 800));
    // This shortcut moves its own tier and leaves the other alone, so here the low tier ends above
    // the high one.
    plan.chooseHighestContribution(LowTier);
    EXPECT_EQ(contributionsOf(plan), std::pair(5000, 800));
    // Switching a tier off puts its contribution back to 200 and does not touch the other tier.
    plan.toggle(LowTier);
    EXPECT_EQ(contributionsOf(plan), std::pair(200, 800));
    plan.toggle(HighTier);
    EXPECT_EQ(contributionsOf(plan), std::pair(200, 200));
}

TEST(PayPlan, OldAmountsLastUntilTheirTierIsSwitchedOff) {
    // Just the exact word true opens a resource: silver is open, tokens are false, gold says yes
    // and crop has no entry at all, so those three are closed.
    PayPlan plan = planWith(0, "true@false@yes", {3000, 7, 0, 0});
    // The old 3000 count for both high places, 2 times 3000, although the tier has not been
    // switched on yet.
    EXPECT_EQ(plan.pay().need(PayCoin), 6000);
    plan.toggle(HighTier);
    EXPECT_EQ(plan.amountRange(HighTier, PayCoin), (PayRange{0, 50, 3}));
    for (PayResource closed : {PayToken, PayGold, PayCrop}) {
        EXPECT_EQ(plan.amountRange(HighTier, closed), PayRange{});
        // Choosing an amount for a closed resource is ignored, which is why the old 7 tokens are
        // still there afterwards.
        plan.chooseAmount(HighTier, closed, 1);
    }
    EXPECT_EQ(plan.pay().tiers[HighTier].amounts, (PayAmounts{3000, 7, 0, 0}));
    // This second toggle switches the tier off, and only that clears the old amounts.
    plan.toggle(HighTier);
    EXPECT_FALSE(plan.paysAnything());
}

// ---------------------------------------------------------------- the windows

class LegionPayTest : public CityTest {
protected:
    // Reading, setting, funding and collecting all go through this one action, so refuseNext and
    // hold catch whichever pay request comes next.
    static constexpr const char* action = "AllianceTaskAction";

    // Its pool holds 73000 silver, 14 tokens, 48 gold and 25000 crop; with him it has four low places and two high ones.
    void join(Office office, int contribution = 0) {
        edit([=](Player& player) {
            practice::legionNamed("桃园盟").enlist(player, office);
            practice::addContribution(player, contribution);
        });
        // Ends on the technology page, where the buttons for collecting, setting and funding the
        // pay are found.
        tap("buttonJTClick");
        tap("我的军团");
        tap("军团科技");
    }
    // The path begins with a dot, as in ".pool.crop"; an empty path replaces the whole pay.
    void setPay(const std::string& path, const Json::Value& value) { set("shared.legion-1.pay" + path, value); }
    static PayAmounts purse() {
        return {static_cast<int>(profile()->getCoin()), static_cast<int>(profile()->getToken()),
                static_cast<int>(profile()->getGold()), static_cast<int>(profile()->getCrop())};
    }
    // What was spent comes out negative, so one comparison covers both receiving and funding.
    static PayAmounts gainSince(const PayAmounts& before) {
        PayAmounts gain = purse();
        for (PayResource resource : payResources) gain[resource] -= before[resource];
        return gain;
    }
    // The remark is drawn in several pieces of text, which have to be joined before they can be
    // compared.
    std::string remarkIn(const char* container) const {
        std::string remark;
        for (const std::string& letter : texts(container)) remark += letter;
        return remark;
    }
};

TEST_F(LegionPayTest, AMemberCollectsBothTiersOnceAWeek) {
    // One point below the 500 that the high tier asks, so its button is closed while the low one
    // is open.
    join(Office::Member, 499);
    tap("领取军饷");
    picture("pay receipt");
    EXPECT_EQ(text("gLaberNum2"), "30000");
    EXPECT_EQ(text("labelLeftGold"), "48");
    EXPECT_FALSE(canTap("gBtnGet"));

    const PayAmounts before = purse();
    refuseNext(action, "名额已满");
    tap("dBtnGet");
    EXPECT_EQ(told(), "名额已满");
    EXPECT_EQ(risen(), "");
    EXPECT_FALSE(profile()->getIsHasGetDTaskGold());

    // While the answer is held the button keeps its word and no success is announced; both change
    // when it comes.
    hold(action);
    tap("dBtnGet");
    EXPECT_EQ(text("dBtnGet") + risen(), "领取");
    release(action);
    EXPECT_EQ(text("dBtnGet") + risen(), "已领取领取军饷成功");
    EXPECT_EQ(gainSince(before), (PayAmounts{8000, 2, 5, 3000}));
    // The open window keeps the 48 gold it was drawn with. After reopening it shows 43, less the 5
    // just collected.
    EXPECT_EQ(text("labelLeftGold"), "48");
    EXPECT_FALSE(canTap("dBtnGet"));

    closeWindow();
    edit([](Player& player) { practice::addContribution(player, 1); });
    tap("领取军饷");
    EXPECT_EQ(text("labelLeftGold"), "43");
    EXPECT_FALSE(canTap("dBtnGet"));
    tap("gBtnGet");
    // Measured from before the first payment, so both tiers are in it: 8000 + 30000 silver, 2 + 5
    // tokens, 5 + 20 gold and 3000 + 10000 crop.
    EXPECT_EQ(gainSince(before), (PayAmounts{38000, 7, 25, 13000}));

    // Five days lead into the next week, which opens both tiers again.
    moveClock(5 * 24 * 3600);
    catchUp();
    EXPECT_TRUE(canTap("dBtnGet") && canTap("gBtnGet"));
    EXPECT_EQ(text("dBtnGet"), "领取");
}

TEST_F(LegionPayTest, APoolThatLacksOneCropPaysNothing) {
    join(Office::Member, 500);
    // The low tier pays 3000 crop, so one unit is missing, and the other resources must not be
    // paid in part.
    setPay(".pool.crop", 2999);
    // Characters that mean something in markup have to reach the player as he would type them.
    setPay(".remark", "A&B<3");
    tap("领取军饷");
    EXPECT_EQ(remarkIn("contentContainer"), "A&B<3");
    tap("dBtnGet");
    EXPECT_THAT(told(), HasSubstr("军饷不足"));
    // The one request is that of the opening window; the shortage is noticed without asking the
    // server again.
    EXPECT_EQ(sent(action).size(), 1u);
    EXPECT_TRUE(canTap("dBtnGet"));
}

TEST_F(LegionPayTest, TheReceiptClosesUpWhereTiersAreMissing) {
    join(Office::Member, 500);
    // Measured within the window's layout, so that positions of different openings can be
    // compared. A missing button gives 0.
    const auto heightOf = [&](const char* name) {
        return node(name) ? window()->getXuiNode()->convertToNodeSpace(screen::middleOf(node(name))).y : 0;
    };
    tap("领取军饷");
    // Taken while both tiers are shown: the upper place belongs to the high tier, and a lone low
    // tier is expected to move up into it.
    const float upper = heightOf("gBtnGet"), pool = heightOf("labelLeftCoin");
    for (const auto& [hasLow, hasHigh] : {std::pair(true, false), {false, true}, {false, false}}) {
        closeWindow();
        setPay(".low", object({{"contribution", 100}, {"gold", hasLow ? 1 : 0}}));
        setPay(".high", object({{"contribution", 100}, {"gold", hasHigh ? 1 : 0}}));
        tap("领取军饷");
        picture(std::string("pay receipt with") + (hasLow ? " low" : hasHigh ? " high" : " none"));
        EXPECT_FLOAT_EQ(heightOf("dBtnGet"), hasLow ? upper : 0);
        EXPECT_FLOAT_EQ(heightOf("gBtnGet"), hasHigh ? upper : 0);
        // The pool's lines rise by 75 for each missing tier, thus by 150 when both are gone.
        EXPECT_FLOAT_EQ(heightOf("labelLeftCoin"), pool + (hasLow || hasHigh ? 75 : 150));
        EXPECT_EQ(sees("高档"), hasHigh);
    }
}

TEST_F(LegionPayTest, TheLeaderSetsThePay) {
    join(Office::Leader);
    // Replaces the whole pay: silver in the pool, no low tier, and 3 gold left from an older high
    // tier that should turn up again below.
    setPay("", object({{"pool", object({{"coin", 12345}})}, {"high", object({{"gold", 3}})}}));
    tap("设置军饷");
    EXPECT_EQ(text("dNum") + "/" + text("gNum"), "4/2");
    tap("dOpenClick");
    picture("pay setting of one tier");
    slideTo(30, "dSliderContainer1");
    slideTo(5, "dSliderContainer2");
    tap("dBtnMax3");
    slideTo(2, "dSliderContainer4");
    slideTo(1, "dSliderContainer5");
    tap("setButton");
    // Names one tier, as the high one is still off. Declining keeps the window open with all that
    // was chosen.
    EXPECT_THAT(answer(false), HasSubstr("一档"));

    tap("gOpenClick");
    // On being switched on the high tier takes over the low tier's 3000 as its contribution and
    // brings back its old 3 gold.
    EXPECT_EQ(text("gLaberNum1") + "/" + text("gLaberNum4"), "3000/3");
    tap("gBtnMax1");
    slideTo(6, "gSliderContainer2");
    slideTo(4, "gSliderContainer3");
    slideTo(2, "gSliderContainer5");
    // Fills up to the need, 4 times 5000 and 2 times 6000, which makes 32000. The pool has 12345,
    // so the leader pays the remaining 19655.
    tap("coinMax");
    slideTo(3, "tokenSliderContainer");
    slideTo(4, "goldSliderContainer");
    slideTo(2, "cropSliderContainer");
    tap("btnShowInfoClick");
    picture("pay explanation");
    tap(Vec2(400, 450));
    picture("pay setting");

    const PayAmounts before = purse();
    // A refusal must cost nothing and keep the window with its choices, because the next attempt
    // sends them again unchanged.
    refuseNext(action, "元宝不足");
    tap("setButton");
    EXPECT_THAT(answer(true), HasSubstr("两档"));
    EXPECT_EQ(told(), "元宝不足");
    EXPECT_EQ(purse(), before);

    sent();
    tap("setButton");
    answer(true);
    EXPECT_EQ(risen(), "设置军饷数据成功\n您已成功补充军饷19655银币\n您已成功补充军饷3军令\n"
                       "您已成功补充军饷4元宝\n您已成功补充军饷2000粮草");
    EXPECT_EQ(gainSince(before), (PayAmounts{-19655, -3, -4, -2000}));
    // After the setting the technology list is loaded again, and the window closes.
    EXPECT_THAT(sent(), ElementsAre(action, "AllianceTechListAction"));
    EXPECT_FALSE(window<XUIJTTaskSetCtrl>());

    tap("领取军饷");
    std::string shown;
    for (const char* tier : {"dLaberNum", "gLaberNum"}) {
        // Walks through the labels numbered 1 to 5 of each tier: contribution, silver, tokens,
        // gold and crop.
        for (char number = '1'; number <= '5'; ++number) shown += text(std::string(tier) + number) + " ";
    }
    EXPECT_EQ(shown, "3000 5000 5 2 1000 5000 6000 4 3 2000 ");
    EXPECT_FALSE(sees("dBtnGet") || sees("gBtnGet"));
}

TEST_F(LegionPayTest, ASettingIsVoidWhenAMemberHasLeftMeanwhile) {
    join(Office::Leader);
    setPay(".isSetThisWeek", false);
    tap("设置军饷");
    tap("dOpenClick");
    tap("coinMax");
    // The number of places is part of the plan. When it no longer fits, the server refuses,
    // nothing is paid, the window closes and the list is loaded a second time.
    edit([](Player& player) { practice::leaveLegion(*practice::legionOf(player).members().back()); });
    const PayAmounts before = purse();
    tap("setButton");
    answer(true);
    EXPECT_EQ(told() + risen(), "军团人数发生变化，请重新操作。");
    EXPECT_EQ(purse(), before);
    EXPECT_FALSE(window<XUIJTTaskSetCtrl>());
    EXPECT_EQ(sent("AllianceTechListAction").size(), 2u);
}

TEST_F(LegionPayTest, AnOfficerFundsThePayAndIsListed) {
    join(Office::Overseer);
    // 18 tokens are exactly the need, 4 times 2 and 2 times 5. Silver needs 92000, so 79500 leaves
    // 12500 open, of which 12 whole thousands can be given.
    setPay(".pool.token", 18);
    setPay(".pool.coin", 79500);
    set("definitions.allianceDefinition.whichTaskOpen", "true@true@false@true");
    tap("补充军饷");
    EXPECT_EQ(text("laberTokenNum"), "已补满");
    EXPECT_FALSE(canTap("tokenMax") || canTap("goldMax") || sees("contentClick"));
    // With nothing chosen the button just closes the window; the one request counted is that of
    // the opening.
    tap("suppleClick");
    EXPECT_FALSE(window<XUIJTTaskOfficerCtrl>());
    EXPECT_EQ(sent(action).size(), 1u);

    tap("补充军饷");
    tap("coinMax");
    slideTo(3, "cropSliderContainer");
    // Somebody else has filled the pool meanwhile, so the 12000 would go beyond the need. The
    // refusal must leave the chosen amounts in place for another try.
    setPay(".pool.coin", 92000);
    tap("suppleClick");
    EXPECT_THAT(told(), HasSubstr("超过了军饷所需"));
    EXPECT_EQ(text("labelLeftCoin") + "/" + text("laberCoinNum") + "/" + text("laberCropNum"), "79500/12000/3000");
    setPay(".pool.coin", 79500);
    picture("pay funding");
    const PayAmounts before = purse();
    tap("suppleClick");
    EXPECT_EQ(risen(), "补充军饷成功\n您已成功补充军饷12000银币\n您已成功补充军饷3000粮草");
    EXPECT_EQ(gainSince(before), (PayAmounts{-12000, 0, 0, -3000}));

    // The total of silver is shortened to 10万 from 100000 on, while the same number of tokens is
    // written out and 99999 crop is still shown in full.
    setPay(".given." + uid, object({{"coin", 100000}, {"token", 100000}, {"gold", 7}, {"crop", 99999}}));
    setPay(".givenThisWeek." + uid + ".gold", -1);  // shown as none
    tap("补充军饷");
    EXPECT_EQ(text("labelLeftCoin"), "91500");
    tap("listClick");
    picture("pay givers");
    EXPECT_THAT(texts(row(3)),
                ElementsAre(profile()->getName(), "督军", "12000", "0", "0", "3000", "10万", "100000", "7", "99999"));
}

TEST_F(LegionPayTest, TheLeaderWritesTheRemark) {
    join(Office::Leader);
    tap("补充军饷");
    tap("contentClick");
    const std::string old = remarkIn("contentGetContainer");
    EXPECT_THAT(old, HasSubstr("捐献科技"));

    // Two markup characters and 198 others make 200, the longest remark; the two typed after them
    // must be cut off.
    std::string longest = "<&";
    for (int count = 2; count < 200; ++count) longest += "饷";
    type("contentContainer", longest + "多余");
    picture("pay remark");
    refuseNext(action);
    tap("btnSendContentClick");
    // The remark shown above the field may change only after the server has accepted the new one.
    EXPECT_EQ(remarkIn("contentGetContainer"), old);

    tap("btnSendContentClick");
    EXPECT_EQ(risen(), "保存备注成功");
    EXPECT_EQ(remarkIn("contentGetContainer"), longest);
    EXPECT_EQ(sent(action).back()["content"], practice::toBase64(longest));

    // Nothing has been typed since the save, so this sends an empty remark and clears the old one.
    tap("btnSendContentClick");
    EXPECT_EQ(remarkIn("contentGetContainer"), "");
}

TEST_F(LegionPayTest, ARemarkIsSavedWithoutItsBannedWord) {
    configure("channel", "YiDong");
    join(Office::Leader);
    tap("补充军饷");
    tap("contentClick");
    type("contentContainer", "去钓鱼岛");
    tap("btnSendContentClick");
    // He is told that the text is unfit, yet it is saved with stars in place of the word, and the
    // window shows the same version as the server.
    EXPECT_EQ(told(), "输入内容不符合规范");
    EXPECT_EQ(server.get("shared.legion-1.pay.remark"), "去***");
    EXPECT_EQ(remarkIn("contentGetContainer"), "去***");
}

TEST_F(LegionPayTest, WithoutTheFirstAnswerNothingIsDone) {
    join(Office::Leader);
    // The order counts: the remark window is reached from the funding window, which therefore
    // stays open after its turn. Only the setting window is closed within the loop.
    const std::pair<const char*, std::vector<const char*>> windows[] = {
        {"设置军饷", {"dOpenClick", "gOpenClick", "coinMax", "setButton"}},
        {"补充军饷", {"goldMax"}},
        {"contentClick", {"btnDefaultClick", "btnSendContentClick"}},
    };
    for (const auto& [way, buttons] : windows) {
        refuseNext(action);
        tap(way);
        sent();
        for (const char* button : buttons) {
            tapBlindly(button);
            settle();
            // A button that does nothing must still spring back and not stay pressed.
            EXPECT_FALSE(node<XLMenuItem>(button)->isSelected()) << button;
        }
        EXPECT_THAT(sent(), IsEmpty()) << way;
        if (window<XUIJTTaskSetCtrl>()) closeWindow();
    }
    closeWindow();
    closeWindow();

    hold(action);
    tap("领取军饷");
    recharge(1);
    release(action);
    EXPECT_FALSE(sees("dBtnGet")) << "a leader has no pay";
}

TEST_F(LegionPayTest, AnswersOutliveTheirWindows) {
    join(Office::Overseer, 500);
    // The request leaves, the windows close and only then the answer comes. It has to find its way
    // without the window that asked.
    const auto closeBeforeTheAnswerTo = [&](const char* button) {
        hold(action);
        tap(button);
        for (XLUIViewController* each : screen::windows()) each->hideByDefaultAnim();
        settle();
        release(action);
    };
    closeBeforeTheAnswerTo("设置军饷");

    open(XUIJTTaskGetCtrl::create());
    closeBeforeTheAnswerTo("gBtnGet");
    EXPECT_EQ(risen(), "领取军饷成功");

    open(XUIJTTaskOfficerCtrl::create());
    tap("goldMax");
    closeBeforeTheAnswerTo("suppleClick");
    // The need is 4 times 5 and 2 times 20, together 60 gold. The pool had 48 and lost 20 to the
    // pay just collected, so 60 - 28 = 32 are given.
    EXPECT_THAT(risen(), HasSubstr("32元宝"));

    edit([](Player& player) { practice::appoint(player, Office::Leader); });
    open(XUIJTTaskSetContentCtrl::create());
    closeBeforeTheAnswerTo("btnSendContentClick");
    EXPECT_EQ(risen(), "保存备注成功");
}

TEST_F(LegionPayTest, HeIsExpelledWhileHeLooksAtThePay) {
    join(Office::Member, 500);
    tap("领取军饷");
    // He is removed on the server while the receipt still shows its buttons, so the refusal has to
    // come from the answer.
    server.edit([](Player& player) { practice::leaveLegion(player); });
    const PayAmounts before = purse();
    tap("gBtnGet");
    EXPECT_EQ(told(), "您还没有加入军团");
    EXPECT_EQ(purse(), before);
    tap("listClick");
    EXPECT_THAT(rows(), IsEmpty());
}
