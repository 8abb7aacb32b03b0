/*
 * Registers the battle settings, one of which criticalThreshold reads during a replay.
 */
#include "game/model/battle/XCGBattleDefinition.h"

XL_REGISTER(XCGBattleDefinition)
