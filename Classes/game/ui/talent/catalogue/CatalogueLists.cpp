/*
 * Asks for groups or talents, lists them and passes a tapped row on. The base class does the
 * request and owns the table, while its subclasses supply the registry entry, the cells and, for
 * talents, another part of the answer. A tap on a group goes to the catalogue, which is found
 * through the shared registry, and a tap on a talent asks for its details.
 */
#include "game/ui/talent/catalogue/CatalogueLists.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/catalogue/CatalogueCells.h"
#include "game/ui/talent/catalogue/XNodeTalentRightCtrl.h"
#include "game/ui/talent/detail/XNodeTalentChangeUpShowCtrl.h"

XL_REGISTER(XNodeTalentList)
XL_REGISTER(XNodeTalentRightShortCtrl)
XL_REGISTER(XNodeTalentRightLongCtrl)
XL_REGISTER(XNodeTalentRightEndCtrl)

bool XNodeTalentList::init() {
    if (!XLXUINode::init()) return false;
    // A virtual call, made from init because the object is complete by then and the subclass's
    // version runs; from the base constructor it would not.
    enterRegistry();
    _table = createAnswerList(getItemsContainer(), this, "暂无天赋", 40);
    _table->reselectOnClick = true;
    return true;
}

// The arguments are stored before the request, since refreshUI reads them from the members and can
// so repeat the last question.
void XNodeTalentList::refreshUIS(const std::string& heroUid, int type, int secondType) {
    _heroId = heroUid;
    _type = type;
    _secondType = secondType;
    refreshUI();
}

void XNodeTalentList::refreshUI() {
    auto* action = XActionDefault::create<XCRTalentRightShow>();
    action->request()->setType(_type);
    action->request()->setSecondType(_secondType);
    action->request()->setPheroId(_heroId);
    // The pair is copied when the request is made and compared with the members when the answer
    // comes. If types (2, -1) are asked for and then (2, 5), the first answer no longer matches
    // and is dropped, so a slow reply cannot replace newer rows.
    askForContent(this, action, [this, asked = std::pair(_type, _secondType)](XActionDefault* answer) {
        // The groups of another kind would lead to the wrong talents.
        if (asked == std::pair(_type, _secondType)) _table->setItems(getRows(answer->getData()), true);
    });
}

void XNodeTalentList::putAway() {
    _table->setItems(nullptr, false);
    setVisible(false);
}

// ---------------------------------------------------------------- groups

Array* XNodeTalentList::getRows(const XCAsObject* data) const { return rowsOf(data, "天赋目录", "种类"); }

// The catalogue gets the row's position as the group's number, so the rows have to stay in the
// order in which the server sent them. Without a registered catalogue the tap does nothing.
static void openGroup(const XLTableViewCell* cell, float pictureScale) {
    const XCAsObject* group = rowOf(cell);
    if (XNodeTalentRightCtrl* catalogue = talentPanels()->getTalentRightCtrl())
        catalogue->showGroup(static_cast<int>(cell->getIndex().index), group->getPropertyStdStr("名字"),
                             group->getPropertyInt("icon"), pictureScale);
}

void XNodeTalentRightShortCtrl::enterRegistry() { talentPanels()->setTalentRightShortCtrl(this); }

void XNodeTalentRightShortCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XNodeTalentRightShortCell>(cell);
}

void XNodeTalentRightShortCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) { openGroup(cell, 0.4f); }

void XNodeTalentRightLongCtrl::enterRegistry() { talentPanels()->setTalentRightLongCtrl(this); }

void XNodeTalentRightLongCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XNodeTalentRightLongCell>(cell);
}

void XNodeTalentRightLongCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) { openGroup(cell, 0.3f); }

// ---------------------------------------------------------------- talents

void XNodeTalentRightEndCtrl::enterRegistry() { talentPanels()->setTalentRightEndCtrl(this); }

// Talents lie under other names in the answer than groups do, so the base version would not find
// them.
Array* XNodeTalentRightEndCtrl::getRows(const XCAsObject* data) const { return rowsOf(data, "天赋列表", "天赋"); }

void XNodeTalentRightEndCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // Rows start without a tick, as a tap here opens the details instead of choosing a material.
    fillCell<XNodeTalentRightEndCell>(cell, false);
}

void XNodeTalentRightEndCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The uid is read from the tapped row's own object, so the request does not depend on the
    // row's position.
    XNodeTalentChangeUpShowCtrl::request(this, getHeroId(), rowOf(cell)->getPropertyStdStr("uid"), -150);
}
