#include "game/model/army/XCGSoldierDefinition.h"

#include <algorithm>

XL_REGISTER(XCGSoldierDefinition)

int mostPaidSoldiers(int crop, int soldiers, int soldierMax, int soldiersPerCrop) {
    const long long payable = 1LL * crop * soldiersPerCrop;  // a full granary pays for more than an int holds
    return std::max(0, static_cast<int>(std::min<long long>(payable, soldierMax - soldiers)));
}

float cropForSoldiers(int soldiers, int soldiersPerCrop) {
    return soldiersPerCrop ? static_cast<float>(soldiers) / static_cast<float>(soldiersPerCrop) : 0;
}
