/*
 * Lists the row names of a shelf and reports a tapped row to the package window. refreshUI hands
 * the names to the table, whose delegate calls then build a cell for an item; a tap ends in
 * showRow of the window, which makes a new shelf of it.
 */
#include "game/ui/package/XNodePackageSelectCtrl.h"

#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/package/XUIPackageController.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodePackageSelectCell)
XL_REGISTER(XNodePackageSelectCtrl)

static constexpr int highlightPicture = 677;

void XNodePackageSelectCell::loadData(const std::string& name) {
    getLabelName()->setString(name);
    XLGraph* highlight = commonPicture(highlightPicture);
    if (highlight) XLNodeUtil::scaleToSize(highlight, getContentSize(), false);
    setSelectedNode(highlight);
}

bool XNodePackageSelectCtrl::init(int category) {
    if (!XLXUINode::init()) return false;
    _table = XLTableView::createIn(getItemsContainer(), this, "");
    _table->setPadding(4);
    _table->reselectOnClick = true;
    // The table has to exist by now, since refreshUI fills it unchecked.
    refreshUI({.category = category});
    return true;
}

void XNodePackageSelectCtrl::refreshUI(const PackageShelf& shelf) {
    Array* names = Array::create();
    for (const std::string& name : shelf.rowNames()) names->addObject(String::create(name));
    // The old choice belongs to the names of another shelf, so it goes before the new ones come.
    _table->clearSelection();
    _table->setItems(names, false);
}

void XNodePackageSelectCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* row = XNodePackageSelectCell::create();
    row->loadData(asText(cell->getItem()));
    cell->setContent(row);
}

void XNodePackageSelectCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The window is looked up at each tap; while none is registered, the tap changes no shelf.
    if (auto* package = as<XUIPackageController>(XGroupManager::sharedManager()->getPackageController()))
        package->showRow(static_cast<int>(cell->getIndex().row));
}
