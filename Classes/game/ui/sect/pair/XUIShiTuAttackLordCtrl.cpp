/*
 * Offers two ways out from under a lord: to fight him at once, or to send a call for help. Both
 * buttons first go through mayRise. The labels are written from the profile when the view loads
 * and again in profileChanged, and the handlers read the lord's uid from the profile at the tap,
 * not from anything stored in the panel.
 */
#include "game/ui/sect/pair/XUIShiTuAttackLordCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuAttackLordCtrl)

static const XCUserProfile* profile() { return XUILogicManager::getUserFast(); }

// The call for help costs nothing, but needs the price in hand too. He reads why not.
static bool mayRise() {
    // The lord is looked for before the gold, so a player without one reads that he has none,
    // whatever gold he holds.
    if (!profile()->getLordUid().empty()) return XGamePayUtil::sharedUtil()->isGoldEnough(XBattleEntry::getCounterPrice(), true);
    XLPostMessage(XLLocal::localized("你已经没有主公，无需缴纳朝贡"));
    return false;
}

void XUIShiTuAttackLordCtrl::viewDidLoad() { profileChanged(); }

void XUIShiTuAttackLordCtrl::profileChanged() {
    const std::string lord = profile()->getLordName();
    const std::string tribute = XLLocal::localized_f("您当前需向主公“%s”缴纳朝贡", lord.c_str());
    // An empty name leaves the last text standing. The comparison keeps profile changes that do
    // not touch the lord, such as spent gold, from breaking off a touch.
    if (!lord.empty() && tribute != getLabelS()->getString()) {
        Touches::get().interruptAll();  // a finger on a button has not seen this lord
        getLabelS()->setString(tribute);
    }
    getLabelGold()->setString(XLLocal::localized_f("(需花费%d元宝)", XBattleEntry::getCounterPrice()));
}

void XUIShiTuAttackLordCtrl::btnReAttackClicked(Ref*) {
    if (!mayRise()) return;
    hideByDefaultAnim();
    XBattleEntry::enterBattleFromLordCounter(profile()->getLordUid(), profile()->getCountry(), true);
}

void XUIShiTuAttackLordCtrl::btnHelpClicked(Ref*) {
    static constexpr int conquered = 1;
    if (!mayRise()) return;
    auto* action = XActionDefault::create<XCRShiTuHelp>();
    action->request()->setType(conquered);
    action->request()->setUid(profile()->getLordUid());
    // Once the panel has left the stage the answer is dropped, and the message with it.
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuAttackLordCtrl::handleChangeTarget);
}

void XUIShiTuAttackLordCtrl::handleChangeTarget() {
    XWq3PopUpLabel::showReward(XLLocal::localized("已向师父发送求救请求!"));
    hideByDefaultAnim();
}

void XUIShiTuAttackLordCtrl::btnCloseClicked(Ref*) { hideByDefaultAnim(); }
