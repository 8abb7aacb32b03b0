// The two ways in which a category of the mall lists its goods.
#pragma once

#include "game/ui/shop/goods/XNodeGoodsDetailList.h"

// A tap on goods asks whether to buy them.
class XUIShopShowOneCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XUIShopShowOneCtrl, XLXUINode, "shop_mall_show_one")
    using XLXUINode::init;
    virtual bool init(Array* goods);

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void Confirm(bool yes);

    GoodsRow _asked{nullptr};
    double _price = 0;
};

// A tap shows their details, and the button buys without a question.
class XUIShopShowTwoCtrl : public XNodeGoodsDetailList {
    XL_LAYOUT(XUIShopShowTwoCtrl, XNodeGoodsDetailList, "shop_mall_show_two")
    using XNodeGoodsDetailList::init;
    bool init(Array* goods) override;
    void request() override;

private:
    void select(const GoodsRow& row, XLTableViewCell* cell) override;

    GoodsRow _goods{nullptr};  // with the terms that hold
    double _price = 0;
};
