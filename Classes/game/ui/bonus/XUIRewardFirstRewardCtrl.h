#pragma once

#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// The rewards for what the player has recharged today, one stage after the other. It closes itself when he has taken the last.
class XUIRewardFirstRewardCtrl : public XUIPanelContoller {
    XL_PANEL(XUIRewardFirstRewardCtrl, XUIPanelContoller, "reward_first", dimmed)
    XL_NODE(XLMenuItem, TakeBtn)
    XL_HANDLER(btnTakeRewardClick)
    XL_HANDLER(btnRechargeClick)

    void viewDidLoad() override;
    void refreshUI() override;
    virtual void handleTakeS(XActionDefault* action);

protected:
    void profileChanged() override { refreshUI(); }

private:
    void showRewards(const std::string& rewards);
    void showProgress(int needed, int recharged);
    void finishTheDay();
};
