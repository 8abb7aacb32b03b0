#pragma once

#include "game/model/mine/PersonalMineRecords.h"
#include "xlib/panel/XLUIViewController.h"

// Who works in one of the player's own mines, and what it is going to yield.
class XUIPersonalMineInMining : public XLUIViewController {
    XL_PANEL(XUIPersonalMineInMining, XLUIViewController, "mine_personal_InMining", dimmed)
    XL_NODE(XLNode, HeroHead)
    XL_NODE(XLNode, MineMessage)
    XL_NODE(XLLabelTTF, Coin)
    XL_NODE(XLLabelTTF, Time)
    XL_NODE(XLLabelTTF, Exp)
    XL_NODE(XLLabelTTF, Gold)
    XL_NODE(XLLabelTTF, Token)
    XL_HANDLER(btnCloseClick)

    using XLUIViewController::init;
    virtual bool init(XCPersonalMine* mine);
    void viewDidLoad() override;

private:
    RefPtr<XCPersonalMine> _mine;
};
