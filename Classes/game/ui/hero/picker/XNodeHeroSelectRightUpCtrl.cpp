/*
 * Draws a card for each project of the hero definition and turns a tap on one into a change of
 * project in the picker. A choice made by code takes the same path as a tap, through the selection
 * and the click handler. The marker moves after the picker has accepted the project, so it stays
 * on the former card when the picker refuses.
 */
#include "game/ui/hero/picker/XNodeHeroSelectRightUpCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeHeroSelectRightUpCell)
XL_REGISTER(XNodeHeroSelectRightUpCtrl)

static constexpr int markerPicture = 823, markerTag = 1111;

void XNodeHeroSelectRightUpCell::loadData(String* entry) {
    constexpr int firstText = 2;
    setDataObj(entry);
    const std::vector<std::string> fields = XLStringUtil::split(asText(entry), '&');
    // Without a picture the icon of the layout keeps its place.
    if (XLGraph* picture = commonPicture(intAt(fields, 0))) XLNodeUtil::replaceNode(this, picture, getIcon());
    // Field 1 is skipped and the labels are tagged from 1: for "7&0&A&B", field 2 ("A") goes to
    // label 1 and field 3 ("B") to label 2. An entry of fewer than three fields sets no label.
    for (int i = firstText; i < std::ssize(fields); ++i) getXuiNode()->tsetString(i - firstText + 1, fields[i]);
}

bool XNodeHeroSelectRightUpCtrl::init() {
    if (!XLXUINode::init()) return false;
    XTalentManager::sharedManager()->setHeroSelectRightUpCtrl(this);
    _table = XLTableHorizontalView::createIn(getItemsContainer(), this, "暂无新属性");
    _table->getLabelEmpty()->setFontSize(30);
    _table->setDefaultSelected(false);
    _table->reselectOnClick = true;
    refreshUI(0);
    return true;
}

void XNodeHeroSelectRightUpCtrl::refreshUI(int index) {
    _table->setItems(XGlobalDefinition::sharedInstance()->getHeroDefinition()->getHeroProject(), true);
    _table->selectedItem(objectAt<Ref>(_table->getItems(), index), false, false);
}

void XNodeHeroSelectRightUpCtrl::chooseProject(int index) {
    _table->selectedItem(objectAt<Ref>(_table->getItems(), index), true, true);
}

void XNodeHeroSelectRightUpCtrl::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    auto* card = XNodeHeroSelectRightUpCell::create();
    card->loadData(as<String>(cell->getItem()));
    cell->setContent(card);
}

void XNodeHeroSelectRightUpCtrl::tableViewCellClicked(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    XUIHeroSelectCtrl* picker = XTalentManager::sharedManager()->getHeroSelectCtrl();
    // The row number of the card serves as the project's index, so the entries must stand in the
    // order of heroProjects. A tap on the marked card changes nothing.
    if (cell != getOldCell() && picker && picker->switchToProject(static_cast<int>(cell->getIndex().index))) moveMarker(cell);
}

void XNodeHeroSelectRightUpCtrl::moveMarker(XLTableHorizontalViewCell* cell) {
    // The marker is a child of the cell, so it has to be taken off the former card, if there is
    // one, before the new card is remembered.
    if (getOldCell()) getOldCell()->removeChildByTag(markerTag);
    setOldCell(cell);
    XLGraph* marker = commonPicture(markerPicture);
    marker->setScaleX(1.2f);
    marker->setScaleY(1.8f);
    marker->setPosition(cell->getPointCenter());
    cell->addChild(marker, 1, markerTag);
}
