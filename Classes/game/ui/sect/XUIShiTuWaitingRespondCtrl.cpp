/*
 * Counts the seconds left for the partner's answer. When they run out it sends the flag that an
 * agreeing partner would send, and the answer leads to the same message.
 */
#include "game/ui/sect/XUIShiTuWaitingRespondCtrl.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/sect/Parting.h"
#include "game/world/XWindows.h"

XL_REGISTER(XUIShiTuWaitingRespondCtrl)
XL_WINDOW(XUIShiTuWaitingRespondCtrl, int)

bool XUIShiTuWaitingRespondCtrl::init(int seconds) {
    // Set before the base init, so that it is ready whenever viewDidLoad runs. A value of -1
    // leaves it empty.
    if (seconds >= 0) _countdown.emplace(seconds);
    return XUIOldManDialog::init();
}

void XUIShiTuWaitingRespondCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    if (!_countdown) return;
    if (_countdown->isOver()) return refresh();
    schedule(&XUIShiTuWaitingRespondCtrl::updateCD, 1);
}

void XUIShiTuWaitingRespondCtrl::updateCD(float) {
    if (!_countdown->tick()) return refresh();
    getLabelLeftTime()->setString(_countdown->getText("等待回应时间：%02d天 %02d : %02d : %02d"));
}

void XUIShiTuWaitingRespondCtrl::refresh() {
    // Stops the ticks first, or each further second would send the request again.
    unscheduleAllSelectors();
    createRelieve(&XCRShiTuRelieve::setIsRelieve)->send(this, &XUIShiTuWaitingRespondCtrl::getData);
}

void XUIShiTuWaitingRespondCtrl::getData(XActionDefault*) { tellOfLeavingInPeace(this); }

void XUIShiTuWaitingRespondCtrl::buttonCloseCliked(Ref*) {
    // Closing early stops the count, so this window no longer ends the pair.
    unscheduleAllSelectors();
    hideByDefaultAnim();
}
