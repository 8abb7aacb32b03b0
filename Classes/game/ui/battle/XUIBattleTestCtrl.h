#pragma once

#include "xlib/panel/XLUIViewController.h"

class XLTextFieldTTF;

// For developers, on the map of the campaign: fights the troop whose number is typed in. No button leads to it.
class XUIBattleTestCtrl : public XLUIViewController {
    XL_PANEL(XUIBattleTestCtrl, XLUIViewController, "battle_aaaa")
    void viewDidLoad() override;

    XL_HANDLER(enterBattle)

private:
    WeakPtr<XLTextFieldTTF> _field;
};
