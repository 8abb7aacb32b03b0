/*
 * Registers the class that holds the reward settings.
 */
#include "game/model/prize/XCGPrizeDefinition.h"

XL_REGISTER(XCGPrizeDefinition)
