#pragma once

#include "game/ui/window/PageContent.h"
#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/panel/XLUIViewController.h"

// The mall: a tab for each category of the shop's definition, whose index is the main type of its goods.
class XUIShopMallController : public XLUIViewController, public XLTableHorizontalViewDelegate, public TabHolder {
    XL_PANEL(XUIShopMallController, XLUIViewController, "shop_mall_background", dimmed)
    static constexpr int offersTab = 0, activitiesTab = 1, resourcesTab = 2;

    bool init() override;
    void viewDidLoad() override;
    // Shows the current tab anew.
    void refreshUI() override;
    // As a tap on it does. Here and below, an index without a tab is ignored.
    void selectTab(int index);
    void setTabRedMark(int index, bool isMarked);
    void lightTabOf(const Node* page, bool isLit) override;
    XLTableHorizontalView* getTabBar() const { return _tabBar; }

    int curTab = offersTab;

    XL_NODE(XLNode, MallContainer)
    XL_NODE(XLNode, ButtonContainer)
    XL_OPTIONAL_HANDLER(showGoldHelp)

    void tableViewSetupCell(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;
    void tableViewCellClicked(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;

private:
    WeakPtr<XLTableHorizontalView> _tabBar;
    std::vector<bool> _tabRedMarks;
};
