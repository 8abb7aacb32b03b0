/*
 * Registers the eight request records for setting up, joining, leaving and rewarding recharge
 * groups.
 */
#include "game/request/recharge/GroupPurchaseRequests.h"

XL_REGISTER(XCRGroupBasic)
XL_REGISTER(XCRGroupCreate)
XL_REGISTER(XCRGroupSet)
XL_REGISTER(XCRGroupJoin)
XL_REGISTER(XCRGroupOut)
XL_REGISTER(XCRGroupInfo)
XL_REGISTER(XCRGroupGetReward)
XL_REGISTER(XCRGroupTool)
