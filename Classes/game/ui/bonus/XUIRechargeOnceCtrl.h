#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// The bonus for what the player recharges within a limited time. It is counted in equal tiers, and taken in exploits, silver or
// grain: the kinds 0, 1 and 2, which are also the tags of their buttons.
class XUIRechargeOnceCtrl : public XLUIViewController {
    XL_PANEL(XUIRechargeOnceCtrl, XLUIViewController, "recharge_mall_ios_once_reward")
    XL_NODE(XLLabelTTF, LabelNeedTime)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLLabelTTF, LabelNowExploit)
    XL_NODE(XLLabelTTF, LabelNowCoin)
    XL_NODE(XLLabelTTF, LabelNowCrop)
    XL_NODE(XLLabelTTF, LabelLeftMoney)
    XL_NODE(XLLabelTTF, LabelNextExploit)
    XL_NODE(XLLabelTTF, LabelNextCoin)
    XL_NODE(XLLabelTTF, LabelNextCrop)
    XL_NODE(XLMenuItem, ButtonGet)
    XL_HANDLER(btnSelectClicked)
    XL_HANDLER(buttonGetClicked)
    XL_HANDLER(btnClosedClicked)
    XL_HANDLER(buttonHelpClicked)

    void viewDidLoad() override;
    // The profile's counted amount may have changed.
    virtual void refresh();
    // Asks the server again.
    virtual void refreshs();
    virtual void handle(XActionDefault* action);
    virtual void updateCD(float);

private:
    static constexpr int noKind = -1;

    XLMenuItem* option(int kind) const;
    void enableOptions(bool enabled);
    void choose(int kind);
    void showAmounts();
    std::string congratulation() const;

    XTickedCountdown _period;
    int _recharged = 0, _tiers = 0;
    int _chosen = noKind;  // none while there is nothing to claim
};
