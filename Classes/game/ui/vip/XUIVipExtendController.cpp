/*
 * Counts a time limit down in a label, once a second, and hides the window when it has run out.
 * Confirming sends an XCRVipShow request, whose answer takes the same path as the back button: the
 * window hides, and the VIP background window, if there is one, is refreshed.
 */
#include "game/ui/vip/XUIVipExtendController.h"

#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/vip/XUIVipBackgroundController.h"

XL_REGISTER(XUIVipExtendController)

bool XUIVipExtendController::init(int seconds) {
    // Set before the base init, so that viewDidLoad finds the limit in place whenever it is
    // called.
    _limit = XTickedCountdown(seconds);
    return XLUIViewController::init();
}

void XUIVipExtendController::viewDidLoad() {
    // With no time left nothing is scheduled, so updateCD cannot hide a window that has no limit.
    if (!_limit.isOver()) schedule(&XUIVipExtendController::updateCD, 1);
}

void XUIVipExtendController::updateCD(float) {
    if (!_limit.tick()) return hideByDefaultAnim();
    getLabelTime()->setString(_limit.getText("剩余续期时间：%02d:%02d:%02d"));
}

void XUIVipExtendController::buttonComfirmClicked(Ref*) {
    auto* action = XActionDefault::create<XCRVipShow>();
    action->request()->setVipType(-1);
    action->request()->setIsExend(true);
    action->send(this, &XUIVipExtendController::handle);
}

void XUIVipExtendController::handle() { buttonBackClicked(nullptr); }

void XUIVipExtendController::buttonBackClicked(Ref*) {
    hideByDefaultAnim();
    if (XUIVipBackgroundController* levels = XGroupManager::sharedManager()->getVipBackgroundController()) levels->refresh();
}
