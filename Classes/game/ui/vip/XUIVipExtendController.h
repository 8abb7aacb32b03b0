#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "xlib/panel/XLUIViewController.h"

// Offers to extend the player's VIP for as long as a time limit runs.
class XUIVipExtendController : public XLUIViewController {
    XL_PANEL(XUIVipExtendController, XLUIViewController, "vip_extend")
    XL_NODE(XLLabelTTF, LabelTime)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonBackClicked)

    using XLUIViewController::init;
    // Without seconds it stays until a button closes it.
    virtual bool init(int seconds);
    void viewDidLoad() override;
    virtual void handle();
    virtual void updateCD(float);

private:
    XTickedCountdown _limit;
};
