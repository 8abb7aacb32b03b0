/*
 * Plays the reward windows through their buttons and checks both what they show and what the
 * player gains on the server. A typical test prepares player data, prize definitions or a server
 * answer, opens a window from the city, taps, and compares the purse before and after. The server
 * and its player are shared by the steps of a test, so each step builds on the rewards taken and
 * the days passed before it. Prepared answers and definitions have to be in place before the
 * window that reads them is opened.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/item/XNodeEquieInfoTip.h"
#include "game/ui/reward/XNodeActive.h"
#include "game/ui/reward/XNodeActive2.h"
#include "game/ui/reward/XUIRewardActiveCtrlNew.h"
#include "game/ui/reward/XUIRewardLoginCtrl.h"
#include "game/ui/reward/XUIRewardOnlineCtrl.h"
#include "game/ui/reward/XUIRewardOnlineNewCtrl.h"
#include "tests/game/CityFixture.h"

namespace {

using Amounts = std::map<std::string, long long>;
using practice::list;
using practice::object;

// Reads amounts from the server rather than from the labels or the client's profile, so a reward
// that is only painted on the screen does not count as a gain.
struct RewardsTest : CityTest {
    Amounts purse() const {
        Amounts all;
        for (const std::string key : {"coin", "exploits", "crop", "gold", "token", "prestige"})
            all[key] = server.get("user." + key).asInt64();
        return all;
    }
    // Compares two snapshots around a single tap. Amounts that stay the same are left out, so an
    // empty map means that the tap paid nothing, and a loss would show as a negative number.
    Amounts gainsOf(const Target& button) {
        const Amounts before = purse();
        tap(button);
        Amounts gains;
        // Both snapshots hold the same fixed keys, so at() cannot miss.
        for (const auto& [key, amount] : purse()) {
            if (amount != before.at(key)) gains[key] = amount - before.at(key);
        }
        return gains;
    }
    // Goes past the window straight to the server, which shows that a disabled button is not the
    // only thing that stops a second claim. An answer with a "message" member counts as a refusal.
    bool isRefused(const std::string& action, const Json::Value& params) {
        return server.act(uid, action, params).isMember("message");
    }
    // Key and value are pasted into the JSON unescaped, so neither may contain a quote or a
    // backslash.
    static void definePrize(const std::string& key, const std::string& value) {
        XGlobalDefinition::readText(R"({"prizeDefinition": {")" + key + "\": \"" + value + "\"}}", false);
    }
    Node* prize(int index) const { return findAll<PrizeCell>().at(index); }
    // Every prize cell has a button of this name, so the search must be confined to one cell.
    Target take(int index) const { return Target("takeReward").in(prize(index)); }
    std::vector<std::string> timedPrizes() const {
        std::vector<std::string> shown;
        for (Node* cell : findAll<TimedRewardCell>()) shown.push_back(text(cell));
        return shown;
    }
    // Activities may be written with single quotes, which all become double ones here; a text with
    // an apostrophe would therefore break the JSON. The answer is set before the tap that opens
    // the window.
    void openActivities(const std::string& activities) {
        std::string json = "{'data': {'活动列表': {'活动': " + activities + "}}}";
        std::ranges::replace(json, '\'', '"');
        server.setAnswer("SyncActivityAction", json);
        tap("buttonEveryDayClick");
    }
    void openVitality() {
        tap("buttonEveryDayClick");
        tap("活跃奖励");
    }
};

// ---------------------------------------------------------------- activities

TEST_F(RewardsTest, AnActivityIsTakenOnceADay) {
    tap("buttonEveryDayClick");
    picture("activities");
    EXPECT_FALSE(sees("新春庙会"));
    // Only the next request is refused: the first tap pays nothing and shows the message, and the
    // same button then still works for the second.
    refuseNext("ActivityPrizeAction", "稍后再试");
    EXPECT_THAT(gainsOf("btnTake"), IsEmpty());
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_EQ(gainsOf("btnTake"), (Amounts{{"token", 5}}));
    EXPECT_FALSE(isEnabled("btnTake"));
    EXPECT_TRUE(isRefused("ActivityPrizeAction", object({{"activityName", "每日犒赏"}})));
    EXPECT_FALSE(isEnabled("btnGo"));  // it leads nowhere
    tap("良禽择木");
    EXPECT_FALSE(sees("btnTake"));
    tap("btnGo");
    ASSERT_EQ(screen::windows().size(), 1u);
    EXPECT_TRUE(sees("XUIUpdateCountryCtrl"));
    closeWindow();

    passMidnight();
    set("user.taxesdTimes", 3);
    tap("buttonEveryDayClick");
    EXPECT_TRUE(isEnabled("btnTake"));
    tap("征收有礼");
    // The reward is paid although the reload of the list that follows it is refused.
    refuseNext("SyncActivityAction");
    EXPECT_EQ(gainsOf("btnTake"), (Amounts{{"coin", 20000}}));
    // The result is dropped on purpose: the call empties the record, so that the check below sees
    // only requests made by switching rows.
    sent();
    tap("每日犒赏");
    tap("征收有礼");
    EXPECT_TRUE(isEnabled("btnTake"));
    EXPECT_THAT(sent(), IsEmpty()) << "the list is loaded anew after a reward only";
}

TEST_F(RewardsTest, AnActivityBorrowsNothingFromTheOneBefore) {
    // Of five entries two are shown: the bare number, the entry whose open is a boolean and the
    // one without a name are passed over. Order is compared as a number, for as text "10" would
    // come before "2" and A before C.
    openActivities(R"([{'name': 'A', 'order': '10', 'open': 'open', 'redirect': 'elsewhere'}, 7, {'name': 'X', 'open': true},
        {'order': '2', 'open': 'open', 'hasButton': true, 'showButton': true},
        {'name': 'C', 'order': '2', 'open': 'open', 'redirect': 'RemainsTaxesAction', 'describe': '说明'}])");
    EXPECT_THAT(texts("tabelViewContainer"), ElementsAre("C", "A"));
    tapRow(1);
    sent();
    tap("btnTake");
    EXPECT_FALSE(isEnabled("btnGo"));
    EXPECT_THAT(sent(), IsEmpty());
    ASSERT_TRUE(window<XUIRewardActiveCtrlNew>());

    tapRow(0);
    // C has just filled in its description and its button, so anything left over from it would be
    // seen after the empty load.
    window<XUIRewardActiveCtrlNew>()->loadData(nullptr);
    EXPECT_TRUE(sees("暂无活动"));
    EXPECT_FALSE(sees("说明") || sees("btnGo") || sees("labelAciName"));
    closeWindow();
    tap("buttonEveryDayClick");
    tapRow(2);
    tap("btnGo");
    EXPECT_FALSE(window()) << "an unknown key only closes the window";
}

// ---------------------------------------------------------------- vitality

TEST_F(RewardsTest, VitalityGrowsWithDeedsAndPaysWhatItShows) {
    openVitality();
    EXPECT_EQ(text(prize(0)), "+3000 +300 +600 活跃度 20 领取");
    EXPECT_FALSE(isEnabled(take(1)) || sees("招募武将"));
    EXPECT_EQ(gainsOf(take(0)), (Amounts{{"coin", 3000}, {"exploits", 300}, {"crop", 600}}));
    EXPECT_THAT(risen(), HasSubstr("领取成功"));
    EXPECT_FALSE(sees(take(0)));
    // Tier 0 has just been taken, tier 1 is not reached yet, and 4 and -1 lie outside the four
    // tiers.
    for (const int tier : {0, 1, 4, -1}) EXPECT_TRUE(isRefused("VitalityPrizeAction", object({{"boxOrderNum", tier}})));
    tapRow(0);  // it leads nowhere
    tap("征收赋税");
    EXPECT_FALSE(window<XUIRewardActiveCtrlNew>());
    EXPECT_TRUE(sees("XUIRemainsController"));
    closeWindow();

    // The deeds are done on the server directly, without their own windows.
    server.act(uid, "RemainsTaxesAction");
    server.act(uid, "CollectFreeSoldierAction");
    set("user.level", 35);
    openVitality();
    EXPECT_TRUE(sees("招募武将")) << "at exactly its level";
    pass(3);
    picture("vitality");
    EXPECT_EQ(text(row(1)), "征收赋税 1/3 15");
    EXPECT_EQ(text(row(2)), "征召义兵 完成 10");
    // The finished deed adds its 10 to the 20 that opened the first tier; the taxes, at 1 of 3,
    // add nothing of their 15 yet.
    EXPECT_EQ(profile()->getVitality(), 30);
    set("user.level", 36);
    EXPECT_THAT(text(prize(1)), testing::StartsWith("+7200 ")) << "he rises while he looks";
    set("user.level", 34);
    EXPECT_FALSE(sees("招募武将"));
    closeWindow();

    passMidnight();
    open(XUIRewardActiveCtrl::create());
    picture("vitality window");
    EXPECT_EQ(text(row(2)), "征召义兵 0/1 10");
    EXPECT_TRUE(isEnabled(take(0)));
}

TEST_F(RewardsTest, EachCellTakesItsOwnTierWhateverCameBefore) {
    definePrize("vitalityPrize", "1|2|3");
    set("user.isHasDrawVitalityPrize", list());
    openVitality();
    closeWindow();
    // Four cells must come out of five tiers, after a window that was built from three. In the
    // first tier the leading 1 shows as +30 while the 5 stays +5, so only some fields are scaled;
    // zeros are left out and the extra 9 is ignored.
    definePrize("vitalityPrize", "1@0@0@5@9|2|3|2147483647|5");
    openVitality();
    EXPECT_EQ(findAll<PrizeCell>().size(), 4u);
    EXPECT_EQ(text(prize(0)), "+30 +5 活跃度 20 领取");
    hold("VitalityPrizeAction");
    tap(take(0));
    EXPECT_FALSE(isEnabled(take(0))) << "a second tap is refused";
    // The window goes while its request is still held, so the answer arrives with no cell left to
    // update.
    closeWindow();
    release("VitalityPrizeAction");
    EXPECT_EQ(sent("VitalityPrizeAction").at(0)["boxOrderNum"], 0);
}

// ---------------------------------------------------------------- signing in

TEST_F(RewardsTest, SigningInCountsTheDaysInARow) {
    for (int day = 0; day < 2; ++day) passMidnight();
    tap("buttonLoginRewardClick");
    EXPECT_EQ(text(prize(1)), "第2天 +6000 +600 +10 +2 领取");
    EXPECT_FALSE(isEnabled(take(3)));
    refuseNext("SignPrizeDrawAction");
    EXPECT_THAT(gainsOf(take(1)), IsEmpty());
    EXPECT_EQ(gainsOf(take(1)), (Amounts{{"coin", 6000}, {"exploits", 600}, {"gold", 10}, {"token", 2}}));
    EXPECT_FALSE(sees(take(1)));
    pass(4);
    picture("login reward");
    // The window stays open over midnight, and the cell that was closed above must open without a
    // reload by hand.
    passMidnight();
    settle();
    EXPECT_TRUE(isEnabled(take(3)));

    // A weak pointer does not keep the window alive, so it turns empty on closing only if nothing
    // else still holds the window.
    const WeakPtr<XUIRewardLoginCtrl> opened = window<XUIRewardLoginCtrl>();
    const Node* count = opened->getXuiNode()->getChildByTag(6);
    EXPECT_EQ(count->getChildren().size(), 1u);
    set("user.loginSignTitalTimes", 7);
    EXPECT_THAT(count->getChildren(), IsEmpty());
    closeWindow();
    EXPECT_FALSE(opened);

    set("user.loginSignTitalTimes", 3);
    goToCover();
    // Two days pass while he is logged out, so the row is broken and the count starts again at 1
    // instead of going on from 3.
    moveClock(2 * 86400);
    logIn();
    EXPECT_EQ(profile()->getLoginSignTitalTimes(), 1);
}

// ---------------------------------------------------------------- the timed series

TEST_F(RewardsTest, TheOpeningRewardsAreTakenToTheirEnd) {
    tap("buttonOnlineRewardClick");
    picture("opening reward");
    EXPECT_THAT(timedPrizes(), ElementsAre("银币 5000", "战功 200", "元宝 10", "开天斧"));
    const Target look = Target("btnCheckClick").at(3);
    // The point is measured before the first tap, because the second one must land there at once,
    // whatever covers the button by then.
    const Vec2 point = screen::middleOf(node(look));
    tapHastily(look);
    StageTest::tap(point);  // a double tap
    settle();
    picture("opening reward tip");
    EXPECT_TRUE(find<XNodeEquieInfoTip>());
    tap(Vec2{400, 20});
    // The fourth prize is a piece of equipment, which the purse does not cover, so it is counted
    // separately.
    const int pieces = profile()->getPEquips()->count();
    EXPECT_EQ(gainsOf("takeBtn"), (Amounts{{"coin", 5000}, {"exploits", 200}, {"gold", 10}}));
    EXPECT_EQ(profile()->getPEquips()->count(), pieces + 1);
    EXPECT_FALSE(window());
    // Level 0 has been taken, and the time for level 1 has not come.
    for (const int level : {0, 1}) EXPECT_TRUE(isRefused("OnlinePrizeDrawAction", object({{"level", level}})));

    definePrize("onlineResourcePrizes", "5000@200@10|8000@0@20|12000@500@30|20000@1000@50|50000@2000@100");
    // These are levels 1 to 4. A zero amount gets no cell: 8000@0@20 gives two cells and a further
    // prize makes three, while 20000@1000@50 shows just its own three.
    for (const size_t cells : {3, 4, 3, 4}) {
        moveClock(3600);
        tap("buttonOnlineRewardClick");
        EXPECT_EQ(timedPrizes().size(), cells);
        tap("takeBtn");
    }
    EXPECT_TRUE(profile()->getOnlinePrizeFinish());
    set("user.onlinePrizeFinish", false);  // the level alone must do
    tap("buttonOnlineRewardClick");
    pass(2.5f);
    EXPECT_THAT(timedPrizes(), IsEmpty());
    EXPECT_FALSE(isEnabled("takeBtn"));
}

// The counterpart of the end of the test before: here the flag alone must end the series, there
// the level alone.
TEST_F(RewardsTest, ASeriesThatTheServerHasEndedOffersNothing) {
    set("user.onlinePrizeFinish", true);  // the level may stay at the last one
    tap("界面按钮_开服");
    EXPECT_THAT(timedPrizes(), IsEmpty());
    EXPECT_FALSE(isEnabled("takeBtn"));
}

TEST_F(RewardsTest, TheOnlineRewardIsWaitedForAndBeginsAnewNextDay) {
    // Most of the wait is skipped by the clock, and the last seconds are lived through so that the
    // countdown itself is seen to reach zero.
    moveClock(50);
    tap("buttonOnlineRewardNewClick");
    picture("online reward");
    EXPECT_THAT(timedPrizes(), ElementsAre("战功 300", "粮草 600", "威望 60", "军令 1"));
    EXPECT_FALSE(isEnabled("takeBtn"));
    waitUntil([&] { return isEnabled("takeBtn"); }, 12);
    EXPECT_TRUE(sees("00:00"));
    EXPECT_EQ(gainsOf("takeBtn"), (Amounts{{"exploits", 300}, {"crop", 600}, {"prestige", 60}, {"token", 1}}));
    for (int level = 1; level < 4; ++level) {
        moveClock(1800);
        tap("buttonOnlineRewardNewClick");
        tap("takeBtn");
    }
    tap("buttonOnlineRewardNewClick");
    EXPECT_THAT(timedPrizes(), IsEmpty());
    EXPECT_FALSE(sees("labelHint"));
    picture("online reward at its end");
    passMidnight();
    settle();
    EXPECT_THAT(timedPrizes(), Contains("战功 300"));
    EXPECT_TRUE(sees("labelHint"));
    EXPECT_FALSE(isEnabled("takeBtn"));
    // The clock jumps without any ticks in between. The countdown must follow the clock, since one
    // that subtracted a second per tick would still be far from its end after 2.5 seconds.
    moveClock(3600);  // in the background
    pass(2.5f);
    EXPECT_TRUE(isEnabled("takeBtn"));
}

TEST_F(RewardsTest, LessThanASecondEndsWithTheFirstTick) {
    // The time is in milliseconds and is changed in the client's profile only. The server keeps
    // its own, which is why it refuses the claim below.
    profile()->setEveryDayOnlinePrizeTime(static_cast<long long>(XUserProfileManager::getCurrentTimeSeconds() * 1000) + 400);
    auto* opened = XUIRewardOnlineNewCtrl::create();
    opened->showByDefaultAnim();
    EXPECT_FALSE(opened->getTakeBtn()->isEnabled());
    pass(1.2f);
    EXPECT_TRUE(opened->getTakeBtn()->isEnabled());
    EXPECT_FALSE(sees("00:00"));

    tap("takeBtn");  // the server knows better
    EXPECT_EQ(told(), "领取时间还没有到");
    EXPECT_TRUE(isEnabled("takeBtn"));
}

}  // namespace
