/*
 * Supplies the purchase panel with what is particular to edicts: the price in tokens, the tokens
 * held, the texts and the request. The slider and the buying itself stay with the base class.
 */
#include "game/ui/common/purchase/XUIBuyEdictCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/talent/XCGTalentDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBuyEdictCtrl)

XUIPurchasePanel::Offer XUIBuyEdictCtrl::getOffer() const {
    const int price = XGlobalDefinition::sharedInstance()->getTalentDefinition()->getTokenToEdict();
    // With no room given, the default leaves the purse as the only limit: at a price of 10, 35
    // tokens allow 3 edicts.
    return {.price = price,
            .purse = getProfile()->getToken(),
            .hint = XLLocal::localized_f("每%d个军令兑换1个诏书哦！", price),
            .tooPoor = XLLocal::localized("军令不足，购买诏书失败")};
}

XActionDefault* XUIBuyEdictCtrl::createPurchase(int count) const {
    auto* action = XActionDefault::create<XCRBuyEdict>();
    action->request()->setNum(count);
    return action;
}

void XUIBuyEdictCtrl::handleS() {
    // The commissions may not be open, in which case there is nothing to refresh.
    if (XLUIViewController* commissions = XTalentManager::sharedManager()->getTalentTaskCtrl()) commissions->refreshUI();
    XUIPurchasePanel::handleS();
}
