#pragma once

#include "xlib/panel/XLUIViewController.h"

// The rules of robbing private mines.
class XUIPersonalMineHelp : public XLUIViewController {
    XL_PANEL(XUIPersonalMineHelp, XLUIViewController, "mine_personal_help", dimmed)
    XL_NODE(XLNode, HelpMessage)
    XL_HANDLER(okClicked)

    void viewDidLoad() override;
};
