#pragma once

#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// The partner wants to leave, and the player agrees or refuses.
class XUIOldManRespondController : public XUIOldManDialog {
    XL_PANEL(XUIOldManRespondController, XUIOldManDialog, "shitu_answer")
    XL_NODE(XLLabelTTF, LabelWhich)  // who asks
    XL_NODE(XLLabelTTF, LabelAdd1)   // what it costs
    XL_NODE(XLLabelTTF, LabelAdd2)   // how long the old man will be away
    XL_HANDLER(agreeButtonClicked)
    XL_HANDLER(refuseButtonClicked)
    XL_HANDLER(buttonCloseClicked)

    using XUIOldManDialog::init;
    bool init() override;
    void viewDidLoad() override;

private:
    void loadData(XActionDefault* answer);
    void getData(XActionDefault*) { hideByDefaultAnim(); }
};
