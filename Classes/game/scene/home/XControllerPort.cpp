/*
 * Opens the talent task window on a tap, provided that isFeatureOpen() accepts the switch and the
 * opening level, both read from the global user profile definition at each tap. init() enables the
 * taps.
 */
#include "game/scene/home/XControllerPort.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/registry/FeatureGate.h"
#include "game/ui/port/XUITalentTaskCtrl.h"

XL_REGISTER(XControllerPort)

bool XControllerPort::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

void XControllerPort::notifyClicked() {
    const XCGUserProfileDefinition* settings = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    if (isFeatureOpen(settings->getPortSwitch(), settings->getPortOpenLevel(), "%d级才开启港口功能哦 努力升级吧~~"))
        XUITalentTaskCtrl::create()->showByDefaultAnim();
}
