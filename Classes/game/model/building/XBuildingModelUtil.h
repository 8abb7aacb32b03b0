#pragma once

#include "game/model/building/BuildingRecords.h"

class XCUserProfile;

// Which of the player's buildings stands at a site of the home city.
class XBuildingModelUtil {
public:
    // Null before the login.
    static XCUserProfile* getUserProfile();
    // Null where he has not built yet.
    static XCPBuilding* getPlayerBuilding(int locationId);
    // The map names the site by the kind of drawing that stands there.
    static int getLocationIDFromClassID(int /*indexId*/, int classId) { return classId; }
};
