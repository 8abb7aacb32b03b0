/*
 * Refines the selected piece in one of four ways, then lets the player keep the outcome or take it
 * back. A tap on the refining button checks the price or the material, sends the request through
 * sendAtEquip and stores the three changes that come back with setEquipChangeValue. From then on
 * refreshRight shows Yes and No in place of the refining button, because isKnown has become true.
 * Answering, or turning to another piece, ends in forgetResult, which brings the refining button
 * back.
 */
#include "game/ui/forge/XNodeRefining.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/request/equipment/EquipmentRequests.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/Effect.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeRefining)

namespace {

using Rules = XCGEquipDefinition;
// What one way needs: the setting with its code for the server and, unless a piece is melted
// instead, the setting with its price and the tag of the label that shows it. Getters are kept
// instead of numbers, so the settings are read at the moment of use.
struct Terms {
    int (Rules::*code)() const;
    int (Rules::*price)() const = nullptr;
    int priceTag = 0;
};

// In the order of the ways.
constexpr Terms allTerms[] = {
    {&Rules::getRefiningTypeEquip},
    {&Rules::getRefiningTypeNormal, &Rules::getRefiningNormalNeed, 11},
    {&Rules::getRefiningTypeHigh, &Rules::getRefiningHighNeed, 12},
    {&Rules::getRefiningTypeSpecial, &Rules::getRefiningSpecialNeed, 13},
};

// Ways count from 1 and the table from 0: Normal is 2 and takes allTerms[1]. A new way needs its
// row at the matching place.
const Terms& termsOf(int way) { return allTerms[way - 1]; }
int setting(int (Rules::*get)() const) { return (XGlobalDefinition::sharedInstance()->getEquipDefinition()->*get)(); }

}  // namespace

// The material and the result both belong to the piece that was selected before, so neither may
// outlive the change.
void XNodeRefining::tableViewCellClicked(XLTableView*, XLTableViewCell*) {
    _material = nullptr;
    forgetResult();
}

void XNodeRefining::refreshRight() {
    XNodeStrengthenBase::refreshRight();
    const bool hasResult = getEquipChange().isKnown();
    // They take each other's place. Who taps once more means the former one, and would pay again or lose what he has paid for.
    constexpr float doubleTapSeconds = 0.4f;
    // A swap is due when both sides are equal: with a new result and the refining button still
    // shown, true == true covers the toolbar. The question must come before the three setVisible
    // calls, which would spoil the answer.
    if (hasResult == getButtonReining()->isVisible()) coverToolbar(doubleTapSeconds);
    getButtonYes()->setVisible(hasResult);
    getButtonNo()->setVisible(hasResult);
    getButtonReining()->setVisible(!hasResult);
    // The list may have been refilled with new objects since the material was chosen, so it is
    // looked up again by its record.
    _material = as<XPItem>(findSameRecord(getTableView()->getItems(), _material));  // it may have been melted
    showMaterial();
    showPrices();
}

void XNodeRefining::showPrices() {
    for (const Terms& terms : allTerms) {
        if (terms.price) getXuiNode()->tsetNumber(terms.priceTag, setting(terms.price));
    }
}

void XNodeRefining::buttonReiningTypeClicked(Ref* sender) {
    const auto* button = as<Node>(sender);
    // The way becomes an index in termsOf, so a tag outside 1 to 4 is ignored and the former way
    // stays.
    if (button && button->getTag() >= Melting && button->getTag() <= Special) _way = Way(button->getTag());
}

// ---------------------------------------------------------------- the piece to be melted

void XNodeRefining::showMaterial() {
    static constexpr int iconTag = 10, margin = 8;
    XLMenuItem* slot = getButtonSelectedEquip();
    // This runs at each refresh, so the former icon must go first or the icons would pile up in
    // the slot. Without a material the slot stays empty.
    if (Node* former = slot->getChildByTag(iconTag)) former->removeFromParent();
    XLGraph* icon = _material ? XIconCreator::getDefault()->getGraph(_material->getIconName()) : nullptr;
    if (!icon) return;
    icon->scaleToSize(static_cast<int>(slot->getContentSize().width) - margin, true);
    icon->setPosition(XLNodeUtil::getPointCenter(slot));
    slot->addChild(icon, 1, iconTag);
}

