/*
 * Offers the ways out of a pair and opens the window for each. Graduation goes straight to the
 * grading panel. Leaving takes more steps: relieveClicked asks how things stand, getDatas either
 * goes on with a wait that is already running or asks for a confirmation, and a yes sends the
 * request. Both paths meet in getData, which opens the waiting window with the seconds from
 * whichever answer it was given.
 */
#include "game/ui/sect/XUIShiTuOutController.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/Parting.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIShiTuEvaluateCtrl.h"
#include "game/ui/sect/XUIShiTuWaitingRespondCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIShiTuOutController)

bool XUIShiTuOutController::init() {
    if (!XUIOldManDialog::init()) return false;
    // Comes after the base init, so that a panel which failed there is not registered.
    XShiTuManager::sharedManager()->setShiTuOutController(this);
    return true;
}

void XUIShiTuOutController::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    if (getProfile()->getIsTeacher()) {  // only an apprentice graduates
        getBottonLearnEnough()->setVisible(false);
        // An apprentice keeps the text that the layout gives this label.
        getLabelWhich()->setString(XLLocal::localized("一日为师，终身为父。主公是否就此退出师门？"));
    }
    getLabelAdd1()->setString(XLLocal::localized_f("注:双方退出后将各扣除%d元宝保证金和%d名望哦;", sectDefinition()->getOutGold(),
                                                   sectDefinition()->getPeaceOutForChuShiPro()));
    getLabelAdd2()->setString(coolDownText());
}

void XUIShiTuOutController::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

void XUIShiTuOutController::shiMenClicked(Ref*) {
    hideByDefaultAnim();
    // The pair may have ended while this panel was open, so the standing is checked again at the
    // click.
    if (getProfile()->getIsInShiTu() != pairedStanding) return XLPostMessage(XLLocal::localized("您已经退出师门！"));
    // The registry knows one info window only, so nothing could close the one below a second.
    closeInfoWindow();
    XUIShiTuInfoCtrl::create()->showByDefaultAnim();
}

void XUIShiTuOutController::learnEnoughClicked(Ref*) {
    XUIShiTuEvaluateCtrl::create()->showByDefaultAnim();
    hideByDefaultAnim();
}

// ---------------------------------------------------------------- asking to leave

void XUIShiTuOutController::relieveClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuInfo>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuOutController::getDatas);
}

void XUIShiTuOutController::getDatas(XActionDefault* answer) {
    // The partner's answer is already awaited, so no second request goes out, and this answer is
    // used in place of one to it.
    if (answer->getData()->getPropertyBool("是否正在等待对方回应")) return getData(answer);
    XLPostConfirm(XLLocal::localized("确定要退出师门吗？"), {this, &XUIShiTuOutController::Confirm}, -1);
}

void XUIShiTuOutController::Confirm(bool yes, int) {
    // A no closes the whole panel, not just the question.
    if (!yes) return hideByDefaultAnim();
    XActionDefault* action = createRelieve(&XCRShiTuRelieve::setIsSendRelieve);
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuOutController::getData);
}

void XUIShiTuOutController::getData(XActionDefault* answer) {
    // To read a missing time as 0 would end the pair at once.
    static constexpr const char* key = "剩余等待时间";
    const XCAsObject* data = answer->getData();
    // With 90 in the answer the window counts down from 90. Without the key it gets -1, and then
    // neither counts nor ends the pair.
    const int seconds = data->hasProperty(key) ? data->getPropertyInt(key) : XUIShiTuWaitingRespondCtrl::unknownTime;
    XUIShiTuWaitingRespondCtrl::create(seconds)->showByDefaultAnim();
    hideByDefaultAnim();
}
