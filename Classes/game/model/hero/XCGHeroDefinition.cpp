/*
 * Registers the hero settings, which openFormationPositions reads for its levels.
 */
#include "game/model/hero/XCGHeroDefinition.h"

XL_REGISTER(XCGHeroDefinition)
