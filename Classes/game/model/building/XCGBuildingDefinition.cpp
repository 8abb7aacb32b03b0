/*
 * Registers the settings for building places, types, queues and timings.
 */
#include "game/model/building/XCGBuildingDefinition.h"

XL_REGISTER(XCGBuildingDefinition)
