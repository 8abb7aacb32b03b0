/*
 * Registers the separate set of codes for battles against troops.
 */
#include "game/model/battle/XCGBattlePVEDefinition.h"

XL_REGISTER(XCGBattlePVEDefinition)
