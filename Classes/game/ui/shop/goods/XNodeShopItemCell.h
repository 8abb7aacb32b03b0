#pragma once

#include "game/ui/shop/goods/XNodeGoodsCell.h"

// One offer in a list of the mall or of an activity. Its terms, discount and red dot depend on the tab that is open.
class XNodeShopItemCell : public XNodeGoodsCell {
    XL_CLASS(XNodeShopItemCell, XNodeGoodsCell)
    // Filled, and with the layout that these names or amounts need.
    static XNodeShopItemCell* createFor(const GoodsRow& row, const std::vector<std::string>& parts);
    void loadData(XCAsObject* data);

    XL_NODE(XLLabelTTF, GoodsNum)  // how many pearl exchanges are left
    XL_NODE(XLGraph, IconRed)

private:
    void showOneThing(const GoodsRow& row);
    void showResource(const GoodsRow& row);
    void packTalents(const GoodsRow& row);
    void showDiscounts(const GoodsRow& row);
    void showDiscount(const GoodsRow& row, const std::string& caption, float tenths, bool lowersGift);
};

// Whether the player has used up this pearl exchange.
bool isExchanged(const std::string& id);
