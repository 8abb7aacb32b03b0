#pragma once

#include "xlib/panel/XLUIViewController.h"

// The choice between the public mines and the player's own. No button leads here.
class XUIMineOptions : public XLUIViewController {
    XL_PANEL(XUIMineOptions, XLUIViewController, "mine_personal_background")
    XL_NODE(XLNode, Message)
    XL_HANDLER(publicMineClicked)
    XL_HANDLER(personalMineClicked)
    XL_HANDLER(closeUiClicked)

    void viewDidLoad() override;
};
