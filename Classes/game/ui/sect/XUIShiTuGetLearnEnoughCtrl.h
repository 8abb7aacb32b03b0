#pragma once

#include "game/ui/sect/XUIOldManDialog.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Collects the gold of a graduation that has not been paid yet.
class XUIShiTuGetLearnEnoughCtrl : public XUIOldManDialog {
    XL_PANEL(XUIShiTuGetLearnEnoughCtrl, XUIOldManDialog, "shitu_learnenough")
    XL_NODE(XLLabelTTF, Labels)
    XL_NODE(XLMenuItem, ButtonGet)
    XL_HANDLER(buttonGetClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;

private:
    void loadData(XActionDefault* answer);
};
