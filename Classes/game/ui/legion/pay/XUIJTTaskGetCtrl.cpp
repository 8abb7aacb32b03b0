/*
 * Shows the week's pay and lets a member collect a tier. viewDidLoad sets the buttons from an
 * empty pay; showPay then fills the labels and takes tiers without amounts out of the layout. A
 * click goes through collect, which checks the pool and sends the request, to collected, which
 * marks the tier in the user's profile. After each of these steps showButton works out the
 * button's state afresh.
 */
#include "game/ui/legion/pay/XUIJTTaskGetCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/pay/PayActions.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIJTTaskGetCtrl)

namespace {

// The layout's parts, from the top.
constexpr int upperTitleTag = 100, highTierTag = 21, lowerBandTag = 101, lowerTitleTag = 102, lowTierTag = 1, poolTag = 200;
constexpr float tierDistance = 100, poolRise = 75;

void showAmounts(const std::array<XLLabelTTF*, 4>& labels, const PayAmounts& amounts) {
    for (PayResource resource : payResources) labels[resource]->setNumber(amounts[resource]);
}

void raise(Node* node, float way) { node->setPositionY(node->getPositionY() + way); }

bool hasCollected(PayTier tier) {
    const XCUserProfile* user = XUILogicManager::getUserFast();
    return tier == LowTier ? user->getIsHasGetDTaskGold() : user->getIsHasGetGTaskGold();
}

}  // namespace

void XUIJTTaskGetCtrl::viewDidLoad() {
    // The answer isn't there yet, so the leader's flag comes from the profile to hide the buttons
    // at once.
    _pay.isLeader = getProfile()->getIsAllianceLeader();
    for (PayTier tier : payTiers) showButton(tier);
    XUIJTPayPanel::viewDidLoad();
}

void XUIJTTaskGetCtrl::showPay(const LegionPay& pay) {
    // Stored first, since showButton reads _pay and not the argument.
    _pay = pay;
    getDLaberNum1()->setNumber(pay.tiers[LowTier].contribution);
    getGLaberNum1()->setNumber(pay.tiers[HighTier].contribution);
    showAmounts({getDLaberNum2(), getDLaberNum3(), getDLaberNum4(), getDLaberNum5()}, pay.tiers[LowTier].amounts);
    showAmounts({getGLaberNum2(), getGLaberNum3(), getGLaberNum4(), getGLaberNum5()}, pay.tiers[HighTier].amounts);
    showAmounts({getLabelLeftCoin(), getLabelLeftToken(), getLabelLeftGold(), getLabelLeftCrop()}, pay.pool);
    getPContribution()->setNumber(pay.myContribution);
    showRemark(getContentContainer(), pay.remark);
    for (PayTier tier : payTiers) {
        showButton(tier);
        if (!pay.tiers[tier].isSet()) leaveOut(tier);
    }
}

void XUIJTTaskGetCtrl::showButton(PayTier tier) {
    XLMenuItem* button = buttonOf(tier);
    const LegionPay::Tier& offer = _pay.tiers[tier];
    button->setVisible(!_pay.isLeader);
    button->setString(XLLocal::localized(hasCollected(tier) ? "已领取" : "领取"));
    // All three must hold: the tier offers something, it hasn't been collected, and the
    // contribution suffices. With 450 of a required 500 the button stays off.
    button->setEnabled(offer.isSet() && !hasCollected(tier) && _pay.myContribution >= offer.contribution);
}

// A new week has begun.
void XUIJTTaskGetCtrl::profileChanged() {
    for (PayTier tier : payTiers) showButton(tier);
}

// What stands below it moves up.
void XUIJTTaskGetCtrl::leaveOut(PayTier tier) {
    // The moves are relative, so this may run just once for a tier. With both tiers left out the
    // pool rises twice, by 150 in all. Without the high tier the low one takes the upper place and
    // its title.
    XLNode* root = getXuiNode();
    for (int tag : {tier == LowTier ? lowTierTag : highTierTag, lowerBandTag, lowerTitleTag})
        root->getChildByTag(tag)->setVisible(false);
    raise(root->getChildByTag(poolTag), poolRise);
    if (tier == LowTier) return;
    raise(root->getChildByTag(lowTierTag), tierDistance);
    root->tgetXLLabelTTF(upperTitleTag)->setString(XLLocal::localized("低档"));
}

// ---------------------------------------------------------------- collecting

void XUIJTTaskGetCtrl::dBtnGetClick(Ref*) { collect(LowTier); }
void XUIJTTaskGetCtrl::gBtnGetClick(Ref*) { collect(HighTier); }

void XUIJTTaskGetCtrl::collect(PayTier tier) {
    if (!_pay.canPay(tier)) return XLPostMessage(XLLocal::localized("军饷不足，请提醒军团长或者军团官员补充军饷"));
    // Off until the reply, so a second click can't send the request again; after a failure
    // showButton decides anew.
    buttonOf(tier)->setEnabled(false);
    collectPay(tier)->send(
        this, [this, tier] { collected(tier); }, [this, tier] { showButton(tier); });
}

void XUIJTTaskGetCtrl::collected(PayTier tier) {
    XCUserProfile* user = XUILogicManager::getUserFast();
    // Set before showButton, which reads the flag to write "已领取".
    if (tier == LowTier) user->setIsHasGetDTaskGold(true);
    else user->setIsHasGetGTaskGold(true);
    showButton(tier);
    XWq3PopUpLabel::showReward(XLLocal::localized("领取军饷成功"));
}
