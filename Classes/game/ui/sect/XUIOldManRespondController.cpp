/*
 * Tells the player that his partner wants to leave, at what price and with what cool-down, and
 * sends his decision. Both buttons build their request through createRelieve and differ only in
 * the flag that they set. After an agreement the answer leads to tellOfLeavingInPeace; after a
 * refusal it only hides the panel.
 */
#include "game/ui/sect/XUIOldManRespondController.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/Parting.h"
#include "game/ui/sect/SectParts.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManRespondController)

bool XUIOldManRespondController::init() {
    if (!XUIOldManDialog::init()) return false;
    // Registered only after the base has succeeded, so the manager is not given a panel whose init
    // failed.
    XShiTuManager::sharedManager()->setOldManRespondCtrl(this);
    return true;
}

void XUIOldManRespondController::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    getLabelWhich()->setString(
        XLLocal::localized(getProfile()->getIsTeacher() ? "您的徒弟欲退出师门，" : "您的师父欲退出师门，"));
    getLabelAdd1()->setString(XLLocal::localized_f("注:一旦同意,双方各扣除%d元宝保证金和%d点名望;",
                                                   sectDefinition()->getOutGold(), sectDefinition()->getPeaceOutForChuShiPro()));
    getLabelAdd2()->setString(coolDownText());
}

void XUIOldManRespondController::agreeButtonClicked(Ref*) {
    createRelieve(&XCRShiTuRelieve::setIsRelieve)->send(this, &XUIOldManRespondController::loadData);
}

void XUIOldManRespondController::loadData(XActionDefault*) { tellOfLeavingInPeace(this); }

void XUIOldManRespondController::refuseButtonClicked(Ref*) {
    createRelieve(&XCRShiTuRelieve::setIsRefuce)->send(this, &XUIOldManRespondController::getData);
}

void XUIOldManRespondController::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
