/*
 * Registers XCGUserProfileDefinition, so that reflection can create it by name.
 */
#include "game/model/definition/XCGUserProfileDefinition.h"

XL_REGISTER(XCGUserProfileDefinition)
