/*
 * Supplies the purchase panel with the price of a token in gold, the gold held, the room left
 * below the limit, and a hint on how fast tokens recover. All but the player's own figures come
 * from the profile rules.
 */
#include "game/ui/common/purchase/XUIBuyTokenCtrl.h"

#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBuyTokenCtrl)

static std::string describeRecovery(long long milliseconds) {
    // 1,800,000 milliseconds read as 30 minutes, and 7,200,000 as 2 hours.
    const int minutes = static_cast<int>(milliseconds / 60'000);
    return minutes >= 60 ? XLLocal::localized_f("军令每%d小时恢复一个，到100个为止哦。", minutes / 60)
                         : XLLocal::localized_f("军令每%d分钟恢复一个，到100个为止哦。", minutes);
}

XUIPurchasePanel::Offer XUIBuyTokenCtrl::getOffer() const {
    const XCGUserProfileDefinition* rules = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    // Either rule is enough to switch to the new limit.
    const bool paysSearches = rules->getIsSearchGoldOrToken() || rules->getIsOpenTokenSearch();
    // With a limit of 100 and 97 tokens held, the room is 3. It is negative for one who holds more
    // than the limit, which showOffer() turns into 0.
    return {.price = rules->getTokenPrice(),
            .purse = getProfile()->getGold(),
            .room = (paysSearches ? rules->getNewTokenMax() : rules->getTokenMax()) - getProfile()->getToken(),
            .hint = describeRecovery(rules->getTokenSpacing()),
            .tooPoor = XLLocal::localized("元宝不足，购买军令失败")};
}

XActionDefault* XUIBuyTokenCtrl::createPurchase(int count) const {
    auto* action = XActionDefault::create<XCRBuyToken>();
    action->request()->setNum(count);
    return action;
}
