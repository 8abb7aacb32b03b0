#include "game/ui/window/XNodeProfilePage.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "tests/game/CityFixture.h"

namespace {

// Each notes what it is told.
struct Page : XNodeProfilePage {
    static Page* create() { return make<Page>(); }
    void reload() override { heard += "day "; }
    void profileChanged() override { heard += std::to_string(getProfile()->getGold()) + " "; }
    std::string heard;
};
struct Panel : XUIPanelContoller {
    static Panel* create() { return make<Panel>("cool_down", XLBundleDir::Xui, false); }
    void reload() override { heard += "day "; }
    void profileChanged() override { heard += std::to_string(getProfile()->getGold()) + " "; }
    std::string heard;
};

TEST_F(CityTest, WindowsAndPagesFollowThePlayerWhileTheyAreOpen) {
    const RefPtr<Panel> panel = open(Panel::create());
    const RefPtr<Page> page = Page::create();
    const auto heard = [&] {
        EXPECT_EQ(panel->heard, page->heard);
        page->heard.clear();
        return std::exchange(panel->heard, {});
    };
    panel->getUIView()->addChild(page);
    set("user.gold", 7);
    EXPECT_EQ(heard(), "7 ");
    passMidnight();
    EXPECT_THAT(heard(), HasSubstr("day "));
    // Without a network at first, as when a phone is woken in the morning.
    loseNext("HeartbeatAction");
    moveClock(server.secondsToMidnight() + 1);
    EXPECT_THAT(heard(), Not(HasSubstr("day ")));
    pass(2);
    settle();
    EXPECT_THAT(heard(), HasSubstr("day "));
    pass(3);
    heard();
    panel->hideByDefaultAnim();
    settle();
    page->removeFromParent();
    set("user.gold", 8);
    passMidnight();
    EXPECT_EQ(heard(), "");

    goToCover();
    Panel::create()->profileChanged();  // by an answer that comes too late
    Page::create()->profileChanged();
}

}  // namespace
