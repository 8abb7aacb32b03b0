#pragma once

#include "xlib/panel/XLUIViewController.h"

// What the flag of his lord offers an apprentice: to rise against him, or to call his master.
class XUIShiTuAttackLordCtrl : public XLUIViewController {
    XL_PANEL(XUIShiTuAttackLordCtrl, XLUIViewController, "shitu_reattack", dimmed)
    XL_NODE(XLLabelTTF, LabelS)
    XL_NODE(XLLabelTTF, LabelGold)
    XL_HANDLER(btnReAttackClicked)
    XL_HANDLER(btnHelpClicked)
    XL_HANDLER(btnCloseClicked)

    void viewDidLoad() override;

private:
    void handleChangeTarget();
};
