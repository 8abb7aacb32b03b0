/*
 * Fills one card in two ways, and whether DataObj is set decides which. With it, viewDidLoad shows
 * the other lord; without it, the player's own profile, which profileChanged then keeps up to
 * date. So init has to set the object before the view loads.
 */
#include "game/ui/pvp/XUIKingTopInfoCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/ranking/FirstStrike.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIKingTopInfoCtrl)
XL_WINDOW(XUIKingTopInfoCtrl, XCAsObject*)

static constexpr const char* nameFormat = "%s(%d级)";

bool XUIKingTopInfoCtrl::init(XCAsObject* answer) {
    if (!XUIPanelContoller::init()) return false;
    // An answer that names nobody gives an empty card, not the player's own.
    if (answer) setDataObj(objectIn(answer, "userInfo"));
    setTitle(XLLocal::localized("玩家信息"));
    return true;
}

void XUIKingTopInfoCtrl::viewDidLoad() {
    if (!getXuiNode()) return;
    // Only the player's own picture can be changed, so the button goes when another lord is shown.
    getButtonHead()->setVisible(!getDataObj());
    if (getDataObj()) LordCard::showOther(getXuiNode(), *getDataObj());
    else if (const XCUserProfile* profile = XUILogicManager::getUserFast()) showSelf(*profile);
}

void XUIKingTopInfoCtrl::profileChanged() {
    // Another lord's card ignores changes in the player's profile.
    if (!getDataObj() && getXuiNode()) LordCard::showSelfAnew(getXuiNode(), *getProfile(), nameFormat);
}

void XUIKingTopInfoCtrl::buttonHeadClicked(Ref*) {
    hideByDefaultAnim();
    XWindows::open("XUIShiTuChangeHeadCtrl");
}

void XUIKingTopInfoCtrl::showSelf(const XCUserProfile& profile) {
    static constexpr int trialVip = 0;
    XLNode* card = getXuiNode();
    _card.showSelf(card, profile, nameFormat);
    getButtonHead()->getParent()->setZOrder(1);  // before the head
    showFirstStrike(card, profile.getFirstStrike(), profile.getFirstStrikeVipAdd());
    // At level 0 there is at most the trial badge, and only with one of the two newcomer flags. A
    // higher level is shown only while the VIP is alive.
    if (profile.getVipLevel() == 0) {
        if (profile.getIsNewHandVip() || profile.getIsNewHandExtend()) showVipBadge(card, trialVip);
    } else if (profile.getIsVipAlive()) {
        // Only the last two digits count: 103 is shown as 3, and 12 stays 12.
        showVipLevel(card, profile.getVipShowLevel() % 100);
    }
}
