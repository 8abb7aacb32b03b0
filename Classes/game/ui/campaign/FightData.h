#pragma once

#include "game/model/battle/InstanceRecords.h"

// What the battle scene is given for a fight on the present map. The map reads it again when the player comes back.

// With what he owns now, so that the map can tell what is new.
Dictionary* createAttackData(XCITroop* troop, bool isBeaten);

// Replays the fight of the raider at this place of the troop's list.
void watchRaider(const XCITroop* troop, int index);
