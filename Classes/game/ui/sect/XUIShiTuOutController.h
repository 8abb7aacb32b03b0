#pragma once

#include "game/ui/sect/XUIOldManDialog.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The ways out of a pair: graduation, or the request to leave.
class XUIShiTuOutController : public XUIOldManDialog {
    XL_PANEL(XUIShiTuOutController, XUIOldManDialog, "shitu_login")
    XL_NODE(XLMenuItem, BottonLearnEnough)
    XL_NODE(XLMenuItem, ButtonOut)
    XL_NODE(XLLabelTTF, LabelWhich)
    XL_NODE(XLLabelTTF, LabelAdd1)  // what leaving costs
    XL_NODE(XLLabelTTF, LabelAdd2)  // how long the old man will be away
    XL_HANDLER(shiMenClicked)
    XL_HANDLER(learnEnoughClicked)
    XL_HANDLER(relieveClicked)
    XL_HANDLER(buttonCloseClicked)

    using XUIOldManDialog::init;
    bool init() override;
    void viewDidLoad() override;

private:
    void getDatas(XActionDefault* answer);
    void Confirm(bool yes, int);
    // Goes on to the wait for the partner's answer.
    void getData(XActionDefault* answer);
};
