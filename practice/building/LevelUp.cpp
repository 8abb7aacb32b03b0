/*
 * Raises buildings and adds new ones as the city grows. A level-up pays the price stored on the
 * building, takes up a cool-down, and then stores the price of the next level. The office sets the
 * player's level, which in turn unlocks further sites.
 */
#include "practice/building/Buildings.h"
#include "practice/kit/Kit.h"

namespace practice {

// Level 3 costs 1500 coin and 3 minutes. Run it after each change of level, as the level-up
// charges the stored numbers.
static void priceNextLevel(const Record& building) {
    building["levelUpCoin"] = 500 * building.number("level");
    building["levelUpTime"] = minute * building.number("level");
}

// The farmhouses that follow the first. All other buildings have one site each, and their level in the table.
static constexpr struct {
    const char* site;
    Number enableLevel;
} furtherFarmhouses[] = {{"buildingLocalFarmhouse2", 3}, {"buildingLocalFarmhouse3", 7}, {"buildingLocalFarmhouse4", 12}};

// Skips a site that is already built on, so extendCity can run repeatedly without doubles.
static void build(Player& player, const Json::Value& itemId, Number site, Number enableLevel) {
    if (player.number("level") < enableLevel || player.findItem("PBuilding", "location", site)) return;
    priceNextLevel(player.addItem("PBuilding", object({{"itemId", itemId}, {"location", site}, {"level", 1}})));
}

static void extendCity(Player& player) {
    for (const Data& kind : specsOfGroup("Buildings"))
        build(player, kind.text("id"), kind.number("local"), kind.number("enableLevel"));
    for (const auto& [site, enableLevel] : furtherFarmhouses)
        build(player, definition("buildingDefinition.buildingItemIdMinju"),
              definedNumber(std::string("buildingDefinition.") + site), enableLevel);
}

ON_START {
    for (const Record& building : player.items("PBuilding")) priceNextLevel(building);
}

ON_ACTION(BuildingLevelUpAction, buildingKeys) {
    const Record building = player.item("PBuilding", call.text("pBuildingUid"));
    const bool isOffice = building["itemId"] == definition("buildingDefinition.buildingItemIdGuanfu");
    require(building.number("level") < definedNumber("buildingDefinition.buildingMaxlevel"), "已经是最高等级");
    // Other buildings can at most equal the player's level; the office is exempt because it raises
    // that level.
    require(isOffice || building.number("level") < player.number("level"), "请先升级官府");
    player.pay("coin", building.number("levelUpCoin"));
    useCoolDown(player, CoolDown::Building, building.number("levelUpTime"),
                definedNumber("buildingDefinition.buildingQueuesMaxTime"), call.flag("isClearTime"));
    building.add("level", 1);
    priceNextLevel(building);
    if (!isOffice) return;
    // Has to precede extendCity, which compares the new level with the enable levels.
    player["level"] = building["level"];
    extendCity(player);
}

}  // namespace practice
