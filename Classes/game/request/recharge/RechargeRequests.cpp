/*
 * Registers the requests for recharge rewards, VIP tiers and short VIP cards.
 */
#include "game/request/recharge/RechargeRequests.h"

XL_REGISTER(XCRChargeOnce)
XL_REGISTER(XCRChargePrize)
XL_REGISTER(XCRFirstChargePrize)
XL_REGISTER(XCRChargeTestDel)
XL_REGISTER(XCRVipShow)
XL_REGISTER(XCRVipChangeShow)
XL_REGISTER(XCRShortVipAdd)
