/*
 * Registers the soldier settings and converts between crop and soldiers, in both directions.
 */
#include "game/model/army/XCGSoldierDefinition.h"

#include <algorithm>
#include <cmath>

XL_REGISTER(XCGSoldierDefinition)

int mostPaidSoldiers(int crop, int soldiers, int soldierMax, int soldiersPerCrop) {
    const long long payable = 1LL * crop * soldiersPerCrop;  // a full granary pays for more than an int holds
    // With 10 crop at 20 each and 950 of 1000 soldiers, 200 are payable but 50 fit; above the
    // maximum the negative room becomes 0.
    return std::max(0, static_cast<int>(std::min<long long>(payable, soldierMax - soldiers)));
}

int cropForSoldiers(int soldiers, int soldiersPerCrop) {
    if (soldiers <= 0 || soldiersPerCrop <= 0) return 0;
    // At 100 soldiers per crop, 30 round to 0 and are raised to 1, while 270 cost 3.
    return std::max(1, static_cast<int>(std::lrint(static_cast<double>(soldiers) / soldiersPerCrop)));
}
