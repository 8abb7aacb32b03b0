/*
 * Registers XCGFormulaDefinition, so that reflection can create it by name.
 */
#include "game/model/definition/XCGFormulaDefinition.h"

XL_REGISTER(XCGFormulaDefinition)
