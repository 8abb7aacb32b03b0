#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "game/ui/workshop/XNodeWorkshopExchange.h"
#include "game/ui/workshop/XNodeWorkshopProduct.h"

// The workshop: its tabs choose a category of goods, and one button turns between making them and exchanging them.
class XUIWorkshopController : public XUIPanelContoller {
    XL_PANEL(XUIWorkshopController, XUIPanelContoller, "workshop_background", dimmed)
    XL_NODE(XLNode, PanelContainer)
    XL_NODE(XLMenuItem, ButtonChange)
    XL_NODE(XLMenuItem, ButtonMianYi)
    XL_NODE(XLMenuItem, ButtonFuZu)
    XL_HANDLER(changeButtonClicked)
    XL_HANDLER(btnSwitchClick)
    XL_VALUE(XNodeWorkshopProduct*, ProductPanel)
    XL_VALUE(XNodeWorkshopExchange*, ExchangePanel)

    using XUIPanelContoller::init;
    bool init() override;
    void viewDidLoad() override;
    // Also presses the tab of this category, if the window is shown already; the first one's when the server has closed it.
    void setTag(int tag) override;

protected:
    void profileChanged() override;

private:
    XLMenuItem* tab(int tag) const { return getXuiNode() ? getXuiNode()->tgetXLMenuItem(tag, true) : nullptr; }
    void showPage();

    int _categoryTag = 0;
    bool _showsExchange = false;
};
