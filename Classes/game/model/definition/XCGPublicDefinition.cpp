/*
 * Registers XCGPublicDefinition, so that reflection can create it by name.
 */
#include "game/model/definition/XCGPublicDefinition.h"

XL_REGISTER(XCGPublicDefinition)
