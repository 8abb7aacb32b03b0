/*
 * Plays the realization window of one hero against a practice server whose throws can be fixed,
 * and checks counts, prices and the announced gain. The fixture opens the hero window and picks
 * 关羽, so a test starts on his page. Throws are fixed before the tap that uses them. The text of an
 * outcome rises only after the effect has played, so outcome() lets time pass before it reads.
 */
#include "game/model/user/XCUserProfile.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char* realizing = "HeroRealizationAction";

// 关羽 has three advancements, and his lord the third level of membership.
struct RealizationTest : CityTest {
    void SetUp() override {
        CityTest::SetUp();
        tap("界面按钮_武将");
        tap("武将_关羽");
    }
    std::string label(int tag) const { return window()->getXuiNode()->tgetXLLabelTTF(tag)->getString(); }
    void chooseType(int index) { tap(Target("buttonTypeClicked").at(index)); }
    std::string outcome() {
        pass(1);
        return risen();
    }
};

TEST_F(RealizationTest, AttemptsAreFreeThenPaidAndTenfold) {
    set("user.heroRealizationTimes", 5);
    const int gold = profile()->getGold();
    tap("buttonRe");
    EXPECT_EQ(label(9), "5/6");
    server.fixThrows({0});
    tap("buttonRealization");
    pass(0.3f);
    picture("realization of command");
    EXPECT_EQ(outcome(), "统帅潜力提升0.1");
    EXPECT_EQ(label(3), "3.6");
    EXPECT_EQ(label(20), "10.8");
    EXPECT_EQ(label(9), "6/6");
    EXPECT_EQ(profile()->getGold(), gold);

    chooseType(1);
    EXPECT_EQ(label(8), "苦练武艺可提高武力");
    pass(3);
    picture("realization");
    server.fixThrows({100});
    tap("buttonRealization");
    EXPECT_EQ(answer(true), "是否使用10元宝进行强制领悟？");
    pass(0.3f);
    picture("realization of force");
    EXPECT_EQ(outcome(), "“关羽”什么也没领悟到");

    chooseType(2);
    pass(3);
    // A throw of 0 gains 0.1 and one of 100 gains nothing, so seven of ten give 0.7. With the 10
    // gold spent above, 10 + 90 = 100 is gone in the end.
    server.fixThrows({0, 0, 0, 0, 0, 0, 0, 100, 100, 100});
    tap("buttonTenRealizationClicked");
    EXPECT_EQ(answer(true), "是否花费90元宝连续领悟十次？");
    pass(0.3f);
    picture("realization of intelligence");
    EXPECT_EQ(outcome(), "智力潜力提升0.7");
    EXPECT_EQ(profile()->getGold(), gold - 100);

    closeWindow();
    EXPECT_EQ(text(tagged(10).in("backNode")), "11.1") << "the page shows the gain at once";
    passMidnight();
    catchUp();
    tap("buttonRe");
    EXPECT_EQ(label(9), "0/6");
}

TEST_F(RealizationTest, TrainingPageShowsTheGainInItsOwnFigures) {
    tap("训练");
    tap("buttonRe");
    server.fixThrows({0});
    tap("buttonRealization");
    closeWindow();
    EXPECT_EQ(text(tagged(1102)), "10.8");
    EXPECT_EQ(text(tagged(1202)), "14.4");
}

TEST_F(RealizationTest, GainIsThatOfTheTypeThatWasSent) {
    tap("buttonRe");
    server.fixThrows({0});
    tap("buttonRealization");
    // Type 2 is chosen while the effect for the first type still plays. The text must name the
    // type that was sent, not the one now selected.
    tapHastily(Target("buttonTypeClicked").at(2));
    ASSERT_EQ(risen(), "") << "the effect still plays";
    EXPECT_EQ(outcome(), "统帅潜力提升0.1");
}

