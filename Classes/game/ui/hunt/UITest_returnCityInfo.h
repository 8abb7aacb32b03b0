#pragma once

#include "xlib/panel/XLUIViewController.h"

// Asks whether the player wants to end the hunt, which goes on meanwhile.
class UITest_returnCityInfo : public XLUIViewController {
    XL_PANEL(UITest_returnCityInfo, XLUIViewController, "ui_test_returnCityInfo", dimmed)
    XL_NODE(XLLabelTTF, Message)
    XL_HANDLER(yesClicked)
    XL_HANDLER(noClicked)

    using XLUIViewController::init;
    bool init(const std::string& question);
    void viewDidLoad() override { getMessage()->setString(_question); }

private:
    std::string _question;
};
