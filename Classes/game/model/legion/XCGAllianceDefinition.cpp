/*
 * Registers the class XCGAllianceDefinition in a source file of its own.
 */
#include "game/model/legion/XCGAllianceDefinition.h"

XL_REGISTER(XCGAllianceDefinition)
