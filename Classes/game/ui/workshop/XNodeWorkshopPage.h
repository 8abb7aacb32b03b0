#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"

class XModelGoodsUnit;

// A page of the workshop: the goods of one category, a row for each. It lies over the whole window.
class XNodeWorkshopPage : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(XNodeWorkshopPage, XLXUINode)

    // Shows this category, as things are now.
    virtual void refreshNode(int goodsType);
    int getGoodsType() const { return _goodsType; }

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void createList(Node* container);
    virtual XModelGoodsUnit* createRow() { return nullptr; }
    // Replaces all rows.
    void refreshUIShop();
    static void showHelp(Ref* button);

private:
    WeakPtr<XLTableView> _table;
    int _goodsType = 0;
};
