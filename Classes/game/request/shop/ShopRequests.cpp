/*
 * Registers the requests of the mall, the bag's shop, the daily activities and the draws.
 */
#include "game/request/shop/ShopRequests.h"

XL_REGISTER(XCRShopGoodsList)
XL_REGISTER(XCRShopGoodsBuy)
XL_REGISTER(XCRShopList)
XL_REGISTER(XCRShopActivity)
XL_REGISTER(XCRShopActivityBuy)
XL_REGISTER(XCRShopActivityLuckyShopBuy)
XL_REGISTER(XCRShopActivityHotSpring)
XL_REGISTER(XCRShopInlayLuckey)
XL_REGISTER(XCRShopLuckey)
