#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

class XModelGoodsUnit;

// A page of the workshop: the goods of one category, a row for each. It lies over the whole window.
class XNodeWorkshopPage : public XNodeProfilePage, public XLTableViewDelegate {
    XL_CLASS(XNodeWorkshopPage, XNodeProfilePage)

    // Shows this category, as things are now.
    virtual void refreshNode(int goodsType);
    int getGoodsType() const { return _goodsType; }

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;
    void createList(Node* container);
    virtual XModelGoodsUnit* createRow() { return nullptr; }
    static void showHelp(Ref* button);

private:
    RefPtr<XLTableView> _table;
    int _goodsType = 0;
};
