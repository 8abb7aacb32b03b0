/*
 * Checks two equipment rules: the range an exchanged value may take, and the hole a gem type
 * belongs to.
 */
#include "game/model/equipment/GemRecords.h"
#include "game/model/equipment/XCGEquipDefinition.h"

#include <gtest/gtest.h>

TEST(EquipmentRules, ExchangedValuesAreWholePercentages) {
    auto* definition = XCGEquipDefinition::create();
    definition->setReandomEquip1(10);
    definition->setReandomEquip2(70);
    EXPECT_EQ(exchangedValueRange(100, definition), std::pair(30, 90));  // 0.3 as a float would give 29
    // The bounds are 16.5 and 49.5 before they are cut down to whole numbers.
    EXPECT_EQ(exchangedValueRange(55, definition), std::pair(16, 49));
    // Multiplying by the percentage before dividing by 100 passes the range of an int here, so the
    // calculation needs a wider type.
    EXPECT_EQ(exchangedValueRange(2000000000, definition), std::pair(600000000, 1800000000));
    drainPool();
}

TEST(EquipmentRules, GemsOfSeveralTypesShareAHole) {
    const struct { int type, hole; } cases[] = {{-1, -1}, {0, 0}, {2, 2}, {3, 3}, {6, 3}, {7, 4}, {18, 4}, {19, -1}};
    for (const auto& [type, hole] : cases) EXPECT_EQ(gemHole(type), hole) << "type " << type;
}
