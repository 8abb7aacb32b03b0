/*
 * Lists the recharge tiers and shows the rewards and the claim button of the selected one.
 * profileChanged rebuilds the list when the configuration has changed, and refreshUI redraws the
 * rest for _selectedIndex, which a click on a row sets. That index is used for the tiers, for both
 * arrays of flags in the profile and for the level sent with a claim, so all of them must keep the
 * same order.
 */
#include "game/ui/bonus/XUICumulativeRechargeController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/XCGPrizeDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/bonus/XModelCumulative.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/item/XNodeHeroEquipInfo.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "xlib/reflect/ValueBox.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUICumulativeRechargeController)
XL_REGISTER(XNodeRechargeListCell)
XL_REGISTER(XUICumulativeRechargeTabButton)

void XUICumulativeRechargeController::viewDidLoad() {
    // The list must exist before profileChanged, which fills it.
    _tierList = XLTableView::createIn(getContainerGoldList(), this, "暂无奖励");
    profileChanged();
}

// A tier is claimed by its place.
void XUICumulativeRechargeController::profileChanged() {
    const XCGPrizeDefinition* prizes = XGlobalDefinition::sharedInstance()->getPrizeDefinition();
    const std::string totals = prizes->getChargePrizeDrawLimit(), rewards = prizes->getChargePrizeAll();
    const std::string tiers = totals + rewards;
    // The joined texts serve as a key: exchange stores the new one and returns the old for
    // comparison, so an ordinary change of the profile leaves the list alone. The check for
    // missing models covers the first call, when both keys may be empty.
    if (std::exchange(_tiers, tiers) != tiers || !getModels()) {
        setModels(XModelCumulative::split(totals, rewards));
        _tierList->setItems(getModels(), true);
    }
    refreshUI();
}

void XUICumulativeRechargeController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XNodeRechargeListCell* row = XNodeRechargeListCell::create();
    if (row) row->loadData(as<XModelCumulative>(cell->getItem()));
    cell->setContent(row);
}

void XUICumulativeRechargeController::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    _selectedIndex = static_cast<int>(cell->getIndex().index);
    refreshUI();
}

const XModelCumulative* XUICumulativeRechargeController::selectedTier() const {
    return objectAt<XModelCumulative>(getModels(), _selectedIndex);
}

void XUICumulativeRechargeController::refreshUI() {
    XUIPanelContoller::refreshUI();
    getLabelCumulativeRecharge()->setString(XLLocal::localized_f("您已累计充值%d玄币", getProfile()->getChargeGoldSum()));
    const XModelCumulative* tier = selectedTier();
    // Without a tier the number keeps its last value.
    if (tier) getLabelCurGold()->setNumber(tier->getGold());
    showRewards(tier);
    showClaimButton();
}

void XUICumulativeRechargeController::showRewards(const XModelCumulative* tier) {
    constexpr float left = 344, room = 420, largestSide = 50, textHeight = 44;
    constexpr int fewest = 5;
    // Up to five rewards get columns 84 wide and pictures with a side of 50. Ten rewards get
    // columns of 42 and a side of 38, so that they still fit into the room.
    const float width = room / static_cast<float>(std::max(fewest, tier ? tier->getRewardCount() : 0));
    const float side = std::min(largestSide, width - 4);
    // Runs over all labels of the layout and not just the tier's rewards, so that places left over
    // from a richer tier are hidden and emptied. Button and label with the same index belong
    // together.
    for (int i = 0; i < getLabelsCurDes()->count(); ++i) {
        const float x = left + width * static_cast<float>(i);
        auto* button = objectAt<XLMenuItem>(getButtonsCur(), i);
        auto* label = objectAt<XLLabelTTF>(getLabelsCurDes(), i);
        XLGraph* picture = tier ? tier->getItemGraph(i) : nullptr;
        button->setVisible(picture);
        button->setNormalTexture(picture);
        // Scaled after the new texture is set, since the pictures differ in size.
        XLNodeUtil::scaleToSize(button, {side, side}, true);
        // The button's parent is moved, to centre the picture in its column: with a width of 84
        // and a side of 50 it starts 17 to the right of the label.
        button->getParent()->setPositionX(x + (width - side) / 2);
        label->setPositionX(x);
        label->fitInto({width, textHeight});
        label->setString(tier ? tier->getItemDes(i) : "");
        if (tier) label->setColor(tier->getColor(i));
    }
}

void XUICumulativeRechargeController::showClaimButton() {
    const auto* reached = objectAt<NumberBox<bool>>(getProfile()->getIsCanDrawChargePrize(), _selectedIndex);
    const auto* claimed = objectAt<NumberBox<bool>>(getProfile()->getIsHasDrawChargePrize(), _selectedIndex);
    // If the tier or one of its flags is missing, the button is disabled and says that the amount
    // is insufficient.
    const bool isKnown = selectedTier() && reached && claimed;
    const bool isReached = isKnown && reached->getValue(), isClaimed = isKnown && claimed->getValue();
    getButtonReceive()->setEnabled(isReached && !isClaimed);
    getButtonReceive()->setString(XLLocal::localized(isReached ? "领取奖励" : isClaimed ? "已领取" : "金额不足"));
}

void XUICumulativeRechargeController::buttonReceiveClicked(Ref*) {
    auto* action = XActionDefault::create<XCRChargePrize>();
    // The server gets the tier's place in the list, counted from 0.
    action->request()->setLevel(_selectedIndex);
    action->setPopUpAtts(nullptr);
    action->send(this, &XUICumulativeRechargeController::refreshUI);
}

void XUICumulativeRechargeController::buttonCurItemClicked(Ref* sender) {
    const XModelCumulative* tier = selectedTier();
    // The button's index is also the reward's index, as showRewards has laid them out. Resources
    // have no specification and other items are not equipment, so a click on them opens nothing.
    auto* spec = tier ? as<XCIEquip>(tier->getItem(getButtonsCur()->indexOfObject(sender))) : nullptr;
    XNodeHeroEquipInfo* details = spec ? XNodeHeroEquipInfo::create(XPItem::createWithItem(spec)) : nullptr;
    if (!details) return;
    details->showToTop(boxInWorld(as<Node>(sender)));
}

void XUICumulativeRechargeController::buttonRechargeClicked(Ref*) {
    hideByDefaultAnim();
    XGamePayUtil::sharedUtil()->showPayPanel();
}

void XNodeRechargeListCell::loadData(const XModelCumulative* tier) {
    static constexpr int selectedPicture = 677;
    getLabelGold()->setString(XLLocal::localized_f("%d玄币", tier->getGold()));
    setSelectedNode(commonPicture(selectedPicture));
}

// An unselected tab is an empty node of the normal picture's size, so the button keeps its extent
// while showing nothing. The normal picture appears only in the selected state, and the selected
// picture passed in is not used.
bool XUICumulativeRechargeTabButton::init(Node* normal, Node*, Node* disabled, Ref* target, ObjectSelector member) {
    XLNode* nothing = XLNode::create();
    if (normal) nothing->setContentSize(normal->getContentSize());
    return XLMenuItem::init(nothing, normal, disabled, target, member);
}
