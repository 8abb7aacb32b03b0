/*
 * Counts down the old man's absence and lets the player end it early for gold. The same request
 * serves three steps: unmarked it brings the remaining time when the view loads and the price when
 * the reset button is tapped, and with the reset flag set it carries out the confirmed reset. When
 * the countdown ends, the dialog gives way to the invitation window, while a finished reset just
 * closes it.
 */
#include "game/ui/sect/XUIOldManDisappearController.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/XUIOldManInvitedController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIOldManDisappearController)

bool XUIOldManDisappearController::init() {
    if (!XUIOldManDialog::init()) return false;
    XShiTuManager::sharedManager()->setOldManDisappearCtrl(this);
    return true;
}

void XUIOldManDisappearController::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    refresh();
}

void XUIOldManDisappearController::refresh() {
    auto* action = XActionDefault::create<XCRShiTuTool>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIOldManDisappearController::loadData);
}

void XUIOldManDisappearController::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- waiting for him

void XUIOldManDisappearController::loadData(XActionDefault* answer) {
    _countdown = XTickedCountdown(answer->getData()->getPropertyInt("神秘老叟消失倒计时"));
    // A time that is already over skips the ticking, and the windows change at once.
    if (_countdown.isOver()) return welcomeBack();
    schedule(&XUIOldManDisappearController::updateCD, 1);
}

void XUIOldManDisappearController::updateCD(float) {
    if (!_countdown.tick()) return welcomeBack();
    getLabelLeftTimes()->setString(_countdown.getText("师门重启时间：%d天 %02d : %02d : %02d"));
}

void XUIOldManDisappearController::welcomeBack() {
    // Stopped before the test below, so that a dialog which is already closing does not go on
    // ticking.
    unscheduleAllSelectors();
    // The player may have closed the dialog while an answer or a tick was still due. Without this
    // test the invitation window would open although he has left.
    if (isHiding()) return;
    hideByDefaultAnim();
    XUIOldManInvitedController::create()->showByDefaultAnim();
}

// ---------------------------------------------------------------- fetching him

void XUIOldManDisappearController::buttonResetClicked(Ref*) {
    // The price is fetched at each tap, so the question shows the server's figure and nothing kept
    // from before.
    auto* action = XActionDefault::create<XCRShiTuTool>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIOldManDisappearController::getData);
}

void XUIOldManDisappearController::getData(XActionDefault* answer) {
    const int resetGold = answer->getData()->getPropertyInt("重启师门需要元宝数");
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝重启师门！", resetGold), {this, &XUIOldManDisappearController::bindConfirm},
                  -1);
}

void XUIOldManDisappearController::bindConfirm(bool yes, int) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCRShiTuTool>();
    action->request()->setIsResetShiMen(true);
    action->send(this, &XUIOldManDisappearController::getDatas);
}
