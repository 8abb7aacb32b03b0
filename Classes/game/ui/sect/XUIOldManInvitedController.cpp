/*
 * Shows a player without a partner his fame and his invitation switch, and opens the searches and
 * the list of invitations. What is on display comes from the profile and the sect definition
 * through refreshUI, which runs on loading, on a profile change and after the switch has been
 * answered. The two halves of the switch send opposite values through one request. If the answer
 * shows that he has been paired meanwhile, the window is not redrawn.
 */
#include "game/ui/sect/XUIOldManInvitedController.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/SectRules.h"
#include "game/ui/sect/XUIOldManInvitedAllCtrl.h"
#include "game/ui/sect/XUIOldManInvitedMessageCtrl.h"
#include "game/ui/sect/XUIShiTuFameNotEnoughCtrl.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManInvitedController)

bool XUIOldManInvitedController::init() {
    if (!XUIOldManDialog::init()) return false;
    setTitle(XLLocal::localized("神秘老叟"));
    XShiTuManager::sharedManager()->setOldManInvitedCtrl(this);
    return true;
}

void XUIOldManInvitedController::viewDidLoad() {
    // The base puts in the portrait, so an override has to call it.
    XUIOldManDialog::viewDidLoad();
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INVITED);
    refreshUI();
}

void XUIOldManInvitedController::refreshUI() {
    const int limit = sectDefinition()->getTeacherGradeLimit();
    // The limit itself belongs to the upper group: with a limit of 30, level 29 is told that he
    // can only seek a master, and level 30 is offered both roles. Both sentences take the limit as
    // their number.
    getLabelChat()->setString(XLLocal::localized_f(getProfile()->getLevel() < limit ? "您未达到%d级，无法收徒，可以拜一名师哦！"
                                                                                    : "您已超越%d级，希望择一高徒还是拜一名师？",
                                                   limit));
    // The two items are one switch. Their conditions are opposite, so exactly one of them can be
    // seen and tapped.
    getSeleted()->setVisible(getProfile()->getIsRecieveInvited());
    getUnSeleted()->setVisible(!getProfile()->getIsRecieveInvited());
    showFame(getLabelFame(), getProfile()->getChuShiPro());
    getLabelMy()->setColor(fameColor(getProfile()->getChuShiPro()));
}

// Lost fame comes back by itself, and he sees when.
void XUIOldManInvitedController::fameClicked(Ref*) {
    // At zero or above there is nothing to wait for, and the tap does nothing.
    if (getProfile()->getChuShiPro() < 0) XUIShiTuFameNotEnoughCtrl::create()->showByDefaultAnim();
}

void XUIOldManInvitedController::invitedApprenticeClicked(Ref*) {
    XUIOldManInvitedAllCtrl::create(SoughtApprentice)->showByDefaultAnim();
}
void XUIOldManInvitedController::invitedTeacherClicked(Ref*) {
    XUIOldManInvitedAllCtrl::create(SoughtMaster)->showByDefaultAnim();
}
void XUIOldManInvitedController::invitedInfoClicked(Ref*) { XUIOldManInvitedMessageCtrl::create()->showByDefaultAnim(); }

void XUIOldManInvitedController::buttonHelpClicked(Ref* sender) {
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INVITED);
    XWq3TipNode::showm(sender, sectRules(RulesOf::InvitationWindow), {310, 310}, 0, 0);
}

// ---------------------------------------------------------------- the switch

void XUIOldManInvitedController::unSeletedClicked(Ref*) { receiveInvitations(true); }
// Each handler belongs to the state that is on display, so it asks for the opposite one: tapping
// the selected item turns invitations off.
void XUIOldManInvitedController::seletedClicked(Ref*) { receiveInvitations(false); }

// The switch does not move at the tap. It is redrawn from the profile when the answer arrives, so
// it shows the recorded state and not the wish.
void XUIOldManInvitedController::receiveInvitations(bool receives) {
    auto* action = XActionDefault::create<XCRShiTuInvited>();
    action->request()->setIsRecieveInvited(receives);
    action->setOnlyOnStage(this);
    action->send(this, &XUIOldManInvitedController::loadData);
}

void XUIOldManInvitedController::loadData(XActionDefault* answer) {
    if (!closeIfPaired(answer, this)) refreshUI();
}
