#pragma once

#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// The partner has refused to part. The player leaves all the same, at a higher price, or stays.
class XUIShiTuForceRelieveCtrl : public XUIOldManDialog {
    XL_PANEL(XUIShiTuForceRelieveCtrl, XUIOldManDialog, "shitu_ForceRelieve")
    XL_NODE(XLLabelTTF, LabelWhich)  // who has refused
    XL_NODE(XLLabelTTF, LabelAdd1)   // what it costs
    XL_NODE(XLLabelTTF, LabelAdd2)   // how long the old man will be away
    XL_HANDLER(buttonForceRelieveClicked)
    XL_HANDLER(buttonThinkClicked)
    XL_HANDLER(bottonCloseCliked)

    void viewDidLoad() override;

private:
    void Confirm(bool yes, int);
    void getData(XActionDefault* answer);
};
