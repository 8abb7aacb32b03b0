/*
 * Moves equipment between a hero and the pool of spare pieces. Two tables share one delegate, the
 * base's hero list and a list of spare pieces, so the callbacks first ask which table is calling.
 * The slots are built once in init and tie a button's tag to a part code; what a slot shows is
 * looked up from the selected hero when needed. The buttons check the selection, build a request
 * and pass it to send, and a success comes back to heroAddEquipActionSuccessed, which redraws
 * figures, list and slots.
 */
#include "game/ui/hero/XNodeHeroEquip.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/item/EquipFigures.h"
#include "game/ui/common/item/XNodeHeroEquipInfo.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XNodeHeroEquip)

static constexpr int markerPicture = 527;

bool XNodeHeroEquip::init() {
    // The base loads the layout, which holds the container and the slot buttons needed below.
    if (!XNodeHeroBase::init()) return false;
    _equipsTable = XLTableView::createIn(getEquipsContainer(), this, XLLocal::localized("暂无装备"));
    _equipsTable->setDefaultSelected(false);
    fillEquipList();
    return true;
}

void XNodeHeroEquip::onEnter() {
    XNodeHeroBase::onEnter();
    refreshEquipsTableView();
}

// ---------------------------------------------------------------- the slots

void XNodeHeroEquip::fillEquipList() {
    // A slot's tag is its place in this list, from 1 for the weapon to 7 for the mount, so the
    // order must match the tags of the layout's buttons.
    const XCGEquipDefinition* parts = XGlobalDefinition::sharedInstance()->getEquipDefinition();
    int tag = 0;
    for (const int part :
         {parts->getEquipTypeWeapon(), parts->getEquipTypeHelmet(), parts->getEquipTypeShield(), parts->getEquipTypeTreasure(),
          parts->getEquipTypeArmor(), parts->getEquipTypeBook(), parts->getEquipTypeMounts()})
        addEquipList(++tag, part);
}

void XNodeHeroEquip::addEquipList(int tag, int part) {
    const XHeroEquipUnit unit{tag, part, Sprite::create(), commonPicture(markerPicture)};
    const XLMenuItem* button = getXuiNode()->tgetXLMenuItem(tag, true);
    // A slot without a button or marker picture is left out, and looking it up gives null.
    if (!button || !unit.marker) return;
    // Both pictures sit at the button's centre, hidden; the icon is added first and so lies
    // beneath the marker.
    for (Node* picture : {static_cast<Node*>(unit.icon), unit.marker.get()}) {
        picture->setPosition(XLNodeUtil::convertPointToNodeSpace(button, getXuiNode(), XL_HCENTER_VCENTER));
        picture->setVisible(false);
        getXuiNode()->addChild(picture);
    }
    _units.push_back(unit);
}

const XHeroEquipUnit* XNodeHeroEquip::getUnitWithTag(int tag) const {
    // The result points into _units, and _selectedUnit keeps such a pointer, so adding a slot
    // later could leave it dangling.
    const auto found = std::ranges::find(_units, tag, &XHeroEquipUnit::tag);
    return found == _units.end() ? nullptr : &*found;
}

const XHeroEquipUnit* XNodeHeroEquip::getUnitWithType(int type) const {
    const auto found = std::ranges::find(_units, type, &XHeroEquipUnit::type);
    return found == _units.end() ? nullptr : &*found;
}

XPEquip* XNodeHeroEquip::getSelectUnitEquip(int partId) const {
    // Null without a hero as well as for a bare slot.
    return getSelectedPHero() ? as<XPEquip>(getSelectedPHero()->getPEquip(partId)) : nullptr;
}

void XNodeHeroEquip::refreshHeroEquips() {
    for (const XHeroEquipUnit& unit : _units) showEquipIcon(unit.icon, getHeroEquipAtUnit(unit));
}

void XNodeHeroEquip::buttonUnitClicked(Ref* sender) {
    const auto* button = as<Node>(sender);
    // An unknown tag gives null, which matches no slot, so every marker goes out.
    _selectedUnit = button ? getUnitWithTag(button->getTag()) : nullptr;
    for (const XHeroEquipUnit& unit : _units) unit.marker->setVisible(&unit == _selectedUnit);
    showEquipInfo(true);
}

// ---------------------------------------------------------------- the lists

Array* XNodeHeroEquip::getSpareEquips(XCUserProfile* profile) {
    Array* spare = Array::create();
    for (Ref* item : *XPItem::createWithItems(profile->getPEquips())) {
        const auto* equip = as<XPEquip>(item);
        // A piece is spare when its record names no hero.
        if (equip && equip->getPEquip()->getHeroName().empty()) spare->addObject(item);
    }
    XLArrayUtil::sort(spare, XPItem::sortEveryThingModelFunction);
    return spare;
}

// A piece's figures open under a finger only.
void XNodeHeroEquip::refreshEquipsTableView() { refillKeepingRecord(_equipsTable, getSpareEquips(getProfile()), false); }

void XNodeHeroEquip::profileChanged() {
    XNodeHeroBase::profileChanged();
    if (!haveSameRecords(getSpareEquips(getProfile()), _equipsTable->getItems())) refreshEquipsTableView();
    // The base may have dropped the selected hero, so the slots are redrawn even when the spare
    // pieces are the same.
    refreshHeroEquips();
}

