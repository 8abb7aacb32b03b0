/*
 * Asks the server for the seconds until fame is restored and counts them down once a second. At
 * the end it asks once more and hides.
 */
#include "game/ui/sect/XUIShiTuFameNotEnoughCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"

XL_REGISTER(XUIShiTuFameNotEnoughCtrl)

static constexpr const char* timeFormat = "%02d天 %02d : %02d : %02d";

void XUIShiTuFameNotEnoughCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    refresh();
}

void XUIShiTuFameNotEnoughCtrl::refresh() {
    auto* action = XActionDefault::create<XCRShiTuTool>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuFameNotEnoughCtrl::getData);
}

void XUIShiTuFameNotEnoughCtrl::getData(XActionDefault* answer) {
    _countdown = XTickedCountdown(answer->getData()->getPropertyInt("名望恢复倒计时"));
    // Nothing is scheduled for a time that is already over, so the panel shows the finished clock
    // and stays open.
    if (_countdown.isOver()) return getLabelTime()->setString(_countdown.getText(timeFormat));
    schedule(&XUIShiTuFameNotEnoughCtrl::updateCD, 1);
}

void XUIShiTuFameNotEnoughCtrl::updateCD(float) {
    if (_countdown.tick()) return getLabelTime()->setString(_countdown.getText(timeFormat));
    // Without this the next second would call updateCD again and send another request.
    unscheduleAllSelectors();
    refresh();  // its answer brings the new fame
    hideByDefaultAnim();
}

void XUIShiTuFameNotEnoughCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
