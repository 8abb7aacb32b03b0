/*
 * Registers the class XCGGlobalLimit in a source file of its own.
 */
#include "game/model/limit/XCGGlobalLimit.h"

XL_REGISTER(XCGGlobalLimit)
