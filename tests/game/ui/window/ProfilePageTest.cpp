/*
 * Checks that a window and a page inside it hear of profile changes while they are open, and hear
 * nothing once closed or removed.
 */
#include "game/ui/window/XNodeProfilePage.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "tests/game/CityFixture.h"

namespace {

// Each notes what it is told.
struct Page : XNodeProfilePage {
    static Page* create() { return make<Page>(); }
    void profileChanged() override { heard += std::to_string(getProfile()->getGold()) + " "; }
    std::string heard;
};
struct Panel : XUIPanelContoller {
    static Panel* create() { return make<Panel>("cool_down", XLBundleDir::Xui, false); }
    void profileChanged() override { heard += std::to_string(getProfile()->getGold()) + " "; }
    std::string heard;
};

TEST_F(CityTest, WindowsAndPagesFollowThePlayerWhileTheyAreOpen) {
    const RefPtr<Panel> panel = open(Panel::create());
    const RefPtr<Page> page = Page::create();
    // Both must have heard the same; reading also empties both records, so each call tells only
    // what came since the last.
    const auto heard = [&] {
        EXPECT_EQ(panel->heard, page->heard);
        page->heard.clear();
        return std::exchange(panel->heard, {});
    };
    panel->getUIView()->addChild(page);
    set("user.gold", 7);
    EXPECT_EQ(heard(), "7 ");
    panel->hideByDefaultAnim();
    settle();
    page->removeFromParent();
    set("user.gold", 8);
    EXPECT_EQ(heard(), "");

    goToCover();
    // Both overrides read getProfile()->getGold(), so the calls return only if there is still a
    // profile on the cover.
    Panel::create()->profileChanged();  // by an answer that comes too late
    Page::create()->profileChanged();
}

}  // namespace
