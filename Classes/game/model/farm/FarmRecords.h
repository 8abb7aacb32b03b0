#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A kind of seed for the farm, and the crop that grows from it.
class XCISeed : public XCItemSpec {
    XL_RECORD(XCISeed, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Level)          // of the farm that unlocks it
    XL_FIELD(int, Price)          // silver, 0 for one that is not sold
    XL_FIELD(int, MaturingTime)   // minutes
    XL_FIELD(int, Crop)           // grain for one ripe plant
    XL_FIELD(int, Integral)       // points for one ripe plant
    XL_FIELD(int, MaturingCount)  // ripe plants from one seed
    XL_FIELD(std::string, MaturingCNName)
    XL_FIELD(std::string, MaturingIcon)
    XL_FIELD(std::string, IconOnScene)
    XL_FIELD(std::string, GrowingIcon)
    XL_FIELD(int, OpenType)  // unlocked by 0 the farm's level, 1 membership; 3 is not sold
    XL_FIELD(int, LockGold)  // gold to unlock it, 0 for none
};

// A plot of a farm.
class XCPlant : public XCAsObject {
    XL_RECORD(XCPlant, XCAsObject, plantPackage)
    XL_FIELD(int, PlantId)  // from 0
    XL_FIELD(int, PlantLevel)
    XL_FIELD(bool, IsOpen)
    XL_FIELD(long long, StartTime)
    XL_FIELD(long long, EndTime)  // milliseconds, the server's clock
    XL_FIELD(long long, ProtectedTime)
    XL_FIELD(std::string, PlantStolenRecords)
    XL_FIELD(int, Status)  // 1 empty, 2 sown, 3 growing, 4 ripe
    XL_FIELD(int, PlantTime)
    XL_FIELD(int, StolenCount)
    XL_FIELD(std::string, CropId)  // of the seed, empty for none
    XL_FIELD(bool, IsOpenBefore)
};

// The player's farm as a whole.
class XCPPlant : public XCOwnedItem {
    XL_OWNED(XCPPlant, XCOwnedItem, playerPackage, "pPlants")
    XL_FIELD(XCAsObject*, PlantsMap)
    XL_FIELD(std::string, PlantStolenRecord)
    XL_FIELD(std::string, Seeds)
    XL_FIELD(std::string, Fruit)
    XL_FIELD(std::string, Hero)
    XL_FIELD(int, LeijiTime)
    XL_FIELD(std::string, UnLockSeeds)  // ids of seeds with & between them
};

// Seeds or fruit in the farm's warehouse.
class XCPlantTool : public XCAsObject {
    XL_RECORD(XCPlantTool, XCAsObject, plantPackage)
    XL_FIELD(std::string, SeedId)  // of the seed, also for its fruit
    XL_FIELD(int, Count)
};
