/*
 * Registers the equipment settings and works out the range of an exchanged piece's value.
 */
#include "game/model/equipment/XCGEquipDefinition.h"

XL_REGISTER(XCGEquipDefinition)

std::pair<int, int> exchangedValueRange(int value, const XCGEquipDefinition* definition) {
    if (!definition) return {value, value};
    // A value of 55 with percentages of 10 and 30 gives 38 to 49, fractions being cut off. 100LL
    // makes the product a long long, so a large value does not overflow.
    auto lessPercent = [value](int percent) { return static_cast<int>(value * (100LL - percent) / 100); };
    return {lessPercent(definition->getReandomEquip2()), lessPercent(definition->getReandomEquip1())};
}