TEST_F(RealizationTest, FreeAttemptsGrowWithMembership) {
    set("definitions.shortVipDefinition.vipData", "30&0&0&0&0&0&0&0&4@7&0&0&0&0&0&0&0&2");
    // The last field of each record adds to the six attempts he has anyway: type 7 gets 6 + 2 = 8
    // and type 90 gets 6 + 4 = 10, while 29 gets no addition.
    for (const auto& [card, shown] : {std::pair{7, "0/8"}, {29, "0/6"}, {90, "0/10"}}) {
        set("user.shortVipType", card);
        tap("buttonRe");
        EXPECT_EQ(label(9), shown) << card;
        closeWindow();
    }

    // The level of a membership that has run out is not shown, but still spares him the price.
    set("user.isVipAlive", false);
    set("user.heroRealizationTimes", 9);
    const int gold = profile()->getGold();
    tap("buttonRe");
    // The shown limit has dropped from 10 to 7, yet 9 is still below 10, so the tap sends its
    // request without a question about gold.
    EXPECT_EQ(label(9), "9/7");
    tap("buttonRealization");
    EXPECT_EQ(sent(realizing).size(), 1u);
    EXPECT_EQ(profile()->getGold(), gold);
}

TEST_F(RealizationTest, RefusalLeavesNothingBehind) {
    set("user.gold", 89);
    tap("buttonRe");
    tap("buttonTenRealizationClicked");
    answer(true);
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    refuseNext(realizing, "稍后再试");
    tap("buttonRealization");
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_EQ(outcome(), "");
}

TEST_F(RealizationTest, AFreeAttemptThatAnErrorHasHiddenIsNotFollowedByAPaidOne) {
    set("user.heroRealizationTimes", 5);
    const int gold = profile()->getGold();
    tap("buttonRe");
    // This uses up the sixth free attempt behind an error. The next tap must therefore ask for the
    // price instead of paying silently.
    hideNext(realizing);
    tap("buttonRealization");
    tap("buttonRealization");
    EXPECT_EQ(answer(false), "是否使用10元宝进行强制领悟？");
    EXPECT_EQ(profile()->getGold(), gold);
}

TEST_F(RealizationTest, AnAttemptDuringASlowHeartbeatStaysUsed) {
    tap("buttonRe");
    tap("buttonRealization");
    // The heartbeat is held across the second attempt. Arriving late, it must not put the count
    // back from 2 to 1, so the label is read both before and after.
    server.setFault("HeartbeatAction", {.kind = PracticeServer::Fault::Kind::Delay, .seconds = 3, .afterwards = true});
    waitUntil([this] { return server.heldCount() > 0; });
    tap("buttonRealization");
    pass(1);
    EXPECT_EQ(label(9), "2/6");
    waitUntil([this] { return server.heldCount() == 0; });
    pass(1);
    EXPECT_EQ(label(9), "2/6");
}

TEST_F(RealizationTest, OutcomeGoesWithItsWindow) {
    tap("buttonRe");
    tap("buttonRealization");
    closeWindow();
    EXPECT_EQ(outcome(), "");

    tap("buttonRe");
    hold(realizing);
    tap("buttonRealization");
    window()->hide();
    pass(1);
    release(realizing);
    EXPECT_EQ(outcome(), "");
}

TEST_F(RealizationTest, DetailsShowEachFigureInItsPlace) {
    tap("buttonDetailClicked");
    picture("hero details");
    closeWindow();

    // The values all differ, so a figure that lands in the wrong label shows up.
    const std::pair<const char*, Json::Value> values[] = {
        {"baseCommand", 12.9}, {"commandGrow", 40.5}, {"baseForce", 13.5}, {"forceGrow", 2.5}, {"baseIntel", 14.5},
        {"intelGrow", 1.5},    {"armyId", "gone"},    {"soldier", 77},     {"normalatk", 1},   {"normaldef", 2},
        {"tacatk", 3},         {"tacdef", 4},         {"magicatk", 5},     {"magicdef", 6},    {"crit", 7},
        {"beatback", 8},       {"decrease", 9}};
    for (const auto& [key, value] : values) server.set(std::string("items.hero-1.") + key, value);
    catchUp();
    tap("buttonDetailClicked");
    EXPECT_EQ(text("labelTitle"), "关羽 30级");
    std::string shown;
    for (int tag = 1; tag <= 24; ++tag) shown += label(tag) + "|";
    // Base figures lose their fraction, as 12.9 becomes 12. At level 30 the second figure of each
    // group is three times the growth: 2.5 × 3 = 7.5, and 40.5 × 3 = 121.5, shown as 122. Tag 11
    // stays empty because the army id was set to one that names no army.
    EXPECT_EQ(shown,
              "12|122|40.5|13|7.5|2.5|14|4.5|1.5|骑将||3阶|77|1|2|3|4|5|6|7|8|9|力劈华山|全力一击，对一支敌军造成巨大伤害。|");
}

}  // namespace
