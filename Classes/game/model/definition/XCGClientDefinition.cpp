/*
 * Registers XCGClientDefinition, so that reflection can create it by name.
 */
#include "game/model/definition/XCGClientDefinition.h"

XL_REGISTER(XCGClientDefinition)
