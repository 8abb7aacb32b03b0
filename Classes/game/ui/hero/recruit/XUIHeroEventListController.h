#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

// The heroes whom a search has found.
class XUIHeroEventListController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIHeroEventListController, XUIPanelContoller, "hero_events_panel")
    using XUIPanelContoller::init;
    bool init() override;

    // Takes the ids of specifications, and opens only if a hero is among them.
    static void showWithEvents(const std::vector<std::string>& ids);
    XL_VALUE(Array*, Items)  // XCIHero

    XL_NODE(XLNode, Container)
    XL_NODE(XLMenuItem, ButtonClosed)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};
