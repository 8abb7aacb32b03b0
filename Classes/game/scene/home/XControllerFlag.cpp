/*
 * Shows a figure and a name label on the home map while the profile holds a lord's uid, and leads
 * a tap to a battle against that lord. Changes of the two observed profile nodes run refresh()
 * again, which sets the whole look anew from the profile. A tap passes canAttackLord() and then
 * opens either a separate window or a confirm box, whose answer arrives in attackConfirm(). The
 * profile may change while that box is open, so the answer is checked against fresh values before
 * the battle starts.
 */
#include "game/scene/home/XControllerFlag.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/sect/pair/XUIShiTuAttackLordCtrl.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XControllerFlag)

static XCUserProfile* player() { return XUserProfileManager::sharedManager()->getUserProfile(); }

void XControllerFlag::ready() {
    XController::ready();
    for (const char* name : {"lordUid", "lordName"})
        XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XControllerFlag::attChangeNotify, name);
    refresh();
}

void XControllerFlag::ctrlWillRemove() {
    XController::ctrlWillRemove();
    // Counterpart of the registrations in ready(): a later profile change must not call refresh()
    // on a controller that has been taken off.
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XControllerFlag::refresh() {
    const XCUserProfile* profile = player();
    const bool hasLord = profile && !profile->getLordUid().empty();
    getNode()->setVisible(hasLord);
    setEnabled(hasLord);
    getNodeSpritePro()->setCurAction(hasLord ? 1 : 0, false);
    if (!hasLord) return;
    const std::vector<std::string> letters = XLStringUtil::splitToOneWord(profile->getLordName());
    getLabelName()->setColor(0xff0000);
    // Only the first piece of the name is shown. The test for an empty list comes first because
    // front() on an empty vector is undefined.
    getLabelName()->setString(letters.empty() ? "n" : letters.front());
}

XLLabelTTF* XControllerFlag::getLabelName() {
    // The label is made on first use and kept, so repeated refreshes change one label instead of
    // stacking new ones on the node.
    if (_labelName) return _labelName;
    _labelName = XLLabelTTF::create("none", 30.0f);
    _labelName->setPosition(getNodeSpritePro()->getFirstFPoint());
    _labelName->setShadowVisible(true);
    getNode()->addChild(_labelName);
    return _labelName;
}

// ---------------------------------------------------------------- the revolt

bool XControllerFlag::canAttackLord() const {
    const XCUserProfile* profile = player();
    if (!profile || profile->getLordUid().empty()) {
        XLPostMessage("getLordUid empty.");
    } else if (profile->getLordName().empty()) {
        XLPostMessage("getLordName empty.");
    } else {
        return true;
    }
    return false;
}

static std::string revoltQuestion() {
    return XLLocal::localized_f("您当前需向主公“%s”缴纳朝贡", player()->getLordName().c_str()) + "\n" +
           XLLocal::localized("可反抗主公来解除朝贡，是否反抗？") + "\n" +
           XLLocal::localized_f("(需要花费%d元宝)", XBattleEntry::getCounterPrice());
}

void XControllerFlag::clicked() {
    if (!canAttackLord()) return;
    if (player()->getIsShiTuOpen() && player()->getIsApprentice()) {
        XUIShiTuAttackLordCtrl::create()->showByDefaultAnim();
        return;
    }
    _question = revoltQuestion();
    XLPostConfirm(_question, {this, &XControllerFlag::attackConfirm}, -1);
}

// He is asked again when there is another lord or price by now.
void XControllerFlag::attackConfirm(bool yes, int) {
    if (!yes) return;
    if (player()->getLordUid().empty()) return XLPostMessage(XLLocal::localized("你已经没有主公，无需缴纳朝贡"));
    // The text contains the lord's name and the price, so comparing it catches a change of either.
    // If the price went from 20 to 30, say, the texts differ and clicked() starts over with a new
    // question.
    if (revoltQuestion() != _question) return clicked();
    if (!XGamePayUtil::sharedUtil()->isGoldEnough(XBattleEntry::getCounterPrice(), true)) return;
    XBattleEntry::enterBattleFromLordCounter(player()->getLordUid(), player()->getCountry(), true);
}
