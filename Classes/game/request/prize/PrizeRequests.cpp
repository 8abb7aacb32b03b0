/*
 * Registers the requests that claim prizes, redeem codes and draw task rewards, along with the two
 * bases they extend.
 */
#include "game/request/prize/PrizeRequests.h"

XL_REGISTER(XCRPrizeBasic)
XL_REGISTER(XCROnlinePrizeDraw)
XL_REGISTER(XCREverydayOnlinePrize)
XL_REGISTER(XCRSignPrizeDraw)
XL_REGISTER(XCRLoginSign)
XL_REGISTER(XCRVitalityPrize)
XL_REGISTER(XCRActivityPrize)
XL_REGISTER(XCRNewHandAndEvery)
XL_REGISTER(XCRUseCode)
XL_REGISTER(XCRTaskBasic)
XL_REGISTER(XCRMainTaskDraw)
