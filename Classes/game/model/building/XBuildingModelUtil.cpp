/*
 * Looks up the player's building at a site by walking through the profile's buildings.
 */
#include "game/model/building/XBuildingModelUtil.h"

#include "game/model/user/XUserProfileManager.h"

XCUserProfile* XBuildingModelUtil::getUserProfile() { return XUserProfileManager::sharedManager()->getUserProfile(); }

XCPBuilding* XBuildingModelUtil::getPlayerBuilding(int locationId) {
    const XCUserProfile* profile = getUserProfile();
    if (!profile) return nullptr;
    for (Ref* item : *profile->getPBuildings()->getSource()) {
        auto* building = as<XCPBuilding>(item);
        // An item of another type is passed over, and the first building with this location wins
        // if several share it.
        if (building && building->getLocation() == locationId) return building;
    }
    return nullptr;
}
