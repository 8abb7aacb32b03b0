// The details of each kind of goods: XNodeShopToolInfo::create(spec, price, currencyType). Goods without a specification show
// their price alone.
#pragma once

#include "game/model/equipment/GemRecords.h"
#include "game/model/item/ItemRecords.h"
#include "game/model/shop/ShopGoodRecords.h"
#include "game/model/view/XPHero.h"
#include "game/ui/common/goods/XNodePricedInfo.h"
#include "game/ui/common/item/EquipFigures.h"

class XNodeShopEquipeInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopEquipeInfo, XNodePricedInfo, "shop_mall_equipeInfo")
    using XNodePricedInfo::init;
    virtual bool init(XCIEquip* spec, double price, int currencyType);
    // These have no price of their own, and show the last one that a panel was given.
    virtual bool init(XPEquip* equip);
    virtual bool init(XCShopEquip* offer);

    XL_NODE(XLGraph, MainPropSprite)
    XL_OPTIONAL_NODE(XLMenuItem, ButtonStrengthen)
    XL_OPTIONAL_NODE(XLMenuItem, ButtonJinglian)
    XL_OPTIONAL_HANDLER(strengthen)
    XL_OPTIONAL_HANDLER(jinglian)

private:
    void showFigures(const EquipFigures& figures, Node* icon, const Sprite* mainPicture);
};

// A gem. One that costs pearls may have a text in the place of its description.
class XNodeShopInlayInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopInlayInfo, XNodePricedInfo, "shop_mall_InlayInfo")
    using XNodePricedInfo::init;
    virtual bool init(XCIInlayItem* spec, double price, int currencyType, const std::string& text);
};

// A card.
class XNodeShopShopGoodInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopShopGoodInfo, XNodePricedInfo, "shop_mall_shopGoodInfo")
    using XNodePricedInfo::init;
    virtual bool init(XCIShopGood* spec, double price, int currencyType);
    void captionTradeButton(XLMenuItem* button) const override { offerToBuy(button); }
};

class XNodeShopToolInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopToolInfo, XNodePricedInfo, "shop_mall_shopGoodInfo")
    using XNodePricedInfo::init;
    virtual bool init(XCITool* spec, double price, int currencyType);
    void captionTradeButton(XLMenuItem* button) const override { offerToBuy(button); }
};

// A talent is described by its row in the list.
class XNodeShopTalentInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopTalentInfo, XNodePricedInfo, "shop_mall_shopTalent")
    using XNodePricedInfo::init;
    virtual bool init(XCAsObject* row, double price, int currencyType);
    void captionTradeButton(XLMenuItem* button) const override { offerToBuy(button); }

    XL_NODE(XLLabelTTF, Number)
    XL_NODE(XLNode, ContainerContent)
};

// A hero whom the player has already shows no price.
class XNodeShopHeroInfo : public XNodePricedInfo {
    XL_LAYOUT(XNodeShopHeroInfo, XNodePricedInfo, "shop_mall_heroInfo")
    using XNodePricedInfo::init;
    virtual bool init(XCIHero* spec, double price, int currencyType);
    void captionTradeButton(XLMenuItem* button) const override;

    XL_NODE(XLLabelTTF, ItemName)
    XL_NODE(XLNode, ContainerContent)

private:
    void showHero(XPHero* hero);

    bool _isOwned = false;
};
