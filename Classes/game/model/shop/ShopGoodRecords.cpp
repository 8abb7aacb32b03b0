/*
 * Registers the two mall card classes, XCIShopGood and XCPShopGood, as records.
 */
#include "game/model/shop/ShopGoodRecords.h"

XL_REGISTER(XCIShopGood)
XL_REGISTER(XCPShopGood)
