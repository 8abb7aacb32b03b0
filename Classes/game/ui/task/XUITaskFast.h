#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

class XCIMainTask;

// The one main task. Its button leads to where the task is done, and afterwards takes the reward.
class XUITaskFast : public XUIPanelContoller {
    XL_PANEL(XUITaskFast, XUIPanelContoller, "task_current", dimmed)
    XL_NODE(XLLabelTTF, LabelTarget)
    XL_NODE(XLLabelTTF, LabelDes)
    XL_NODE(XLLabelTTF, LabelReward)
    XL_NODE(XLLabelTTF, LabelRewardGold)
    XL_NODE(XLMenuItem, ButtonReceive)
    XL_HANDLER(buttonReceiveClicked)
    XL_HANDLER(btnCloseClick)
    void viewDidLoad() override;
    // Closes the window when the chain has ended.
    void refreshUI() override;

private:
    const XCIMainTask* getTask() const;
    void refreshButton();
    void handleTaskS() { refreshUI(); }
};
