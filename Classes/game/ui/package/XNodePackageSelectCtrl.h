#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/package/PackageShelf.h"
#include "xlib/list/XLTableView.h"

class XNodePackageSelectCell : public XWq3CellItem {
    XL_LAYOUT(XNodePackageSelectCell, XWq3CellItem, "package_background_cell")
    void loadData(const std::string& name);

    XL_NODE(XLLabelTTF, LabelName)
};

// The list on the left of the package, which narrows a category down to one part or type.
class XNodePackageSelectCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodePackageSelectCtrl, XLXUINode, "package_background_left")
    using XLXUINode::init;
    virtual bool init(int category);
    // Shows the rows of this tab and category. The first is highlighted, of which the package does not hear.
    void refreshUI(const PackageShelf& shelf);

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    WeakPtr<XLTableView> _table;
};
