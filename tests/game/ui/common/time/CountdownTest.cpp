/*
 * Checks how remaining times are computed and written, from the bare formatting through the
 * server's clock to the label that counts down on the screen. The label reads a lock flag and an
 * end time from the shared profile by property name, so its tests change the profile and watch the
 * label follow.
 */
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/time/XCountdown.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "tests/game/GameFixture.h"
#include "xlib/util/XLTimeUtil.h"

namespace {

constexpr Color3B red{255, 0, 0}, green{0, 255, 0};

using CountdownTest = GameTest;  // texts are looked up in its configuration

TEST_F(CountdownTest, TimesAreWrittenInTheFormsOfTheGame) {
    // The fields present in the format decide what they hold. 90061 seconds are one day, one hour,
    // one minute and one second; without a field for days the hours run on to 25. With two fields
    // the hour is dropped, so 3724 seconds read 02:04.
    const struct {
        const char* format;
        int seconds;
        const char* text;
    } cases[] = {
        {"%02d天 %02d : %02d : %02d", 90061, "01天 01 : 01 : 01"},
        {"还有%02d:%02d:%02d", 90061, "还有25:01:01"},
        {"%02d:%02d", 3724, "02:04"},
        {"活动总倒计时:%02d天", 90061, "活动总倒计时:01天"},
        {"已结束", 5, "已结束"},
    };
    for (const auto& each : cases) EXPECT_EQ(localizedTime(each.format, each.seconds), each.text);
    EXPECT_EQ(XCountdown(90).getText("%02d:%02d"), "01:30");
    EXPECT_TRUE(XCountdown(-5).isOver());
    EXPECT_TRUE(XCountdown().isOver());
}

TEST_F(CountdownTest, TimesOfTheServerFollowItsClock) {
    XUserProfileManager* manager = XUserProfileManager::sharedManager();
    const double now = XLTimeUtil::currentTimeInSec();
    // The server's clock is 5 seconds ahead, so an end 65 seconds from now is 60 away. An end at
    // this moment has already passed and gives 0, not -5.
    manager->setTimeDifference(5);
    EXPECT_NEAR(XUserProfileManager::restTimeWithMills(static_cast<long long>(now + 65) * 1000), 60, 1);
    EXPECT_NEAR(XUserProfileManager::restTimeWithSeconds(now + 65), 60, 1);
    EXPECT_EQ(XUserProfileManager::restTimeWithMills(static_cast<long long>(now) * 1000), 0);
    // The manager is shared, and a difference left behind would shift the times of later tests.
    manager->setTimeDifference(0);
}

struct CoolDownTest : GameTest {
    void SetUp() override {
        GameTest::SetUp();
        profile = XCUserProfile::create();
        XUserProfileManager::sharedManager()->setUserProfile(profile);
        label = XWq3LabelCDTime::create();
        world->getCurToolbar()->addChild(label);
    }
    void TearDown() override {
        XUserProfileManager::sharedManager()->setUserProfile(nullptr);
        GameTest::TearDown();
    }
    // The long long factor keeps the product from overflowing an int.
    static long long inSeconds(int seconds) { return XLTimeUtil::currentTimeInMS() + seconds * 1000LL; }

    RefPtr<XCUserProfile> profile;
    RefPtr<XWq3LabelCDTime> label;
};

TEST_F(CoolDownTest, FollowsTheProfileWhileVisible) {
    profile->setProperty("EnhancedLocked", true);
    profile->setProperty("EnhancedCDTime", inSeconds(90));
    label->startTimer("EnhancedLocked", "EnhancedCDTime");
    EXPECT_NEAR(label->getRest(), 90, 1.1);
    EXPECT_EQ(label->getColor(), red);

    label->setVisible(false);
    profile->setProperty("EnhancedLocked", false);
    profile->setProperty("EnhancedCDTime", inSeconds(-5));
    // While hidden the label keeps its old state, although 31 frames are enough for a visible one,
    // as the end of this test shows. Becoming visible must update it at once, without a further
    // frame.
    step(31);
    EXPECT_TRUE(label->getLock());
    label->setVisible(true);
    EXPECT_EQ(label->getString(), "00:00");
    EXPECT_EQ(label->getColor(), green);

    profile->setProperty("EnhancedCDTime", inSeconds(3700));
    step(31);
    EXPECT_GT(label->getRest(), 3600);
}

TEST_F(CoolDownTest, FollowsOneOfSeveralQueues) {
    profile->setProperty("locks", Array::createWith(box(true), box(false)));
    profile->setProperty("ends", Array::createWith(box(inSeconds(90)), box(5)));
    // Open means that the index exists in the lists, locked that its flag is set. The second queue
    // ended 5 milliseconds after the epoch, and 2 and -2 lie outside the lists.
    const struct {
        int index;
        bool isOpen, isLocked;
    } cases[] = {{0, true, true}, {1, true, false}, {2, false, false}, {-2, false, false}};
    for (const auto& each : cases) {
        label->setBoolEndIndex("locks", "ends", each.index);
        // Called by hand, so that no frames have to pass.
        label->doUpdateDelegate();
        EXPECT_EQ(label->getOpen(), each.isOpen) << each.index;
        EXPECT_EQ(label->getLock(), each.isLocked) << each.index;
    }
}

}  // namespace
