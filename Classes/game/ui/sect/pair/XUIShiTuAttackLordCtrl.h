#pragma once

#include "game/ui/window/XUIPanelContoller.h"

// What the flag of his lord offers an apprentice: to rise against him, or to call his master.
class XUIShiTuAttackLordCtrl : public XUIPanelContoller {
    XL_PANEL(XUIShiTuAttackLordCtrl, XUIPanelContoller, "shitu_reattack", dimmed)
    XL_NODE(XLLabelTTF, LabelS)
    XL_NODE(XLLabelTTF, LabelGold)
    XL_HANDLER(btnReAttackClicked)
    XL_HANDLER(btnHelpClicked)
    XL_HANDLER(btnCloseClicked)

    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void handleChangeTarget();
};
