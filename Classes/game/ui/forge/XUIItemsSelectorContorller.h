#pragma once

#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XUIItemsSelectorContorller;

class XUIItemsSelectorContorllerDelegate {
public:
    // Asked once, when the dialog is shown.
    virtual Array* selectorGetItems(XUIItemsSelectorContorller* selector) = 0;
    virtual void selectorItemSelected(XUIItemsSelectorContorller* selector, Ref* item) = 0;

protected:
    ~XUIItemsSelectorContorllerDelegate() = default;
};

// A dialog in which the player picks one of the items that its delegate lists.
class XUIItemsSelectorContorller : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIItemsSelectorContorller, XLUIViewController, "selector_item")
    using XLUIViewController::init;
    // The delegate is an object, and is not retained.
    virtual bool init(XUIItemsSelectorContorllerDelegate* delegate);

    XL_NODE(XLNode, ItemsContainer)
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    // Once it is shown. With an item that is not listed the first one stays selected.
    virtual void selectedItem(Ref* item, bool notify);

private:
    XUIItemsSelectorContorllerDelegate* getSelectorDelegate() const;

    WeakPtr<Ref> _selectorDelegate;
    RefPtr<XLTableView> _itemsTable;
};
