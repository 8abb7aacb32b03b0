/*
 * Registers XCGShopDefinition, the record of the server's settings for the mall.
 */
#include "game/model/shop/XCGShopDefinition.h"

XL_REGISTER(XCGShopDefinition)
