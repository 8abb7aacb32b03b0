#pragma once

#include "game/ui/workshop/Goods.h"
#include "xlib/layout/XLXUINode.h"

// What the rows of both workshop pages show of a kind of goods: picture, name, level and stock.
class XModelGoodsUnit : public XLXUINode {
    XL_CLASS(XModelGoodsUnit, XLXUINode)
    XL_NODE(XLGraph, IcoLabel)
    XL_NODE(XLLabelTTF, LveLabel)
    XL_NODE(XLLabelTTF, NumLabel)
    XL_VALUE(XCIGoods*, DataObj)

    void loadData(XCIGoods* goods);
    virtual void refreshUnit();

protected:
    int getGoodsIndex() const { return _goodsIndex; }
    // Null until the player has made some.
    XCPGoods* getPGoods() const { return ownedGoodsAt(_goodsIndex); }
    int getStock() const { return getPGoods() ? getPGoods()->getNumber() : 0; }
    void enableButton(int tag, bool enabled);

private:
    int _goodsIndex = -1;
};
