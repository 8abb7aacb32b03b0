// The cells of goods that only the activities list.
#pragma once

#include "game/ui/shop/goods/XNodeGoodsCell.h"

// What "打折数" leaves of a price: 0.8 is 80 per cent. It is 1 when the row has none.
double priceFactorOf(const GoodsRow& row);

// An offer of the lucky shop.
class XNodeShopActivityItemCell : public XNodeGoodsCell {
    XL_CLASS(XNodeShopActivityItemCell, XNodeGoodsCell)
    virtual void loadData(XCAsObject* data);

protected:
    virtual void showOneThing(const GoodsRow& row);
    virtual void markAsOwned();
    virtual void showDiscount(const std::string& caption) { showDiscountCaption(caption); }
    virtual bool showsGift(const GoodsRow& row) const { return row.giftUnits != 0; }

private:
    void showPrice(const GoodsRow& row);
};

// Goods of which all players together can buy only so many.
class XNodeShopActivityRestrictionsCell : public XNodeShopActivityItemCell {
    XL_CLASS(XNodeShopActivityRestrictionsCell, XNodeShopActivityItemCell)
    void loadData(XCAsObject* data) override;

    XL_NODE(XLNode, NodeAdd)  // holds the stamp
    XL_NODE(XLLabelTTF, LabelNum)
    XL_NODE(XLLabelTTF, LabelBegin)
    XL_NODE(XLLabelTTF, LabelEnd)

private:
    Design getDesign() const override {
        return {"shop_mall_restrictions_cell", "shop_mall_restrictions_more_cell", {158, 150}, {150, 138}, {110, 117}};
    }
    void showOneThing(const GoodsRow& row) override;
    void markAsOwned() override { stamp("已拥有"); }
    void showDiscount(const std::string& caption) override;
    bool showsGift(const GoodsRow& row) const override;
    void stamp(const char* text);
};
