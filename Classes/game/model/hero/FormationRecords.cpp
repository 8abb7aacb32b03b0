/*
 * Registers the two formation records and works out which positions are open, by counting the
 * levels that the formation has reached and taking that many stations from the front of the list.
 */
#include "game/model/hero/FormationRecords.h"

#include "xlib/reflect/ValueBox.h"

#include <algorithm>

XL_REGISTER(XCIFormation)
XL_REGISTER(XCPFormation)

std::vector<int> openFormationPositions(const XCPFormation* formation, const XCIFormation* kind,
                                        const XCGHeroDefinition* definition) {
    std::vector<int> open;
    if (!formation || !kind || !kind->getStations()) return open;
    int wanted = 0;
    const Array* levels = definition ? definition->getFormationAddPositionLevels() : nullptr;
    // Counts the levels reached, so their order does not matter: with 1, 10 and 20, a formation of
    // level 10 gets two positions.
    for (int i = 0; levels && i < levels->count(); i++) {
        auto* level = levels->at<NumberBox<int>>(i);
        if (level && level->getValue() <= formation->getLevel()) wanted++;
    }
    // With no definition or no level reached, one position still opens.
    wanted = std::max(wanted, 1);
    // A null station is left out but still uses up one of the wanted places.
    for (int i = 0; i < kind->getStations()->count() && i < wanted; i++) {
        if (auto* position = kind->getStations()->at<NumberBox<int>>(i)) open.push_back(position->getValue());
    }
    return open;
}
