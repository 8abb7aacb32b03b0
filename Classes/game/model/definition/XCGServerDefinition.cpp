/*
 * Registers XCGServerDefinition, so that reflection can create it by name.
 */
#include "game/model/definition/XCGServerDefinition.h"

XL_REGISTER(XCGServerDefinition)
