#pragma once

#include "xlib/panel/XLUIViewController.h"

// The gift for new players: it can be claimed once they have opened their channel's address and come back to the game.
class XUINewHand : public XLUIViewController {
    XL_PANEL(XUINewHand, XLUIViewController, "newHand", dimmed)
    XL_NODE(XLNode, Container)
    XL_HANDLER(btnNewHandCloseClick)
    XL_HANDLER(btnNewHandClick)   // opens the address
    XL_HANDLER(btnNewHandClick2)  // claims

    void viewDidLoad() override;
    void setBtnShow();
    void handleActiveS();
};
