/*
 * Keeps the list, the selected piece and the requests about it for the pages derived from it.
 * onEnter and profileChanged fill the list from getListedItems and then call refreshRight, which
 * pages extend to draw their own part. A page sends through sendAtEquip, which lets one request
 * out at a time and passes the answer on only if the same piece is still selected. Pages without a
 * place for the description have none, so the helpers that draw on it then do nothing.
 */
#include "game/ui/forge/XNodeStrengthenBase.h"

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/picture/Effect.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodeStrengthenBase)

bool XNodeStrengthenBase::init(const std::string& layoutName) {
    if (!XLXUINode::init(layoutName)) return false;
    _table = XLTableView::createIn(getItemsContainer(), this, XLLocal::localized("暂无装备"));
    if (getItemDesContainer()) _description = XNodeStrengthenItem::create();
    if (_description) {
        getItemDesContainer()->addChild(_description);
        _description->setPositionRelativeParent({}, XL_HCENTER_VCENTER);
    }
    return _table;
}

void XNodeStrengthenBase::buttonAutoClicked(Ref*) {
    XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::HeroEquip, this);
}

// ---------------------------------------------------------------- the list

void XNodeStrengthenBase::onEnter() {
    XLXUINode::onEnter();
    listItems(getProfile()->getLevel() > lastGuidedLevel);
    refreshRight();
}

void XNodeStrengthenBase::refreshTableView() { listItems(true); }

void XNodeStrengthenBase::listItems(bool isSorted) {
    Array* items = getListedItems(isSorted);
    // The first filling has no selection to keep.
    if (!_table->getItems()) return _table->setItems(items, true);
    const bool hadSelection = _table->getSelectedItem();
    // If the selected piece is no longer listed, the page is told as if the player had turned
    // elsewhere, so that it drops what it kept for that piece. The cell is null then, and
    // overrides must not rely on it.
    if (!refillKeepingOnlyRecord(_table, items) && hadSelection) tableViewCellClicked(_table, nullptr);
}

Array* XNodeStrengthenBase::getListedItems(bool isSorted) {
    Array* items = collectionItems(getProfile());
    if (isSorted) XLArrayUtil::sort(items, XPItem::sortEveryThingModelFunction);
    return items;
}

void XNodeStrengthenBase::profileChanged() {
    // The list is refilled only when its records differ, but the right side is redrawn in any
    // case, since money or a figure may have changed. Level 15 still lists unsorted, 16 sorts.
    if (!haveSameRecords(getListedItems(false), _table->getItems())) listItems(getProfile()->getLevel() > lastGuidedLevel);
    refreshRight();
}

Array* XNodeStrengthenBase::collectionItems(XCUserProfile* profile) {
    Array* inlayable = Array::create();
    for (Ref* item : *XPItem::createWithItems(profile->getPEquips())) {
        if (auto* equip = as<XPEquip>(item); equip && equip->canInlay()) inlayable->addObject(equip);
    }
    return inlayable;
}

void XNodeStrengthenBase::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellItem::create(cell->getItem()));
}

void XNodeStrengthenBase::tableViewCellClicked(XLTableView*, XLTableViewCell*) { refreshRight(); }

// ---------------------------------------------------------------- the selected piece

XPEquip* XNodeStrengthenBase::getSelectedEquip() const {
    auto* equip = as<XPEquip>(_table->getSelectedItem());
    // A thing that is no equipment, or has no record behind it, counts as not selected, so callers
    // may use getPEquip without a test.
    return equip && equip->getPEquip() ? equip : nullptr;
}

XPEquip* XNodeStrengthenBase::requireSelectedEquip() const {
    XPEquip* equip = getSelectedEquip();
    if (!equip) XLPostMessage(XLLocal::localized("请选择一个装备"));
    return equip;
}

void XNodeStrengthenBase::refreshRight() {
    if (_description) _description->refreshEquip(getSelectedEquip(), _change);
}

void XNodeStrengthenBase::addEffectToEquip(const std::string& animation, const std::string& sound) {
    if (!_description) return;
    const Node* icon = _description->getEquipNode();
    // The effect joins the icon's parent, because the icon's position is measured there.
    playEffect({.animation = animation, .sound = sound, .parent = icon->getParent(), .position = icon->getPosition()});
}

void XNodeStrengthenBase::startActionToEquip(XActionDefault* action) {
    if (_description) action->startWaiting(_description->getEquipNode2());
}

// The pointer is weak: an action that has been freed counts as answered.
bool XNodeStrengthenBase::isWaitingAtEquip() const { return _sentAtEquip && !_sentAtEquip->isFinished(); }

// A piece must be selected, since the answer is compared with it.
void XNodeStrengthenBase::sendAtEquip(XActionDefault* action, std::function<void(XActionDefault*)> succeeded) {
    if (isWaitingAtEquip()) return;
    _sentAtEquip = action;
    startActionToEquip(action);
    action->setOnlyOnStage(this);
    action->send(this, [this, equip = RefPtr(getSelectedEquip()), succeeded](XActionDefault* done) {
        // isEqual is used because a refill may have replaced the object of the same piece. The
        // captured RefPtr keeps the former one alive until the answer.
        if (equip->isEqual(getSelectedEquip())) succeeded(done);
    });
}

void XNodeStrengthenBase::popLabelAtEquip(const std::string& text, bool isGrey) {
    XWq3PopUpLabel* label = XWq3PopUpLabel::create(text);
    if (!label || !_description) return;
    if (isGrey) label->setGrayProgram();
    label->startHideAnimation(_description->getEquipNode(), XL_HCENTER_VCENTER);
}
