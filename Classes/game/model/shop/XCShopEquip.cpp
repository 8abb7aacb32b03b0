/*
 * Registers XCShopEquip, the record of equipment and gems on offer.
 */
#include "game/model/shop/XCShopEquip.h"

XL_REGISTER(XCShopEquip)
