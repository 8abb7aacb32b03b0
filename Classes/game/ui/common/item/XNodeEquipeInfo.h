#pragma once

#include "game/model/shop/XCShopEquip.h"
#include "game/ui/common/item/EquipFigures.h"
#include "game/ui/common/item/XNodeItemInfo.h"

// A piece of equipment that the player has, that is described or that is on offer; its buttons lead to the forge.
class XNodeEquipeInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeEquipeInfo, XNodeItemInfo, "package_equipeInfo")
    using XNodeItemInfo::init;
    virtual bool init(XPEquip* equip);
    virtual bool init(XCIEquip* spec);
    virtual bool init(XCShopEquip* offer);

    XL_NODE(XLGraph, PriceGoldGraph)
    XL_NODE(XLGraph, PriceCoinGraph)
    XL_NODE(XLGraph, MainPropSprite)
    XL_HANDLER(strengthen)
    XL_HANDLER(jinglian)

    // The currency of the package's tab.
    void changePriceGraph();

private:
    bool initWith(const EquipFigures& figures, Node* icon, const Sprite* mainPicture);
};
