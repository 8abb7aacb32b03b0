#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// The player's running card and its reward of the day. When the card has run out, the list of cards opens over it.
class XUIMyShortVipController : public XUIPanelContoller {
    XL_PANEL(XUIMyShortVipController, XUIPanelContoller, "short_vip_my")
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelDays)
    XL_NODE(XLMenuItem, ButtonGet)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLNode, Container)
    XL_HANDLER(buttonGetClicked)

    void viewDidLoad() override;
    virtual void handle(XActionDefault* action);
    virtual void updateCD(float);

private:
    void ask(bool isClaim);

    XTickedCountdown _rest;
};
