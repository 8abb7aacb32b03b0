// Small panels to which no button of the game leads; a layout or a script may name them.
#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/panel/XLUIViewController.h"

// The player's purse.
class XUIPackMoneyInfoCtrl : public XLUIViewController {
    XL_PANEL(XUIPackMoneyInfoCtrl, XLUIViewController, "package_moneyInfo")
};

// Room for a list of items.
class XUIPackScrollController : public XLUIViewController {
    XL_PANEL(XUIPackScrollController, XLUIViewController, "package_items_panel")
    XL_NODE(XLNode, ScrollView)
    XL_OPTIONAL_HANDLER(clickToEquipe)
};
