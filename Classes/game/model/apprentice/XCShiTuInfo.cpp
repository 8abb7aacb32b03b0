/*
 * Registers XCShiTuInfo and adds no other code of its own.
 */
#include "game/model/apprentice/XCShiTuInfo.h"

XL_REGISTER(XCShiTuInfo)