void XNodeRefining::buttonEquipSelectedClicked(Ref*) {
    // While the answer is out the list may still hold a piece that has been melted.
    if (isWaitingAtEquip() || !requireSelectedEquip()) return;
    auto* selector = XUIItemsSelectorContorller::create(this);
    if (!selector) return;
    // The selector has no table before its view is loaded, and selectedItem does nothing until
    // then, so it is shown first and the former choice marked afterwards.
    selector->showByDefaultAnim();
    selector->selectedItem(_material, false);
}

Array* XNodeRefining::selectorGetItems(XUIItemsSelectorContorller*) {
    Array* others = Array::create();
    for (Ref* item : *getTableView()->getItems()) {
        // The piece on the anvil cannot be its own material.
        if (item != getSelectedEquip()) others->addObject(item);
    }
    return others;
}

void XNodeRefining::selectorItemSelected(XUIItemsSelectorContorller*, Ref* item) {
    _material = as<XPItem>(item);
    refreshRight();
}

// ---------------------------------------------------------------- refining

bool XNodeRefining::canPay() const {
    const auto lacks = [](const char* message) {
        XLPostMessage(XLLocal::localized(message));
        return false;
    };
    // Melting costs a piece and has no price getter, so it must be settled before setting would be
    // called with a null pointer.
    if (_way == Melting) return _material || lacks("请选择一个熔炼装备");
    const int price = setting(termsOf(_way).price);
    if (_way == Normal) return getProfile()->getCoin() >= price || lacks("银币不足");
    return XGamePayUtil::sharedUtil()->isGoldEnough(price, true);
}

void XNodeRefining::buttonReiningClicked(Ref*) {
    const XPEquip* equip = requireSelectedEquip();
    if (!equip || !canPay()) return;

    auto* action = XActionDefault::create<XCREquipRefining>();
    action->request()->setRefiningType(setting(termsOf(_way).code));
    action->request()->setPItemUid(equip->getPEquip()->getUid());
    // canPay has already made sure that there is a material when the way is Melting.
    if (_way == Melting) action->request()->setEquipMaterialPEquipUid(_material->getPItem()->getUid());
    sendAtEquip(action, [this](XActionDefault* done) { actionReiningFinished(done); });
}

void XNodeRefining::actionReiningFinished(XActionDefault* action) {
    addEffectToEquip("ui_texiao_jinglian", "yx_jinglian.mp3");
    popLabelAtEquip(XLLocal::localized("精炼完成"));
    const XCAsObject* data = action->getData();
    // Stored before refreshRight, which reads the changes to draw old and new figures and to swap
    // the buttons.
    setEquipChangeValue(data->getPropertyInt("beatbackChange"), data->getPropertyInt("critChange"),
                        data->getPropertyInt("decreaseChange"));
    refreshRight();
}

// ---------------------------------------------------------------- keeping it or not

void XNodeRefining::buttonYesClicked(Ref*) { forgetResult(); }

// The server is sent the same three changes it reported, so they must still be known here. They
// are forgotten in actionCancelFinished and not at the tap.
void XNodeRefining::buttonNoClicked(Ref*) {
    const XPEquip* equip = getSelectedEquip();
    const RefiningChange& change = getEquipChange();
    if (!equip || !change.isKnown()) return;
    auto* action = XActionDefault::create<XCREquipRefiningCancel>();
    action->request()->setPItemUid(equip->getPEquip()->getUid());
    action->request()->setBeatbackChange(change.beatback);
    action->request()->setCritChange(change.crit);
    action->request()->setDecreaseChange(change.decrease);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeRefining::actionCancelFinished);
}

void XNodeRefining::forgetResult() {
    resetEquipChangeValue();
    refreshRight();
}
