#pragma once

#include "game/ui/common/lord/LordCard.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

// The card of a lord. Without an answer it is the player's own, on which he may describe himself.
class XUIKingTopInfoCtrl : public XUIPanelContoller {
    XL_PANEL(XUIKingTopInfoCtrl, XUIPanelContoller, "king_background", dimmed)
    using XUIPanelContoller::init;
    virtual bool init(XCAsObject* answer);
    XL_VALUE(XCAsObject*, DataObj)   // the other lord
    XL_NODE(XLMenuItem, ButtonHead)  // on his own picture only
    XL_HANDLER(buttonHeadClicked)

    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void showSelf(const XCUserProfile& profile);

    LordCard _card;
};
