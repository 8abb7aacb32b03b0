/*
 * Registers the workshop's record classes, whose fields the header declares.
 */
#include "game/model/workshop/WorkshopRecords.h"

XL_REGISTER(XCGWorkShopDefinition)
XL_REGISTER(XCIGoods)
XL_REGISTER(XCPGoods)
