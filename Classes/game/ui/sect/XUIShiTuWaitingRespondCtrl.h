#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// The player has asked to leave. This counts the time that his partner has for an answer, and ends the pair when it is over.
class XUIShiTuWaitingRespondCtrl : public XUIOldManDialog {
    XL_PANEL(XUIShiTuWaitingRespondCtrl, XUIOldManDialog, "shitu_waitRespond", dimmed)
    XL_NODE(XLLabelTTF, LabelLeftTime)
    XL_HANDLER(buttonCloseCliked)

    // With less than 0 seconds it neither counts nor ends anything.
    static constexpr int unknownTime = -1;
    using XUIOldManDialog::init;
    virtual bool init(int seconds);
    void viewDidLoad() override;

private:
    void updateCD(float);
    void refresh();
    void getData(XActionDefault* answer);

    std::optional<XTickedCountdown> _countdown;
};
