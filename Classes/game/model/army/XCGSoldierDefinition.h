#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for raising soldiers.
class XCGSoldierDefinition : public XCAsObject {
    XL_RECORD(XCGSoldierDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, SoldierFreeTimesInit)
    XL_FIELD(std::string, AutoSoldiersSupplement)  // "gold@days" for each offer, parted by "|"
    XL_FIELD(std::string, Descript)                // their texts, parted by "|"
    XL_FIELD(int, SoldierFreeBlank)
    XL_FIELD(int, SoldierFreeAddValue)
    XL_FIELD(int, SoldierPayCronRate)  // soldiers for one unit of crop
    XL_FIELD(bool, IsAutoSoldierSupplement)
};

// The most soldiers that the player can levy for his crop.
int mostPaidSoldiers(int crop, int soldiers, int soldierMax, int soldiersPerCrop);
// The crop that they cost: rounded, but even a single one is not free.
int cropForSoldiers(int soldiers, int soldiersPerCrop);
