#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// The rewards for what the player has recharged today, one stage after the other. It closes itself when he has taken the last.
class XUIRewardFirstRewardCtrl : public XLUIViewController {
    XL_PANEL(XUIRewardFirstRewardCtrl, XLUIViewController, "reward_first", dimmed)
    XL_NODE(XLMenuItem, TakeBtn)
    XL_HANDLER(btnTakeRewardClick)
    XL_HANDLER(btnRechargeClick)

    void viewDidLoad() override;
    void refreshUI() override;
    virtual void handleTakeS(XActionDefault* action);

private:
    void showRewards(const std::string& rewards);
    void showProgress(int needed, int recharged);
    void finishTheDay();
};
