/*
 * Picks the panel class for a building by comparing its location with the places in the global
 * building definition, and creates it by name.
 */
#include "game/ui/building/XUIBuildingContollerFactory.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/reflect/XLReflection.h"

using Places = XCGBuildingDefinition;

// The first place that fits counts.
static constexpr struct {
    // The table holds getters instead of numbers, because the locations are known only when the
    // definition is read at run time.
    int (Places::*location)() const;
    const char* panel;
} panels[] = {
    {&Places::getBuildingLocalRemins, "XUIBuildingRemainsController"},
    {&Places::getBuildingLocalMarket, "XUIBuildingMarketController"},
    {&Places::getBuildingLocalGranary, "XUIBuildingGranaryContoller"},
    {&Places::getBuildingLocalFarm, "XUIBuildingFarmController"},
    {&Places::getBuildingLocalBarrack, "XUIBuildingBarrackContoller"},
    {&Places::getBuildingLocalWorkshop, "XUIBuildingWorkshopController"},
    {&Places::getBuildingLocalTavern, "XUIBuildingTavernContoller"},
    {&Places::getBuildingLocalBaizhanta, "XUIBuildingBaizhanController"},
    {&Places::getBuildingLocalFarmhouse1, "XUIBuildingFarmHouseContoller"},
    {&Places::getBuildingLocalShop, "XUIBuildingShopController"},
};

// The building must not be null, since its location is read for the comparison.
XUIBuildingController* XUIBuildingContollerFactory::createController(const XCPBuilding* building) {
    const Places* places = XGlobalDefinition::sharedInstance()->getBuildingDefinition();
    const auto* own =
        std::ranges::find_if(panels, [&](const auto& each) { return (places->*each.location)() == building->getLocation(); });
    auto* panel = own == std::end(panels) ? nullptr : XLReflection::create<XUIBuildingController>(own->panel);
    // A place without an entry, such as the treasury, and a class that could not be created both
    // end with the plain base panel.
    return panel ? panel : XUIBuildingController::create();
}
