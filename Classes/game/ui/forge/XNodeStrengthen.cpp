/*
 * Raises and lowers the enhancement of the selected piece and shows the chance, the price and the
 * refund for it. Both upward buttons meet in enhance, which sends nothing unless canEquipEnhance
 * agrees; both downward buttons meet in startEquipEnhanceDownAction2, one of them by way of a
 * question. The requests go through sendAtEquip, and their answers end in refreshRight, which
 * reads the figures anew. _isForced links the parts: it decides the shown chance, the currency
 * that is checked and what the server is asked for.
 */
#include "game/ui/forge/XNodeStrengthen.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeStrengthen)

namespace {

enum { rateTag = 8, priceTag = 9, refundTag = 11, forcePriceTag = 12, forceNoteTag = 300 };

const XCGEquipDefinition* rules() { return XGlobalDefinition::sharedInstance()->getEquipDefinition(); }

// Moves the pieces with which a new lord begins to where the guide points.
void orderForGuide(Array& items) {
    static constexpr std::pair<std::string_view, int> places[] = {{"玉如意", 0}, {"青云剑", 2}, {"开天斧", 3}};
    for (const auto& [name, place] : places) {
        // Pieces are swapped, not inserted: in a list A, 玉如意, B the first two change places and B
        // stays. A place beyond the end is skipped, so a list of three leaves 开天斧 where it is. As
        // names and places all differ, a later swap does not undo an earlier one.
        for (int i = 0; i < items.count() && place < items.count(); ++i) {
            if (items.at<XPItem>(i)->getName() == name) items.exchangeObjectsAtIndexes(i, place);
        }
    }
}

}  // namespace

bool XNodeStrengthen::init() {
    _progress = XNodeStrengthenProgress::create();
    // The bar is tested along with the layout, since the lines below use both without asking
    // again.
    if (!_progress || !XNodeStrengthenBase::init()) return false;
    getLabelCDTime()->startTimer("EnhancedLocked", "EnhancedCDTime");
    _progress->setPosition(XLNodeUtil::getPointCenter(getProgressPositionGraph()));
    getProgressPositionGraph()->addChild(_progress);
    for (const int tag : {forcePriceTag, forceNoteTag}) {
        if (Node* unused = getXuiNode()->getChildByTag(tag)) unused->setVisible(false);
    }
    return true;
}

Array* XNodeStrengthen::collectionItems(XCUserProfile* profile) {
    Array* items = XPItem::createWithItems(profile->getPEquips());
    // The base class leaves the list unsorted up to the same level when the page opens; sorting
    // would undo this order.
    if (profile->getLevel() <= lastGuidedLevel) orderForGuide(*items);
    return items;
}

void XNodeStrengthen::refreshRight() {
    XNodeStrengthenBase::refreshRight();
    setTagNode(forcePriceTag, XLLocal::localized_f("%d元宝强制成功", rules()->getEnforceGoldNum()));
    const XPEquip* equip = getSelectedEquip();
    if (!equip) {
        setTagNode(rateTag, "-%");
        setTagNode(priceTag, "-");
        setTagNode(refundTag, "-");
        return;
    }
    // The rate is a fraction: 0.65 gives 65 for the bar and "65%" for the label. A forced try
    // shows 100 whatever the profile says.
    const float percent = _isForced ? 100 : getProfile()->getEnhancedRate() * 100;
    _progress->setValue(percent, true);
    setTagNode(rateTag, XLLocal::text_f("%.0f%%", percent));
    setTagNode(priceTag, std::to_string(equip->getPEquip()->getEnhancedCoin()));
    setTagNode(refundTag, std::to_string(equip->getPEquip()->getDemoteCoin()));
}

void XNodeStrengthen::showSuccess(const std::string& text) {
    addEffectToEquip("ui_texiao_qianghua", "yx_qianghua.mp3");
    popLabelAtEquip(text);
}

// ---------------------------------------------------------------- up

void XNodeStrengthen::buttonForceClicked(Ref* sender) {
    const auto* button = as<XLMenuItem>(sender);
    // refreshRight must follow, as the shown chance depends on this choice.
    _isForced = button && button->isSelected();
    refreshRight();
}

