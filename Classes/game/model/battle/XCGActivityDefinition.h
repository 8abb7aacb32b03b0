#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// When the world boss can be fought. The lists have an element for each day of the week, Sunday first.
class XCGActivityDefinition : public XCAsObject {
    XL_RECORD(XCGActivityDefinition, XCAsObject, definitionPackage)
    XL_FIELD(Array*, WorldBossIsOpen)  // bool
    XL_FIELD(Array*, WorldBossTroop)   // texts, empty for no boss
    XL_FIELD(Array*, WorldBossStartEnd)
    XL_FIELD(Array*, NewWorldBossStartEnd)  // texts "12:00@12:30", parted by "&"
    XL_FIELD(Array*, WorldBossFirstBloodHeroRate)
    XL_FIELD(Array*, WorldBossHeroRate)
    XL_FIELD(int, WorldBossPayedGold)  // for attacking more often than allowed
    XL_FIELD(int, WorldBossTroopMix)
    XL_FIELD(int, WorldBossTroopMax)
};
