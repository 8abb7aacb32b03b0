/*
 * Plays the arena window against a practice server and checks the window's texts, the requests
 * sent and the player's profile. The window asks for its data as it opens, so a test prepares the
 * refusal, the canned answer or the language before it calls enter. Further taps then challenge an
 * opponent or take the reward, and the checks compare what the window shows with the profile.
 */
#include "game/ui/arena/ArenaCells.h"
#include "game/ui/arena/XUIYanWuCtrl.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *asking = "LuoYangUpdateAction", *challenging = "LuoyangBattleAction", *taking = "LuoYangRewardAction";

struct ArenaTest : CityTest {
    void enter() { open(XUIYanWuCtrl::create()); }
    // Index 0 is the opponent just ahead of the player: the tests find rank - 1 there and rank - 5
    // at index 4.
    XNodeYanwuCellR* card(int index) const { return findAll<XNodeYanwuCellR>().at(index); }
};

TEST_F(ArenaTest, WinnerTakesTheRankOfTheBeaten) {
    tap("buttonWorldClick");
    tap("洛阳演武");
    picture("arena");
    const int rank = profile()->getLuoyangTop();
    // The name has to be read before the fight, since the win changes who stands at which rank.
    const std::string beaten = text(card(0)->getNameLabel());
    EXPECT_EQ(text(card(0)->getRankLabel()), std::to_string(rank - 1));
    EXPECT_EQ(text(card(4)->getRankLabel()), std::to_string(rank - 5));
    tap(card(0)->getBtnChallenge());
    waitFor("btnCloseClick", 120);
    tap("btnCloseClick");

    waitFor("curRankLabel");
    picture("arena after a win");
    EXPECT_EQ(text("curRankLabel"), std::to_string(rank - 1));
    // Rows count from zero, so index rank - 1 is the row of the player's old rank, where the
    // beaten opponent must now stand.
    EXPECT_THAT(text(row(rank - 1, "scrollContainerL")), HasSubstr(beaten));
    EXPECT_THAT(text(window()), testing::AllOf(HasSubstr("你挑战“" + beaten + "”，获胜"), HasSubstr("今日还可免费挑战 4 次")));
    tap(row(0, "scrollContainerL"));
    EXPECT_TRUE(sees("XUIPlayerInfoController"));
}

TEST_F(ArenaTest, RewardIsTakenOnceUntilTheEvening) {
    enter();
    const auto coin = profile()->getCoin();
    refuseNext(taking);
    tap("takeBtn");
    EXPECT_EQ(told(), "refused");
    // The answer is held back so that the second tap falls while the first claim is still under
    // way.
    hold(taking);
    tap("takeBtn");
    tapBlindly("takeBtn");
    release(taking);
    // The refused claim and the held one make two; the blind tap in between must not add a third.
    EXPECT_EQ(sent(taking).size(), 2u);
    EXPECT_EQ(told(), "");
    EXPECT_EQ(risen(), "领取成功");
    EXPECT_GT(profile()->getCoin(), coin);
    EXPECT_FALSE(canTap("takeBtn"));
    for (const bool isEvening : {false, true}) {
        // The move is relative to the present time. The first round lands at 20:59 and the second
        // at 21:01, so the reward must come back at 21:00.
        moveClock(server.secondsToMidnight() - 3 * 3600 + (isEvening ? 60 : -60));
        pass(2);
        EXPECT_EQ(canTap("takeBtn"), isEvening);
    }
}

TEST_F(ArenaTest, PaidChallengesDoubleInPriceAndACoolDownBarsThem) {
    set("user.luoyangBattleTimes", 7);
    enter();
    EXPECT_THAT(text(window()), HasSubstr("本次挑战需要 40 元宝"));
    // The price starts at 10 after 5 challenges and doubles with each further one, which gives 40
    // after 7. After 2000 it would overflow, so it stops at the largest 32-bit signed number.
    for (const auto& [times, price] : {std::pair{5, "10"}, {7, "40"}, {2000, "2147483647"}}) {
        set("user.luoyangBattleTimes", times);
        tap(card(4)->getBtnChallenge());
        EXPECT_EQ(answer(false), std::string("是否消耗") + price + "元宝进行挑战？");
    }
    EXPECT_THAT(sent(challenging), IsEmpty());

    edit([](practice::Player& player) { useCoolDown(player, practice::CoolDown::ArenaChallenge, practice::minute); });
    tap(card(4)->getBtnChallenge());
    EXPECT_THAT(text("labelDes"), HasSubstr("洛阳演武挑战"));
    set("user.luoyangBattleTimes", 6);
    tap("buttonConfirmClicked");
    // Gold is read only after the cool-down is confirmed, so that just the challenge counts: 6
    // challenges lie between the prices 10 and 40 and cost 20.
    const int gold = profile()->getGold();
    tap(card(4)->getBtnChallenge());
    answer(true);
    waitUntil([&] { return profile()->getGold() == gold - 20; }, 5);
}

TEST_F(ArenaTest, RefusalClosesItAndWhatIsMissingIsEmpty) {
    refuseNext(asking);
    enter();
    EXPECT_EQ(told(), "refused");
    EXPECT_FALSE(window() || isWaiting());

    // The answer names no opponents, hence the tip. Of the rewards, only the 银币 entry in the last
    // object is to appear; the other kinds and the bare number 2 are passed over without moving it
    // from its place.
    server.setAnswer(asking, [](const Json::Value&) {
        return practice::fromJsonText(R"({"洛阳信息": {"洛阳演武奖励": [{"玄币": 1}, 2, {"元宝": 3, "银币": 4}]}})");
    });
    enter();
    picture("arena without anybody");
    EXPECT_TRUE(sees("tipLabel"));
    EXPECT_FALSE(sees("x1") || sees("x3"));
    ASSERT_TRUE(sees("x4"));
    EXPECT_EQ(node("x4")->getPosition(), Vec2(55, 80));
}

TEST_F(ArenaTest, RewardsOfAllKindsLieOnTheirGround) {
    server.setAnswer(asking, [](const Json::Value&) {
        return practice::fromJsonText(R"({"洛阳信息": {"洛阳演武奖励": [{"银币": 1}, {"元宝": 2}, {"战功": 3}, {"威望": 4},
            {"紫水晶": 5}, {"橙水晶": 6}, {"粮草": 99999}]}})");
    });
    enter();
    picture("arena with many rewards");
    Node* ground = node("scrollContainerL");
    // The edge is taken in world coordinates because the labels and the list need not share a
    // parent.
    const float right = ground->convertToWorldSpace({ground->getContentSize().width, 0}).x;
    for (const char* each : {"x4", "x5", "x99999"}) EXPECT_LT(screen::middleOf(node(each)).x, right) << each;
}

TEST_F(ArenaTest, KeysAreReadTranslatedOrAsTheyStand) {
    folder.write("assets/lang/lang.en.json",
                 R"({"洛阳信息": "arena", "洛阳挑战目标": "targets", "排名": "rank", "君主": "lord"})");
    configure("lang", "en");
    server.setAnswer(asking, [](const Json::Value&) {
        return practice::fromJsonText(R"({"arena": {"洛阳挑战目标": [{"rank": 9, "lord": "甲"}, {"排名": 12, "君主": "乙"}]}})");
    });
    enter();
    // One target has translated keys and the other the original ones, and both must be read. Rank
    // 12 comes first although the answer lists it second.
    EXPECT_THAT(texts(card(0)), testing::IsSupersetOf({"12", "乙"}));
    EXPECT_THAT(texts(card(1)), testing::IsSupersetOf({"9", "甲"}));
}

}  // namespace
