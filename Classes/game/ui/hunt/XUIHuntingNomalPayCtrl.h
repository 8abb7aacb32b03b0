#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// Lets the player choose with what he pays for a normal hunt, and enters it.
class XUIHuntingNomalPayCtrl : public XLUIViewController {
    XL_PANEL(XUIHuntingNomalPayCtrl, XLUIViewController, "huntingNomal_pay")
    XL_NODE(XLLabelTTF, LabelGold)
    XL_NODE(XLLabelTTF, LabelToken)
    XL_NODE(XLLabelTTF, LabelCoin)
    XL_HANDLER(buttonGoldClicked)
    XL_HANDLER(buttonTokenClicked)
    XL_HANDLER(buttonCoinClicked)

    void viewDidLoad() override;

private:
    enum PayType { Gold = 1, Tokens, Silver };
    void payWith(PayType type, bool hasEnough, const char* shortage);
    void serviceFinished(XActionDefault* answer);
};
