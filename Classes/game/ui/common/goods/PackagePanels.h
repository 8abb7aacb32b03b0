// The details of what the mall's goods become in the package window.
#pragma once

#include "game/model/shop/XCShopEquip.h"
#include "game/ui/common/item/XNodeItemInfo.h"

// A gem among the offers of the gold shop.
class XNodeShopEquipInlayInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeShopEquipInlayInfo, XNodeItemInfo, "package_stoneInfo")
    using XNodeItemInfo::init;
    virtual bool init(XCShopEquip* offer);

    XL_NODE(XLGraph, ChangePropSprite)
};

// A card of the player; its button leads to where it is used.
class XNodeShopGoodInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeShopGoodInfo, XNodeItemInfo, "package_shopGoodInfo")
    using XNodeItemInfo::init;
    virtual bool init(XPShopGood* good);

    XL_HANDLER(shiyong)

private:
    std::string _itemId;
};
