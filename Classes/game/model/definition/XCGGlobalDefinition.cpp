/*
 * Registers XCGGlobalDefinition, the base class of the shared settings object.
 */
#include "game/model/definition/XCGGlobalDefinition.h"

XL_REGISTER(XCGGlobalDefinition)
