/*
 * Registers the settings for grain prices and deal types.
 */
#include "game/model/building/XCGMarkeDefinition.h"

XL_REGISTER(XCGMarkeDefinition)
