// The details that only the package and its sale window show.
#pragma once

#include "game/model/shop/XCShopEquip.h"
#include "game/model/view/XPEquip.h"
#include "game/ui/common/item/XNodeItemInfo.h"
#include "xlib/list/XLTableView.h"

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

// A talent, by its row in the server's list. It is put to use in the hero picker.
class XNodePackageTalentInfo : public XNodeItemInfo, public XLTableViewDelegate {
    XL_LAYOUT(XNodePackageTalentInfo, XNodeItemInfo, "package_shopTalentInfo")
    using XNodeItemInfo::init;
    virtual bool init(XCAsObject* talent);

    XL_NODE(XLNode, ItemsContainer)
    XL_HANDLER(shiyong)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};

// What the player has as a mere number, by its key. Only "pearl" is known, which is spent in the mall.
class XNodeShopUserInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeShopUserInfo, XNodeItemInfo, "package_user")
    using XNodeItemInfo::init;
    bool init(const std::string& key) override;

    XL_HANDLER(shiyong)

private:
    bool _isPearl = false;
};

// A piece of equipment beside the list of those that are sold together.
class XUIPackageEquipSellInfoController : public XNodeItemInfo {
    XL_LAYOUT(XUIPackageEquipSellInfoController, XNodeItemInfo, "package_background_onekeysell_info")
    using XNodeItemInfo::init;
    virtual bool init(XPEquip* equip);

    XL_NODE(XLGraph, MainPropSprite)
    XL_NODE(XLGraph, PriceGoldGraph)
    XL_NODE(XLGraph, PriceCoinGraph)
};
