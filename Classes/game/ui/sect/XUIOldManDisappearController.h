#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// After a pair has parted the old man is away. This counts the time until he is back, and offers to fetch him for gold.
class XUIOldManDisappearController : public XUIOldManDialog {
    XL_PANEL(XUIOldManDisappearController, XUIOldManDialog, "shitu_disappear", dimmed)
    XL_NODE(XLLabelTTF, LabelLeftTimes)
    XL_HANDLER(buttonResetClicked)
    XL_HANDLER(buttonCloseClicked)

    using XUIOldManDialog::init;
    bool init() override;
    void viewDidLoad() override;

private:
    void refresh();
    void loadData(XActionDefault* answer);
    void updateCD(float);
    void welcomeBack();

    void getData(XActionDefault* answer);
    void bindConfirm(bool yes, int);
    void getDatas(XActionDefault*) { hideByDefaultAnim(); }

    XTickedCountdown _countdown;
};
