/*
 * Registers the item requests, including the base that mail requests also extend.
 */
#include "game/request/item/ItemRequests.h"

XL_REGISTER(XCRItemBasic)
XL_REGISTER(XCRItemSell)
XL_REGISTER(XCROpenBox)
