#include "practice/building/Buildings.h"
#include "practice/kit/Kit.h"

namespace practice {

static void priceNextLevel(const Record& building) {
    building["levelUpCoin"] = 500 * building.number("level");
    building["levelUpTime"] = minute * building.number("level");
}

ON_START {
    for (const Record& building : player.items("PBuilding")) priceNextLevel(building);
}

ON_ACTION(BuildingLevelUpAction, buildingKeys) {
    const Record building = player.item("PBuilding", call.text("pBuildingUid"));
    require(building.number("level") < definedNumber("buildingDefinition.buildingMaxlevel"), "已经是最高等级");
    player.pay("coin", building.number("levelUpCoin"));
    useCoolDown(player, CoolDown::Building, building.number("levelUpTime"),
                definedNumber("buildingDefinition.buildingQueuesMaxTime"), call.flag("isClearTime"));
    const Number level = building.add("level", 1);
    priceNextLevel(building);
    if (building["itemId"] == definition("buildingDefinition.buildingItemIdGuanfu")) player["level"] = level;
}

}  // namespace practice
