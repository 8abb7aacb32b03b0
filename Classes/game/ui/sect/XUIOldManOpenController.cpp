/*
 * Offers to open the sect for a deposit. The amounts on display come from the sect definition and
 * are written again when the profile changes. Confirming sends the opening request, and its answer
 * replaces this dialog with the invitation window and announces the success.
 */
#include "game/ui/sect/XUIOldManOpenController.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/SectRules.h"
#include "game/ui/sect/XUIOldManInvitedController.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManOpenController)

bool XUIOldManOpenController::init() {
    if (!XUIOldManDialog::init()) return false;
    XShiTuManager::sharedManager()->setOldManOpenCtrl(this);
    return true;
}

void XUIOldManOpenController::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_OPEN);
    // Fills the labels on loading through the same path as a later change, so the texts are put
    // together in one place.
    profileChanged();
}

void XUIOldManOpenController::profileChanged() {
    const XCGShiTuDefinition* sect = sectDefinition();
    getLabelAdd1()->setString(
        XLLocal::localized_f("是否缴纳%d元宝保证金开启师门？(送%d点名望)", sect->getNeedGold(), sect->getOpeneChuShiPro()));
    getLabelAdd2()->setString(XLLocal::localized_f("（出师奖励最高可达%d元宝！）", sect->getRewardGold()));
}

void XUIOldManOpenController::openShiTuClick(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuOpen>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIOldManOpenController::loadData);
}

// The answer's data is not read; that this handler is called counts as success.
void XUIOldManOpenController::loadData(XActionDefault*) {
    hideByDefaultAnim();
    XUIOldManInvitedController::create()->showByDefaultAnim();
    XWq3PopUpLabel::showReward(XLLocal::localized("开启师门成功!"));
}

void XUIOldManOpenController::showHelpClicked(Ref* sender) {
    // Recorded under this dialog's own key, so reading these rules leaves the hints of the other
    // windows alone.
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_OPEN);
    XWq3TipNode::showm(sender, sectRules(RulesOf::OpeningDialog), {400, 240}, 27, 20);
}

void XUIOldManOpenController::bottonCloseClicked(Ref*) { hideByDefaultAnim(); }
