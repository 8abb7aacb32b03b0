/*
 * Pairs a panel, which is the delegate of its own table, with the cell class for an entry of that
 * table. Each cell carries one option object, while the panel keeps the table and a single chosen
 * number between callbacks.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// The player chooses which VIP level others see, among those that the server offers. He has to log in again afterwards.
class XUIChangeVIPShowCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIChangeVIPShowCtrl, XLUIViewController, "cover_change_vip", dimmed)
    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLMenuItem, ButtonCofirm)
    XL_NODE(XLLabelTTF, LabelVip)
    XL_HANDLER(buttonCofirmClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    virtual void handle(XActionDefault* options);
    virtual void handles(XActionDefault* change);
    virtual void bindConfirm(bool yes);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    // The caller passes the member to run on success. handle and handles both have the signature
    // that this parameter takes.
    void ask(bool isChange, void (XUIChangeVIPShowCtrl::*succeeded)(XActionDefault*));

    XLTableView* _table = nullptr;
    int _chosen = 0;
};

class XUIChangeVIPShowCell : public XWq3CellItem {
    XL_LAYOUT(XUIChangeVIPShowCell, XWq3CellItem, "cover_change_vip_cell")
    XL_NODE(XLLabelTTF, LabelVip)
    XL_NODE(XLGraph, Gray)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* option);
    // Static, so an option can be tested without a cell for it.
    static bool canBeChosen(const XCAsObject* option);
};
