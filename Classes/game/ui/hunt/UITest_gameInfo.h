#pragma once

#include "game/ui/window/XUIPanelContoller.h"

// Names the price of a hunt that is not free, and enters it when the player agrees. He pays when it is settled.
class UITest_gameInfo : public XUIPanelContoller {
    XL_PANEL(UITest_gameInfo, XUIPanelContoller, "ui_test_gameInfo", dimmed)
    XL_NODE(XLLabelTTF, GameResult)     // the question
    XL_NODE(XLLabelTTF, HuiyuanResult)  // who hunts for free
    XL_HANDLER(yesClicked)
    XL_HANDLER(noClicked)

    using XUIPanelContoller::init;
    bool init(int multiple);
    void viewDidLoad() override { profileChanged(); }

protected:
    void profileChanged() override;

private:
    int _multiple = 1;
};
