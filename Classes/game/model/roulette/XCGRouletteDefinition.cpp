/*
 * Registers the class that holds the wheel and box settings.
 */
#include "game/model/roulette/XCGRouletteDefinition.h"

XL_REGISTER(XCGRouletteDefinition)
