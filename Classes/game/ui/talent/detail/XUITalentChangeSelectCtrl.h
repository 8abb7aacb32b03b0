#pragma once

#include "xlib/panel/XLUIViewController.h"

// Asks which of the three taken holes of its kind a talent shall go into. It lies over the holes of the main window.
class XUITalentChangeSelectCtrl : public XLUIViewController {
    XL_PANEL(XUITalentChangeSelectCtrl, XLUIViewController, "talent_left_main_select")
    using XLUIViewController::init;
    bool init(int type, const std::string& heroId, const std::string& talentUid);

    XL_HANDLER(buttonClicked)

    void viewDidLoad() override;

private:
    void addFrame(Node* button);
    void handleS();

    int _type = 0;
    std::string _heroId, _talentUid;
};
