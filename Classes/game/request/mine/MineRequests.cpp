/*
 * Registers the requests about public mines, the shared base included.
 */
#include "game/request/mine/MineRequests.h"

XL_REGISTER(XCRMineBasic)
XL_REGISTER(XCRMineMap)
XL_REGISTER(XCRMineAttack)
XL_REGISTER(XCRShiTuMineAttack)
XL_REGISTER(XCRMineSeize)
XL_REGISTER(XCRMineDoubleModel)
