#pragma once

#include "xlib/panel/XLUIViewController.h"

// For developers: frees what nothing uses any more, and leads to the home city.
class XUIDebugController : public XLUIViewController {
    XL_PANEL(XUIDebugController, XLUIViewController, "xui_debug")
    XL_HANDLER(buttonRemoveUnusedClicked)
    void buttonClosedClicked(Ref* sender) override;
};
