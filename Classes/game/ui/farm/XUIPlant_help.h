/*
 * A dimmed panel that fills in its text on loading and closes on okClicked.
 */
#pragma once

#include "xlib/panel/XLUIViewController.h"

// The rules of the farm.
class XUIPlant_help : public XLUIViewController {
    XL_PANEL(XUIPlant_help, XLUIViewController, "plant_help", dimmed)
    XL_NODE(XLNode, HelpMessage)
    XL_HANDLER(okClicked)

    void viewDidLoad() override;
};
