/*
 * Registers the five helper records, daily rows and strengthening hints alike.
 */
#include "game/model/helper/HelperRecords.h"

XL_REGISTER(XCIDaily)
XL_REGISTER(XCIDailyReward)
XL_REGISTER(XCIStronger1)
XL_REGISTER(XCIStronger2)
XL_REGISTER(XCIStronger3)
