#pragma once

#include "game/ui/common/goods/GoodsRow.h"
#include "game/ui/common/goods/RedDots.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableHorizontalView.h"

// One category of the mall: the bar of its sub-categories, and the goods of the chosen one as the server lists them.
class XUIShopTitleCtrl : public XLXUINode, public XLTableHorizontalViewDelegate {
    XL_LAYOUT(XUIShopTitleCtrl, XLXUINode, "shop_mall_comom")
    using XLXUINode::init;
    virtual bool init(int mainType);
    // Asks for these goods.
    virtual void refreshUI(int mainType, int secondType);

    int getMainType() const { return _shelf.mainType; }
    int getSecondType() const { return _shelf.secondType; }
    // Of today and tomorrow.
    const std::vector<GoodsRow>& getDiscountGoods() const { return _discountGoods; }
    XLTableHorizontalView* getSubTypeBar() const { return _subTypeBar; }
    // Whether the open category is the first, the only one that shows what tomorrow brings.
    static bool showsWeeklyOffers();

    XL_NODE(XLNode, ShowContainer)
    XL_NODE(XLNode, TopContainer)
    XL_OPTIONAL_HANDLER(buttonShopClicked)  // tagged with a second type

    void tableViewSetupCell(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;
    void tableViewCellClicked(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;

private:
    void handle(const XCAsObject* answer, Shelf asked);
    void handleFailure(Shelf asked);
    void showSubTypes();
    void showGoods(const XCAsObject* answer, bool isSameShelf);

    Shelf _shelf;
    std::optional<Shelf> _listedShelf;
    std::vector<GoodsRow> _discountGoods;
    WeakPtr<XLTableHorizontalView> _subTypeBar;
};
