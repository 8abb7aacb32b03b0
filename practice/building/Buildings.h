#pragma once
#include "practice/kit/Player.h"

namespace practice {

// What the requests of all buildings carry, though only a level-up fills it.
inline constexpr const char* buildingKeys = "buildingItemId:text pBuildingUid:text isClearTime:bool";

// The level of the building on a site of the building definition, such as "buildingLocalMarket"; 0 when he has none there.
Number buildingLevel(const Player& player, const std::string& site);

}  // namespace practice
