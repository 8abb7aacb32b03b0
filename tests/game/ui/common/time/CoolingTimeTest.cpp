/*
 * Opens the panel that ends a cool-down for gold, either by level-ups that fill the building
 * queues or directly by kind and index. Locks are written into the practice player, then the
 * labels, the request and the profile are compared with them. The price is one gold for each
 * minute begun: 90 seconds cost 2, 150 cost 3 and 270 cost 5.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char* clearing = "UserTimeQueuesClearedAction";

struct CoolingTimeTest : CityTest {
    XUICoolingTimeController* panel() const { return window<XUICoolingTimeController>(); }
    void open(int kind, int index = XUICoolingTimeController::noIndex) {
        XUICoolingTimeController::create(kind, index)->showByDefaultAnim();
        settle();
    }
    void lock(practice::CoolDown kind, int seconds) {
        // The time is given in seconds and multiplied by the practice server's own unit.
        edit([=](practice::Player& player) { practice::useCoolDown(player, kind, seconds * practice::second); });
    }
    void raiseOffice() {
        // The building is tapped only if its panel is not open yet, so the helper can be called
        // repeatedly. A question that comes up is answered with yes.
        if (!sees("buttonLevelUp")) tap("官府");
        tap("buttonLevelUp");
        if (!question().empty()) answer(true);
    }
    void levelUpUntilTheQueuesAreFull() {
        set("user.coin", 1000000);
        // Stops as soon as the panel asks for gold. The bound of 8 keeps a fault from looping for
        // ever; the caller then sees that no panel is there.
        for (int i = 0; i < 8 && !panel(); ++i) raiseOffice();
    }
};

TEST_F(CoolingTimeTest, FullQueuesCountDownAndAreClearedForGold) {
    levelUpUntilTheQueuesAreFull();
    ASSERT_TRUE(panel());
    EXPECT_EQ(text("labelDes"), "使用元宝消除“建筑队列”冷却时间？");
    picture("cool-down of a queue");
    const float rest = panel()->getLabelCDTime()->getRest();
    const int price = std::stoi(text("labelGold")), gold = profile()->getGold();
    moveClock(599);
    // The clock moves by 599 seconds and about one more passes while the frames run, hence the
    // tolerance. Ten minutes less make the price fall by 10.
    EXPECT_NEAR(panel()->getLabelCDTime()->getRest(), rest - 600, 1.5);
    EXPECT_EQ(text("labelGold"), std::to_string(price - 10));

    refuseNext(clearing, "稍后再试");
    tap("buttonConfirmClicked");
    EXPECT_EQ(told(), "稍后再试");
    tap("buttonConfirmClicked");
    EXPECT_FALSE(panel());
    // The refused attempt must have cost nothing, so the reduced price is paid once.
    EXPECT_EQ(profile()->getGold(), gold - (price - 10));
    EXPECT_EQ(told(), "");

    const int level = profile()->getLevel();
    raiseOffice();
    EXPECT_EQ(profile()->getLevel(), level + 1);
}

TEST_F(CoolingTimeTest, TheSwitchLetsLevelUpsPayUnasked) {
    levelUpUntilTheQueuesAreFull();
    tap("buttonClearNeedConfirm");
    // Two taps bring the switch back to where it was. The next level-up therefore has to open the
    // panel again, and the single tap after it relies on that.
    tap("buttonClearNeedConfirm");
    tap("取消");
    raiseOffice();
    tap("buttonClearNeedConfirm");
    tap("取消");

    const int gold = profile()->getGold(), level = profile()->getLevel();
    raiseOffice();
    EXPECT_FALSE(panel());
    EXPECT_LT(profile()->getGold(), gold);
    EXPECT_EQ(profile()->getLevel(), level + 1);
}

TEST_F(CoolingTimeTest, WithoutGoldTheTopUpIsOffered) {
    lock(practice::CoolDown::FastTraining, 90);
    set("user.gold", 1);
    open(CoolDown::Training);
    EXPECT_EQ(text("labelGold"), "2");
    picture("cool-down of the training");
    tap("buttonConfirmClicked");
    picture("cool-down without gold");
    // The no must leave the panel open, because its button is tapped again right after.
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    EXPECT_EQ(told(), "");
    tap("buttonConfirmClicked");
    answer(true);
    EXPECT_TRUE(sees("labelCumulativeRecharge"));
    closeWindow();
    EXPECT_THAT(sent(clearing), IsEmpty());

    set("definitions.publicDefinition.timeProGold", 0);
    // The cool-down panel is still open under the closed top-up. Even with timeProGold at 0 it
    // must show a finite price.
    pass(1);
    EXPECT_EQ(text("labelGold"), "1");
}

TEST_F(CoolingTimeTest, OnlyQueuesHaveAnIndex) {
    lock(practice::CoolDown::Battle, 150);
    lock(practice::CoolDown::Building, 30);
    lock(practice::CoolDown::Building, 270);
    const struct {
        int kind, index;
        const char *price, *property;
        int sentIndex;
    } cases[] = {{CoolDown::FreeQueue, 1, "5", "buildingFreeQueues", 1}, {CoolDown::Battle, 3, "3", "battleCD", 0}};
    for (const auto& each : cases) {
        open(each.kind, each.index);
        EXPECT_EQ(text("labelGold"), each.price);
        tap("buttonConfirmClicked");
        ASSERT_THAT(sent(clearing), Not(IsEmpty()));
        EXPECT_EQ(sent(clearing).back()["propertyName"].asString(), each.property);
        EXPECT_EQ(sent(clearing).back()["buildingIndex"].asInt(), each.sentIndex);
    }
}

TEST_F(CoolingTimeTest, ClosesWhenNothingIsLeftToWaitFor) {
    lock(practice::CoolDown::Taxes, 3);
    open(CoolDown::Taxes);
    ASSERT_TRUE(panel());
    pass(4);
    EXPECT_EQ(told(), "冷却时间小于0");
    EXPECT_FALSE(panel());

    // Four ways to have nothing to wait for: a kind that is not locked, a queue without an index,
    // an index beyond the queues and an unknown kind. The panel must tell it once and close by
    // itself.
    const std::pair<int, int> over[] = {{CoolDown::Taxes, -1}, {CoolDown::FreeQueue, -1}, {CoolDown::VipQueue, 7}, {99, -1}};
    for (const auto& [kind, index] : over) {
        // Weak, so that the last check sees the panel destroyed and not merely hidden.
        const WeakPtr<XUICoolingTimeController> opened = XUICoolingTimeController::create(kind, index);
        opened->showByDefaultAnim();
        settle();
        EXPECT_EQ(told(), "冷却时间小于0") << kind;
        pass(2);
        EXPECT_EQ(told(), "") << kind;
        EXPECT_FALSE(opened) << kind;
    }
}

}  // namespace
