#pragma once

#include "game/ui/workshop/XNodeWorkshopExchange.h"
#include "game/ui/workshop/XNodeWorkshopProduct.h"
#include "xlib/panel/XLUIViewController.h"

// The workshop: its tabs choose a category of goods, and one button turns between making them and exchanging them.
class XUIWorkshopController : public XLUIViewController {
    XL_PANEL(XUIWorkshopController, XLUIViewController, "workshop_background", dimmed)
    XL_NODE(XLNode, PanelContainer)
    XL_NODE(XLMenuItem, ButtonChange)
    XL_NODE(XLMenuItem, ButtonMianYi)
    XL_NODE(XLMenuItem, ButtonFuZu)
    XL_HANDLER(changeButtonClicked)
    XL_HANDLER(btnSwitchClick)
    XL_VALUE(XNodeWorkshopProduct*, ProductPanel)
    XL_VALUE(XNodeWorkshopExchange*, ExchangePanel)

    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override;
    // Also presses the tab of this category, if the window is shown already.
    void setTag(int tag) override;

private:
    void showPage();

    int _categoryTag = 0;
    bool _showsExchange = false;
};