void XNodeStrengthen::buttonEquipEnhanceUpAction(Ref*) { enhance(false); }

void XNodeStrengthen::buttonEquipEnhanceUpTenTimesAction(Ref*) { enhance(true); }

// One price is checked, also for ten times: the server stops where the purse does.
bool XNodeStrengthen::canEquipEnhance() {
    const XPEquip* equip = requireSelectedEquip();
    if (!equip) return false;
    // While enhancing is locked, the cooling panel opens in place of a message. This comes before
    // the money, so a forced try has to wait as well.
    if (getProfile()->getEnhancedLocked()) {
        if (auto* panel = XUICoolingTimeController::create(CoolDown::Enhancing)) panel->showByDefaultAnim();
        return false;
    }
    // A forced try is measured in gold alone; the silver price below is not looked at.
    if (_isForced) return XGamePayUtil::sharedUtil()->isGoldEnough(rules()->getEnforceGoldNum(), true);
    // Having exactly the price is enough: 500 silver pays for a price of 500.
    if (getProfile()->getCoin() >= equip->getPEquip()->getEnhancedCoin()) return true;
    XLPostMessage(XLLocal::localized("银币不足，无法强化"));
    return false;
}

void XNodeStrengthen::enhance(bool tenTimes) {
    if (!canEquipEnhance()) return;
    auto* action = XActionDefault::create<XCREquipEnhancedUp>();
    // The piece can be used without a test because canEquipEnhance has just required one.
    action->request()->setPItemUid(getSelectedEquip()->getPEquip()->getUid());
    action->request()->setIsPayedEnhanced(_isForced);
    action->request()->setIsTenEnhanced(tenTimes);
    sendAtEquip(action, [this](XActionDefault* done) { equipEnhancedUpActionFinished(done); });
}

void XNodeStrengthen::equipEnhancedUpActionFinished(XActionDefault* action) {
    // A try lost to bad luck is still an answered request, so the outcome is read from the data.
    // If the property is absent no text rises, but the figures are refreshed all the same.
    if (const XCAsObject* data = action->getData(); data->hasProperty("success")) {
        if (data->getPropertyBool("success")) showSuccess(XLLocal::localized("强化成功"));
        else popLabelAtEquip(XLLocal::localized("强化失败"), true);
    }
    refreshRight();
}

// ---------------------------------------------------------------- down

void XNodeStrengthen::buttonEquipEnhanceDownAction(Ref*) { startEquipEnhanceDownAction(false); }

void XNodeStrengthen::buttonEquipEnhanceDownWithOneKeyAction(Ref*) { startEquipEnhanceDownAction(true); }

void XNodeStrengthen::startEquipEnhanceDownAction(bool oneKey) {
    if (!requireSelectedEquip()) return;
    // One level goes down without a question. For all levels the player is first told the share he
    // gets back: rebates of 0.8 read as 80%.
    if (!oneKey) return startEquipEnhanceDownAction2(true, OneLevel);
    const std::string refund = XLLocal::localized_f("降级仅返还%.0f%%银币", rules()->getEnhancedRebates() * 100);
    XLPostConfirm(refund + "\n" + XLLocal::localized("确定降级？"), {this, &XNodeStrengthen::startEquipEnhanceDownAction2},
                  AllLevels);
}

// Runs at once for one level, or with the player's answer for all. The selection is read again
// because it may have gone while the question was open.
void XNodeStrengthen::startEquipEnhanceDownAction2(bool yes, int demotion) {
    const XPEquip* equip = getSelectedEquip();
    if (!yes || !equip) return;
    auto* action = XActionDefault::create<XCREquipEnhancedDown>();
    action->request()->setPItemUid(equip->getPEquip()->getUid());
    // The demotion travels through the confirmation as a plain number, so it is compared with
    // AllLevels: 1 gives true, OneLevel is 2 and gives false.
    action->request()->setIsAll(demotion == AllLevels);
    sendAtEquip(action, [this](XActionDefault*) { startEquipEnhanceDownAction2Successed(); });
}

void XNodeStrengthen::startEquipEnhanceDownAction2Successed() {
    showSuccess(XLLocal::localized("降级成功"));
    refreshRight();
}
