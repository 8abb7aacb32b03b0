#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

#include <algorithm>

// A kind of building of the home city.
class XCIBuilding : public XCItemSpec {
    XL_RECORD(XCIBuilding, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Type)
    XL_FIELD(float, CoinRate)
    XL_FIELD(float, BuildingRate)
    XL_FIELD(int, UptimeBase)
    XL_FIELD(int, UptimeGrow)
    XL_FIELD(int, Local)
    XL_FIELD(int, EnableLevel)
};

// A building of the home city.
class XCPBuilding : public XCOwnedItem {
    XL_OWNED(XCPBuilding, XCOwnedItem, playerPackage, "pBuildings")
    XL_FIELD(int, Location)  // of the building definition's places
    XL_FIELD(int, LevelUpCoin)
    XL_FIELD(long long, LevelUpTime)  // milliseconds
    XL_PROPERTY(int, Level)

public:
    int getLevel() const { return _level; }
    // Screens count on from it in both directions.
    void setLevel(int level) { _level = std::clamp(level, 0, 9999); }

private:
    int _level = 0;
};

// A technology that can be studied.
class XCITech : public XCItemSpec {
    XL_RECORD(XCITech, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, LimitLevel)
    XL_FIELD(int, ExploitBase)
    XL_FIELD(int, ExploitStep)
    XL_FIELD(int, RelatedAttr)
    XL_FIELD(int, AttrValue)
};

// A technology that the player has studied. The profile keeps none.
class XCPTech : public XCOwnedItem {
    XL_OWNED(XCPTech, XCOwnedItem, playerPackage, "pTechs")
    XL_FIELD(int, Tech)
    XL_FIELD(int, Level)
};
