/*
 * Compares a price with the balance in the current user's profile, and on a shortfall speaks only
 * if prompt is set. Gold alone leads further: the question calls back confirmCallBack, and a yes
 * opens the channel's pay panel. Payments are handed on to the channel manager as they come.
 */
#include "game/ui/common/pay/XGamePayUtil.h"

#include "game/channel/XChannelManager.h"
#include "game/model/user/XUserProfileManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

static bool has(int (XCUserProfile::*currency)() const, int amount) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // The exact price is enough: 100 gold pay for 100. Without a profile even a price of 0 is
    // refused.
    return profile && (profile->*currency)() >= amount;
}

bool XGamePayUtil::isGoldEnough(int price, bool prompt) {
    if (has(&XCUserProfile::getGold, price)) return true;
    if (prompt) XLPostConfirm(XLLocal::localized("您的元宝不足，是否充值？"), {this, &XGamePayUtil::confirmCallBack}, -1);
    return false;
}

bool XGamePayUtil::isCoinEnougn(int cost, bool prompt) {
    if (has(&XCUserProfile::getCoin, cost)) return true;
    if (prompt) XLPostMessage("银币不足");
    return false;
}

bool XGamePayUtil::isTokenEnough(int cost, bool prompt) {
    if (has(&XCUserProfile::getToken, cost)) return true;
    if (prompt) XLPostMessage("军令不足");
    return false;
}

XLUIViewController* XGamePayUtil::showPayPanel() { return XChannelManager::sharedManager()->showPayPanel(); }

void XGamePayUtil::confirmCallBack(bool yes, int) {
    if (yes) showPayPanel();
}

void XGamePayUtil::startPay(XPurchaseProduct* product) { XChannelManager::sharedManager()->startPayWithProduct(product); }

void XGamePayUtil::startPayWithoutProduct(Ref* object) { XChannelManager::sharedManager()->startPayWithountProduct(object); }
