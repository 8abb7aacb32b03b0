#pragma once

#include "xlib/panel/XLUIViewController.h"

// After a defeat in the campaign: the ways to a stronger army that the player's level opens.
class XUIBattleLoseCtrl : public XLUIViewController {
    XL_PANEL(XUIBattleLoseCtrl, XLUIViewController, "battle_loseBlank", dimmed)
    void viewDidLoad() override;

    XL_HANDLER(btnClick)
};
