/*
 * Checks when the announcement window opens, what it shows, and how the agreement window turns its
 * pages and accepts consent. Announcements are published by writing an encoded notice with its
 * time into the definitions; that time is weighed against the player's last login. The story tests
 * pass in a trigger that is paused while the window is open, and the city test goes through real
 * logins instead. The agreement test works on its window directly and reads the outcome from an
 * opener's log and a setting.
 */
#include "engine/platform/Settings.h"
#include "game/channel/AndroidChannels.h"
#include "game/ui/common/help/XUIAnnounController.h"
#include "game/ui/settings/ZolUIProtocalOfOvxController.h"
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/util/XLBase64.h"

namespace {

struct AnnouncementTest : CityTest {
    // The same text goes into both encoded fields, so whichever of them a window reads, it finds
    // the text.
    void publish(Json::Int64 time, const std::string& text) {
        std::string encoded;
        XLBase64::encode(text, encoded);
        set("definitions.noticeBase64Definition",
            practice::object({{"noticeTimeBase64", time}, {"contentBase64", encoded}, {"raidersBase64", encoded}}));
    }
};

TEST_F(AnnouncementTest, StoryWaitsForWhatThePlayerHasNotSeen) {
    set("user.lastLastLoginTime", Json::Int64{5000000000});
    RefPtr<XLKd7Trigger> trigger = XLKd7Trigger::create(nullptr, nullptr);
    // A time of zero, an earlier one and one equal to the last login all count as seen. Only
    // 5000000001, one more than the login, opens the window. The values do not fit into 32 bits.
    for (Json::Int64 time : {0LL, 4000000000LL, 5000000000LL}) {
        publish(time, "旧");
        XUIAnnounController::showAnnoun(trigger);
    }
    EXPECT_FALSE(window<XUIAnnounController>());
    EXPECT_FALSE(trigger->getIsPause());

    // \xFF is no valid UTF-8, and the window has to show "?" in its place.
    publish(5000000001, "新\xFF");
    XUIAnnounController::showAnnoun(trigger);
    auto* panel = window<XUIAnnounController>();
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->getText(), "新?");
    EXPECT_TRUE(trigger->getIsPause());
    panel->buttonClosedClicked(nullptr);
    EXPECT_FALSE(trigger->getIsPause());
    // Gives the closed panel time to go, so that the one found next is new. Without a trigger the
    // notice opens as well.
    step(15);
    XUIAnnounController::showAnnoun(nullptr);
    EXPECT_TRUE(window<XUIAnnounController>());
}

TEST_F(AnnouncementTest, TheCityTellsHimOnceWhatIsNew) {
    const auto isTold = [this] {
        pass(1);
        return window<XUIAnnounController>() != nullptr;
    };
    EXPECT_FALSE(isTold()) << "he was here since the last one";
    // The notice has to lie after the first login and before the next one, so the clock moves on
    // both sides of it.
    moveClock(60);
    publish(server.now(), "新的告示");
    moveClock(60);
    goToCover();
    // A login that fails halfway leaves him on the cover and must not use up the notice: the next
    // login still tells him.
    refuseNext("SyncGlobalAction");
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Cover);
    logIn();
    EXPECT_TRUE(isTold());
    picture("announcement in the city");
    closeWindow();
    // Neither a return from the world map nor another login shows the same notice again.
    tap("buttonWorldClick");
    tap("buttonCityClicked");
    EXPECT_EQ(sceneType(), XSceneType::Home);
    EXPECT_FALSE(isTold());
    logIn();
    EXPECT_FALSE(isTold());
}

TEST_F(AnnouncementTest, LongTextBeginsAtItsTop) {
    std::string text;
    for (int i = 0; i < 40; ++i) text += "一行字\n";
    publish(1, text);
    XUIAnnounController::showHelp();
    step(10);
    auto* panel = window<XUIAnnounController>();
    ASSERT_TRUE(panel);
    auto* view = as<XLScrollView>(panel->getContainer()->getChildren().front());
    ASSERT_TRUE(view);
    EXPECT_GT(view->getInnerSize().height, 2 * panel->getContainer()->getContentSize().height);
    // At the smallest offset the top of the text is in view. The check before it makes sure that
    // there is more than twice the visible height to scroll.
    EXPECT_EQ(view->getContentOffset(), view->getMinOffset());
}

TEST_F(AnnouncementTest, CarrierExplainsTheGameOnTheCover) {
    XChannelYiDongUtil::sharedUtil()->showHelp();
    step(10);
    auto* panel = window<XUIAnnounController>();
    ASSERT_TRUE(panel);
    EXPECT_GT(as<XLScrollView>(panel->getContainer()->getChildren().front())->getInnerSize().height, 100);
}

// ---------------------------------------------------------------- the agreement

struct Opener : Ref {
    std::string log;
    void first(Ref*) { log += "first"; }
    void second(Ref*) { log += "second"; }
};

TEST_F(AnnouncementTest, AgreementIsReadBeforeItIsAccepted) {
    using Agreement = ZolUIProtocalOfOvxController;
    // The setting outlives the window, so it is removed before and after; otherwise an earlier
    // consent would spoil the check for "".
    Settings::get().remove("Agreement");
    const auto opener = RefPtr<Opener>::adopt(new Opener);
    RefPtr<Agreement> panel = Agreement::create("protocal_zol", XLBundleDir::Xui);
    panel->setOpener(opener.get(), Agreement::second, &Opener::first, &Opener::second);
    open(panel.get());
    auto shownText = [](Node* container) { return container->childByTag<XLLabelTTF>(100)->getString(); };

    const std::string firstPage = shownText(panel->getContentContainer1());
    EXPECT_FALSE(firstPage.empty());
    EXPECT_FALSE(panel->getBtnUpOne()->isVisible());
    // 22 taps lead from page 1 to page 23. The button down has to be visible before each of them
    // and hidden on the last page, as the button up is on the first.
    for (int page = 2; page <= 23; ++page) {
        EXPECT_TRUE(panel->getBtnDownOne()->isVisible());
        panel->btnDownOne(nullptr);
        EXPECT_FALSE(shownText(panel->getContentContainer1()).empty()) << page;
    }
    EXPECT_FALSE(panel->getBtnDownOne()->isVisible());
    for (int page = 22; page >= 1; --page) panel->btnUpOne(nullptr);
    EXPECT_FALSE(panel->getBtnUpOne()->isVisible());
    EXPECT_EQ(shownText(panel->getContentContainer1()), firstPage);

    panel->btnReadedAlready1(nullptr);
    panel->btnReadedAlready2(nullptr);
    // A second tap takes the second tick away again, so the first confirmation must do nothing.
    panel->btnReadedAlready2(nullptr);
    panel->btnConfirm(nullptr);
    // Log and setting are joined to check both at once: "" means neither a call nor a stored
    // consent, and "second1" means the second callback ran once and "1" was stored.
    EXPECT_EQ(opener->log + Settings::get().getText("Agreement"), "");
    panel->btnReadedAlready2(nullptr);
    panel->btnConfirm(nullptr);
    EXPECT_EQ(opener->log + Settings::get().getText("Agreement"), "second1");
    Settings::get().remove("Agreement");
}

}  // namespace
