/*
 * Registers XCGGemDefinition, so that reflection can create it by name.
 */
#include "game/model/equipment/XCGGemDefinition.h"

XL_REGISTER(XCGGemDefinition)
