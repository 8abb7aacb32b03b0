#pragma once

#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// Asks for the deposit again when partings have used it up.
class XUIShiTuSecurityMoneyAdd : public XUIOldManDialog {
    XL_PANEL(XUIShiTuSecurityMoneyAdd, XUIOldManDialog, "shitu_securityMoney_not_enough", dimmed)
    XL_NODE(XLLabelTTF, LabelWhich)
    XL_NODE(XLLabelTTF, LabelAdd)  // the price
    XL_HANDLER(bottonOkCliked)
    XL_HANDLER(bottonCloseCliked)

    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void getData(XActionDefault* answer);
};
