#include "game/model/army/XCGSoldierDefinition.h"

#include <gtest/gtest.h>

TEST(SoldierDefinition, PaidLevyEndsWithTheCropOrTheRoom) {
    const struct {
        int crop, soldiers, soldierMax, soldiersPerCrop, most;
    } cases[] = {
        {10, 20, 100, 5, 50},                 // the crop
        {100, 20, 100, 5, 80},                // the room
        {100, 120, 100, 5, 0},                // more than there is room for
        {100, 20, 100, 0, 0},                 // no levy
        {2000000000, 0, 500000, 10, 500000},  // more crop than an int could count in soldiers
    };
    for (const auto& [crop, soldiers, soldierMax, soldiersPerCrop, most] : cases)
        EXPECT_EQ(mostPaidSoldiers(crop, soldiers, soldierMax, soldiersPerCrop), most) << crop << " crop";

    const int prices[][3] = {{0, 5, 0}, {1, 5, 1}, {7, 5, 1}, {8, 5, 2}, {2147483647, 1, 2147483647}, {7, 0, 0}};
    for (const auto& [soldiers, soldiersPerCrop, crop] : prices)
        EXPECT_EQ(cropForSoldiers(soldiers, soldiersPerCrop), crop) << soldiers;
}
