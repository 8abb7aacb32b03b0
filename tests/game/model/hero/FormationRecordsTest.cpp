/*
 * Checks which positions of a formation are open at a level, also while data is absent.
 */
#include "game/model/hero/FormationRecords.h"

#include <gtest/gtest.h>

// What the server sends as JSON, since the lists hold what its numbers become.
TEST(FormationRecords, PositionsOpenWithTheLevel) {
    auto* definition = XCGHeroDefinition::create();
    // The levels are out of order on purpose: how many of them are reached counts, not which.
    // Level 5 reaches two, 1 and 5, and so opens the first two stations, 5 and 2. Level 0 reaches
    // none, yet the first station is open.
    definition->setProperty("formationAddPositionLevels", XCAsObject::createObjectWithJsonStr("[10, 1, 5]"));
    auto* kind = XCIFormation::create();
    kind->setProperty("stations", XCAsObject::createObjectWithJsonStr("[5, 2, 8]"));
    auto* formation = XCPFormation::create();

    const struct {
        int level;
        std::vector<int> open;
    } cases[] = {{0, {5}}, {1, {5}}, {5, {5, 2}}, {9, {5, 2}}, {10, {5, 2, 8}}, {99, {5, 2, 8}}};
    for (const auto& [level, open] : cases) {
        formation->setLevel(level);
        EXPECT_EQ(openFormationPositions(formation, kind, definition), open) << "level " << level;
    }
    EXPECT_EQ(openFormationPositions(formation, kind, nullptr), std::vector<int>{5}) << "before the definition has come";
    EXPECT_TRUE(openFormationPositions(formation, XCIFormation::create(), definition).empty());
    drainPool();
}
