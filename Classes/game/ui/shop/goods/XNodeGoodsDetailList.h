#pragma once

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsRow.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"

class XNodePricedInfo;

// The base of the lists of goods that show the selected one in a panel beside them, above the button that buys it.
class XNodeGoodsDetailList : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(XNodeGoodsDetailList, XLXUINode)
    using XLXUINode::init;
    // The first of the rows is selected at once.
    virtual bool init(Array* goods);
    // The same goods stay selected. When they are gone, nothing is, since the button buys without a question.
    void refill(const Array* goods);

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLNode, ClipZone)
    XL_NODE(XLMenuItem, TradeButton)
    // Buys, or tells in which other ways the goods can be had.
    XL_HANDLER(buttonTradeClicked)
    // Asks the server for the selected goods.
    virtual void request() {}

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    // To show the row's details and caption the button, which reads "购   买" by then. What cannot be bought offers its ways
    // afterwards, unless the button has been disabled.
    virtual void select(const GoodsRow&, XLTableViewCell*) {}
    // Slides in the panel of the goods' kind; a kind without one clears the place, since the button buys without a question.
    // Gives the panel when it is one with a say in the button's caption.
    XNodePricedInfo* showDetails(const GoodsRow& row, double price, CurrencyType currency);
    void setTradeCaption(const char* caption, bool isEnabled);

private:
    WeakPtr<XLTableView> _table;
    WeakPtr<Node> _frame;
    std::optional<GoodsRow> _selected;
};
