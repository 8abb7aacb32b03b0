/*
 * A countdown panel that requests its remaining time itself, so whoever opens it passes no
 * seconds.
 */
#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;

// Counts the time until the player's fame is restored.
class XUIShiTuFameNotEnoughCtrl : public XUIOldManDialog {
    XL_PANEL(XUIShiTuFameNotEnoughCtrl, XUIOldManDialog, "shitu_fame_not_enough")
    XL_NODE(XLLabelTTF, LabelTime)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;

private:
    void refresh();
    void getData(XActionDefault* answer);
    void updateCD(float);

    // Replaced whole by each answer, and otherwise changed only by updateCD.
    XTickedCountdown _countdown;
};
