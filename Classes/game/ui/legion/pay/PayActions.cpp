/*
 * Builds the requests for reading, setting, filling, annotating and collecting the pay, all as
 * XCRAllianceTask. payAction creates the action and puts in the user's uid, then a lambda from the
 * caller adds the fields and the flag for that deed; a reading has neither. The caller sends the
 * action it gets back.
 */
#include "game/ui/legion/pay/PayActions.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/util/XLBase64.h"

// Runs fill before returning, which is why the callers' lambdas may capture their arguments by
// reference.
static XActionDefault* payAction(auto fill) {
    auto* action = XActionDefault::create<XCRAllianceTask>();
    action->request()->setUid(XUILogicManager::getUserFast()->getUid());
    fill(*action->request());
    return action;
}

XActionDefault* readPay() {
    return payAction([](XCRAllianceTask&) {});
}

// The store goes out as the total that the pool is to hold, while supplyPay sends what is added to
// it.
XActionDefault* setPay(const LegionPay& pay, const PayAmounts& store) {
    return payAction([&](XCRAllianceTask& request) {
        const LegionPay::Tier &low = pay.tiers[LowTier], &high = pay.tiers[HighTier];
        request.setIsLeaderSetClick(true);
        request.setNowCoin(store[PayCoin]);
        request.setNowToken(store[PayToken]);
        request.setNowGold(store[PayGold]);
        request.setNowCrop(store[PayCrop]);
        request.setDPerContribute(low.contribution);
        request.setDPerCoin(low.amounts[PayCoin]);
        request.setDPerToken(low.amounts[PayToken]);
        request.setDPerGold(low.amounts[PayGold]);
        request.setDPerCrop(low.amounts[PayCrop]);
        request.setGPerContribute(high.contribution);
        request.setGPerCoin(high.amounts[PayCoin]);
        request.setGPerToken(high.amounts[PayToken]);
        request.setGPerGold(high.amounts[PayGold]);
        request.setGPerCrop(high.amounts[PayCrop]);
    });
}

XActionDefault* supplyPay(const PayAmounts& amounts) {
    return payAction([&](XCRAllianceTask& request) {
        request.setIsOfficerSetClick(true);
        request.setInCoin(amounts[PayCoin]);
        request.setInToken(amounts[PayToken]);
        request.setInGold(amounts[PayGold]);
        request.setInCrop(amounts[PayCrop]);
    });
}

XActionDefault* savePayRemark(const std::string& remark) {
    return payAction([&](XCRAllianceTask& request) {
        // Encoded as Base64, so the request carries plain ASCII whatever the player has typed.
        request.setContent(XLBase64::encode(remark));
        request.setIsSetContent(true);
    });
}

XActionDefault* collectPay(PayTier tier) {
    // Both flags are written, and exactly one of them is true.
    return payAction([tier](XCRAllianceTask& request) {
        request.setIsGetD(tier == LowTier);
        request.setIsGetG(tier == HighTier);
    });
}