XPEquip* XNodeHeroEquip::getSelectedEquip() const {
    auto* equip = as<XPEquip>(_equipsTable->getSelectedItem());
    // A piece without a definition counts as not selected, so callers can read getIEquip() without
    // a test.
    return equip && equip->getIEquip() ? equip : nullptr;
}

void XNodeHeroEquip::tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) {
    if (table == _equipsTable) cell->setContent(XWq3CellItem::create(cell->getItem()));
    else XNodeHeroBase::tableViewSetupCell(table, cell);
}

void XNodeHeroEquip::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    if (table == _equipsTable) return showEquipInfo(false);
    XNodeHeroBase::tableViewCellClicked(table, cell);
    // The base's figures do not cover the slots, so a newly chosen hero needs them redrawn too.
    refreshHeroEquips();
}

void XNodeHeroEquip::tableViewCellSelectedClicked(XLTableView* table, XLTableViewCell*) {
    if (table == _equipsTable) showEquipInfo(false);
}

// ---------------------------------------------------------------- a piece's figures

void XNodeHeroEquip::showEquipInfo(bool fromSlot) {
    if (fromSlot) {
        if (_selectedUnit) showInfoBeside(getHeroEquipAtUnit(*_selectedUnit), _selectedUnit->icon, true);
        return;
    }
    // From the list two panels can open, for comparison: the chosen piece on one side, and what
    // the hero wears for the same part on the other.
    XPEquip* equip = getSelectedEquip();
    if (!equip) return;
    showInfoBeside(equip, _equipsTable->getSelectedCell(), false);
    const int part = equip->getIEquip()->getPartId();
    const XHeroEquipUnit* unit = getUnitWithType(part);
    // A part without a slot borrows the place of slot 1; the piece shown is still the one worn for
    // that part.
    if (!unit) unit = getUnitWithTag(1);
    if (unit) showInfoBeside(getSelectUnitEquip(part), unit->icon, true);
}

void XNodeHeroEquip::showInfoBeside(XPEquip* equip, const Node* picture, bool toLeft) {
    XNodeHeroEquipInfo* info = XNodeHeroEquipInfo::create(equip);
    if (!info) return;
    info->setPHero(getSelectedPHero());
    info->show(boxInWorld(picture), toLeft);
}

// ---------------------------------------------------------------- putting on and taking off

// Without its enhancement.
static std::string markedName(XPEquip* equip) { return XLCoreTextParser::escape(equip->XPItem::getName()); }

// The hero must have a record, as the selected one does; the caller adds what else its request
// needs.
template <class Request>
static XAction<Request>* actionFor(const XPHero* hero) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setHeroUid(hero->getPHero()->getUid());
    return action;
}

XPHero* XNodeHeroEquip::requireSelectedHero() const {
    if (!getSelectedPHero()) XLPostMessage(XLLocal::localized("请选择一个武将"));
    return getSelectedPHero();
}

void XNodeHeroEquip::buttonLoadedClicked(Ref*) {
    XPHero* hero = requireSelectedHero();
    if (!hero) return;
    XPEquip* equip = getSelectedEquip();
    if (!equip) return XLPostMessage(XLLocal::localized("请选择一个装备"));
    auto* action = actionFor<XCRHeroAddEquip>(hero);
    action->request()->setEquipUid(equip->getPEquip()->getUid());
    // The part comes from the piece itself, so the marked slot has no say in where it goes.
    action->request()->setPartId(equip->getIEquip()->getPartId());
    send(action, XLLocal::localized_f("“%s”装上“%s”", hero->getMarkedName().c_str(), markedName(equip).c_str()));
}

void XNodeHeroEquip::buttonUnloadedClicked(Ref*) {
    XPHero* hero = requireSelectedHero();
    if (!hero) return;
    if (!_selectedUnit) return XLPostMessage(XLLocal::localized("请选择一个装备位置"));
    XPEquip* equip = getHeroEquipAtUnit(*_selectedUnit);
    if (!equip) return XLPostMessage(XLLocal::localized("这个位置没有装备"));
    auto* action = actionFor<XCRHeroUnloadEquip>(hero);
    // Here the slot decides, and the selection in the list is not read.
    action->request()->setPartId(_selectedUnit->type);
    send(action, XLLocal::localized_f("“%s”卸下“%s”", hero->getMarkedName().c_str(), markedName(equip).c_str()));
}

void XNodeHeroEquip::buttonLoadedOneKeyClicked(Ref*) {
    XPHero* hero = requireSelectedHero();
    if (!hero) return;
    auto* action = actionFor<XCRHeroAddEquip>(hero);
    // For a whole set neither a piece nor a part is named.
    action->request()->setIsAll(true);
    send(action, XLLocal::localized_f("“%s”装备成功", hero->getMarkedName().c_str()));
}

void XNodeHeroEquip::buttonUnloadedOneKeyClicked(Ref*) {
    XPHero* hero = requireSelectedHero();
    if (!hero) return;
    auto* action = actionFor<XCRHeroUnloadEquip>(hero);
    action->request()->setIsAll(true);
    send(action, XLLocal::localized_f("“%s”已卸下所有装备", hero->getMarkedName().c_str()));
}

void XNodeHeroEquip::send(XActionDefault* action, const std::string& success) {
    action->setPopUpLabel(success, XLRefrence::sharedRefrence()->getCurToolbar(), XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroEquip::heroAddEquipActionSuccessed);
}

void XNodeHeroEquip::heroAddEquipActionSuccessed() {
    refreshHeroInfo();
    refreshEquipsTableView();
    refreshHeroEquips();
}
