/*
 * Shows the ranking as a table: showClimbers turns the rows of an answer into entries, and
 * tableViewSetupCell, as the table's delegate, builds the layout row for one entry.
 */
#include "game/ui/tower/XNodeBaizhanTop.h"

#include "game/ui/common/ranking/RankingParts.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"

bool XNodeBaizhanTop::init(Node* parent) {
    if (!XLNode::init()) return false;
    setContentSize(parent->getContentSize());
    _table = XLTableView::createIn(this, this, XLLocal::localized("暂无排行"));
    return true;
}

void XNodeBaizhanTop::showClimbers(const Array* rows) {
    _table->setItems(createRankingEntries<XModelTopBaizhanUnit>(rows), true);
}

void XNodeBaizhanTop::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    constexpr int floorTag = 1, nameTag = 2, flagTag = 3;
    XLNode* row = XLXUIReader::sharedReader()->createNodeFromName("baizhan_battle_top_unit");
    // Without its layout a row cannot be filled, so the cell is left as it is.
    if (!row) return;
    const auto* climber = as<XModelTopBaizhanUnit>(cell->getItem());
    row->tsetNumber(floorTag, climber->getBaizhanLevel());
    row->tsetString(nameTag, climber->getName(), climber->getColor());
    showOverPlaceholder(row->getChildByTag(flagTag), climber->getContryGraph());
    cell->setContent(row);
}
