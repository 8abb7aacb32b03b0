/*
 * Registers the records for boxes, mall tools and resources.
 */
#include "game/model/item/ItemRecords.h"

XL_REGISTER(XCIBox)
XL_REGISTER(XCPBox)
XL_REGISTER(XCITool)
XL_REGISTER(XCIResource)
