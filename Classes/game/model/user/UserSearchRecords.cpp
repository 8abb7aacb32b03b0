/*
 * Registers the five records in which the server lists players for others.
 */
#include "game/model/user/UserSearchRecords.h"

XL_REGISTER(XCUserAllianceSearch)
XL_REGISTER(XCUserBattleSearch)
XL_REGISTER(XCUserGroupSearch)
XL_REGISTER(XCUserShiTuSearch)
XL_REGISTER(XCUserAllianceWarCopy)
