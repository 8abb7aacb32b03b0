#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// What a hunt has brought. Its button is the way back to the mini-games.
class UITest_rewardInfo : public XLUIViewController {
    XL_PANEL(UITest_rewardInfo, XLUIViewController, "ui_test_rewardInfo", dimmed)
    XL_NODE(XLLabelTTF, Junling)
    XL_NODE(XLLabelTTF, Liangcao)
    XL_NODE(XLLabelTTF, Jingyan)
    XL_NODE(XLLabelTTF, Zhangong)
    XL_NODE(XLLabelTTF, Baoshi)
    XL_HANDLER(okClicked)

    void viewDidLoad() override;

private:
    void serviceFinished(XActionDefault* answer);
};
