/*
 * Looks a building up by the location number that the building definition gives its site.
 */
#include "practice/building/Buildings.h"

#include "practice/kit/Kit.h"

namespace practice {

Number buildingLevel(const Player& player, const std::string& site) {
    return player.findItem("PBuilding", "location", definition("buildingDefinition." + site)).number("level");
}

}  // namespace practice
