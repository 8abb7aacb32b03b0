// The panels of the buildings that lead somewhere. Each gives way to the window that it opens, and stays when none opens.
#pragma once

#include "game/ui/building/XUIBuildingController.h"

// The government office.
class XUIBuildingRemainsController : public XUIBuildingController {
    XL_PANEL(XUIBuildingRemainsController, XUIBuildingController, "building_remains")
    XL_HANDLER(taxesButtonClicked)  // by its tag: taxes, title, captives
};

class XUIBuildingTavernContoller : public XUIBuildingController {
    XL_PANEL(XUIBuildingTavernContoller, XUIBuildingController, "building_traven")
    XL_HANDLER(buttonHeroClicked)  // its tag is the tab of the hero window
};

class XUIBuildingBarrackContoller : public XUIBuildingController {
    XL_PANEL(XUIBuildingBarrackContoller, XUIBuildingController, "building_barrack")
    XL_NODE(XLMenuItem, Autobutton)
    XL_HANDLER(buttonAutoClicked)
    XL_HANDLER(buttonConscriptionClicked)
    void refreshUI() override;
};

class XUIBuildingFarmHouseContoller : public XUIBuildingController {
    XL_PANEL(XUIBuildingFarmHouseContoller, XUIBuildingController, "building_farm_house")
    XL_HANDLER(buttonObserveClicked)
};

// Opening the granary turns crop into the people's support. It finds the player's granary by itself, since the daily tasks open
// it.
class XUIBuildingGranaryContoller : public XUIBuildingController {
    XL_PANEL(XUIBuildingGranaryContoller, XUIBuildingController, "building_granary")
    bool init() override;
    void refreshUI() override;
    XL_HANDLER(buttonOpenGranary)
    XL_NODE(XLMenuItem, ButtonOpen)
};

class XUIBuildingMarketController : public XUIBuildingController {
    XL_PANEL(XUIBuildingMarketController, XUIBuildingController, "building_market")
    XL_HANDLER(tradeButtonClicked)
};

class XUIBuildingShopController : public XUIBuildingController {
    XL_PANEL(XUIBuildingShopController, XUIBuildingController, "building_shop")
    XL_HANDLER(buttonPackageClicked)
    XL_HANDLER(buttonBuyClicked)
    XL_HANDLER(buttonSearchClicked)
    XL_HANDLER(buttonStrengthenClicked)

private:
    void openPackageOn(int tab);
};

class XUIBuildingWorkshopController : public XUIBuildingController {
    XL_PANEL(XUIBuildingWorkshopController, XUIBuildingController, "building_workShop")
    XL_HANDLER(buttonProductClicked)  // by its tag: production, exchange
    XL_OPTIONAL_HANDLER(buttonExchangeClicked)

private:
    void openProduction();
    void openExchange();
};

// The tower of a hundred battles.
class XUIBuildingBaizhanController : public XUIBuildingController {
    XL_PANEL(XUIBuildingBaizhanController, XUIBuildingController, "building_baizhan")
    XL_HANDLER(buttonGoClicked)
    XL_HANDLER(buttonExchangeClicked)
};

// It finds the player's farm by itself, since other windows open it too.
class XUIBuildingFarmController : public XUIBuildingController {
    XL_PANEL(XUIBuildingFarmController, XUIBuildingController, "building_farm")
    bool init() override;
    XL_VALUE(XLMenuItem*, ButtonLevy)
    XL_HANDLER(buttonPlantClicked)
};
