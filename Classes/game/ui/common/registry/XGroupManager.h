/*
 * Gives the shop, group and VIP screens one shared place to find each other, through a setter and
 * getter pair per panel. It only keeps entries: opening, refreshing and closing are up to the
 * callers, who must expect an empty entry when the panel is not open.
 */
#pragma once

#include "game/ui/common/registry/PanelRegistry.h"

// The open panels of recharging, group purchases, the mall, the bag, the forge and VIP.
class XGroupManager : public XPanelRegistry {
public:
    static XGroupManager* sharedManager() { return shared<XGroupManager>(); }

    // Entries declared as XLUIViewController offer only that interface, so more needs a cast.
    // Names with and without "New" are separate entries; setting one does not fill the other.
    XL_LIVE(XLUIViewController, NewAppStoreRechargeController)
    XL_LIVE(XLUIViewController, NewNewAppStoreRechargeController)
    XL_LIVE(XLUIViewController, NewGroupSelectController)
    XL_LIVE(XLUIViewController, GroupSelectController)
    XL_LIVE(XLUIViewController, GroupPasswordCtrl)
    XL_LIVE(XLUIViewController, NewMyGroupController)
    XL_LIVE(XLUIViewController, MyGroupController)
    XL_LIVE(XUIShopTitleCtrl, ShopTitleCtrl)
    XL_LIVE(XUIShopShowOneCtrl, ShopShowOneCtrl)
    XL_LIVE(XUIShopShowTwoCtrl, ShopShowTwoCtrl)
    XL_LIVE(XNodeShopActivityItemRightTwoCtrl, ShopActivityItemRightTwoCtrl)
    XL_LIVE(XNodeShopActivityCtrl, ShopActivityCtrl)
    XL_LIVE(XNodeShopActivityLuckyRightCtrl, ShopActivityLuckyRightCtrl)
    XL_LIVE(XUIShopActivityTreeInfoCtrl, ShopActivityTreeInfoCtrl)
    XL_LIVE(XUIShopActivityTreeCtrl, ShopActivityTreeCtrl)
    XL_LIVE(XNodeShopActivityInlayLuckeyRightCtrl, ShopActivityInlayLuckeyRightCtrl)
    XL_LIVE(XUIShopMallController, ShopMallController)
    XL_LIVE(XUIStrengthenContoller, StrengthenContoller)
    XL_LIVE(XLUIViewController, PackageController)
    XL_LIVE(XUIVipBackgroundController, VipBackgroundController)
    XL_LIVE(XLUIViewController, MyShortVipController)
};
