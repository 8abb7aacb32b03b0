/*
 * Takes the profile away while a window is still open and lets the city run on, to see that
 * timers, effects and late answers cope without a user. Each test first starts something that
 * would read the profile, then leaves and checks that the window still shows its former figures.
 */
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "tests/game/CityFixture.h"

namespace {

using Creator = XUIControllerCreator;

// On the way to the cover the profile goes first, and the city ticks on for a moment.
struct DroppedProfileTest : CityTest {
    void leaveAndLinger() {
        XUserProfileManager::sharedManager()->leaveMainGame();
        // A failed ASSERT ends only this helper, not the test that called it.
        ASSERT_FALSE(profile());
        pass(3);
    }
};

TEST_F(DroppedProfileTest, QueuesTickOn) {
    set("user.taxesdTimes", 3);
    tap("buttonQueueClicked");
    leaveAndLinger();
    EXPECT_TRUE(sees(Target("3/12").in(window())));
}

TEST_F(DroppedProfileTest, AnEffectEndsOnItsPage) {
    openFeature(Creator::FarmHouse);
    tapHastily("buttonObserveClicked");
    waitFor("XWq3UIEffect");
    leaveAndLinger();
    EXPECT_EQ(text("labelTimes"), "1/10");
}

TEST_F(DroppedProfileTest, ALateAnswerChangesNothing) {
    openFeature(Creator::Taxes);
    // The answer is held until the profile has gone, so it finds no user: no gain may rise and the
    // count stays at 0/12.
    hold("RemainsTaxesAction");
    tap("buttonTexesClicked");
    leaveAndLinger();
    release("RemainsTaxesAction");
    pass(1);
    EXPECT_EQ(risen(), "");
    EXPECT_EQ(text("labelTexesTimes"), "0/12");
}

}  // namespace
