#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// Up to four lords whose grain the player may fight for.
class UITest_TouCai_main : public XLUIViewController {
    XL_PANEL(UITest_TouCai_main, XLUIViewController, "ui_test_toucai", dimmed)
    XL_NODE(XLNode, Info1)
    XL_NODE(XLNode, Info2)
    XL_NODE(XLNode, Info3)
    XL_NODE(XLNode, Info4)
    XL_HANDLER(refresh)

    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override { refresh(nullptr); }

private:
    void getUserFinesh(XActionDefault* answer);
    // Instead of those before.
    void showTargets(const Array* targets);
};
