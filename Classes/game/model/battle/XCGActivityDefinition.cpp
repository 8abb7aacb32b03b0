/*
 * Registers the settings that tell when the world boss can be fought.
 */
#include "game/model/battle/XCGActivityDefinition.h"

XL_REGISTER(XCGActivityDefinition)
