/*
 * Lets the player pick one item from a list that its delegate supplies. The delegate is asked for
 * the items once, when the view loads, and hears of the choice when Yes is tapped; No closes the
 * window without a word to it.
 */
#include "game/ui/forge/XUIItemsSelectorContorller.h"

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIItemsSelectorContorller)

bool XUIItemsSelectorContorller::init(XUIItemsSelectorContorllerDelegate* delegate) {
    // Kept as a Ref and cast back in getSelectorDelegate. A delegate that is no Ref becomes null
    // here, and the list is then empty.
    _selectorDelegate = dynamic_cast<Ref*>(delegate);
    return XLUIViewController::init();
}

XUIItemsSelectorContorllerDelegate* XUIItemsSelectorContorller::getSelectorDelegate() const {
    return dynamic_cast<XUIItemsSelectorContorllerDelegate*>(_selectorDelegate.get());
}

void XUIItemsSelectorContorller::viewDidLoad() {
    _itemsTable = XLTableView::createIn(getItemsContainer(), this);
    auto* delegate = getSelectorDelegate();
    _itemsTable->setItems(delegate ? delegate->selectorGetItems(this) : Array::create(), false);
}

void XUIItemsSelectorContorller::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellItem::create(cell->getItem()));
}

void XUIItemsSelectorContorller::selectedItem(Ref* item, bool notify) {
    // Does nothing before viewDidLoad has made the table.
    if (_itemsTable && item) _itemsTable->selectedItem(item, notify, false);
}

void XUIItemsSelectorContorller::buttonYesClicked(Ref*) {
    Ref* item = _itemsTable->getSelectedItem();
    // Without a choice the window stays open.
    if (!item) return XLPostMessage(XLLocal::localized("未选择装备"));
    if (auto* delegate = getSelectorDelegate()) delegate->selectorItemSelected(this, item);
    hideByDefaultAnim();
}

void XUIItemsSelectorContorller::buttonNoClicked(Ref*) { hideByDefaultAnim(); }
