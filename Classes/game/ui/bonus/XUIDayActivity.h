#pragma once

#include "xlib/panel/XLUIViewController.h"

// Describes the activity of the day, with the time that is left of the offer for new players. The server counts how often it
// has been read.
class XUIDayActivity : public XLUIViewController {
    XL_PANEL(XUIDayActivity, XLUIViewController, "dayActivity", dimmed)
    XL_NODE(XLNode, Container)
    XL_HANDLER(btnDayActivityCloseClick)
    XL_HANDLER(btnDayActivityClick)

    void viewDidLoad() override;
};
