#pragma once

#include "game/request/RequestField.h"
#include "game/request/prize/PrizeRequests.h"

// ---------------------------------------------------------------- rewards of recharging

// The one-time bonus.
class XCRChargeOnce : public XCAsObject {
    XL_RECORD(XCRChargeOnce, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // takes 0 exploits, 1 silver or 2 grain; -1 only asks how far it is
};

// A tier of what was recharged in total.
class XCRChargePrize : public XCRPrizeBasic {
    XL_RECORD(XCRChargePrize, XCRPrizeBasic, requestPackage)
    XL_PARAM(int, Level)  // of the tier, from 0
};

class XCRFirstChargePrize : public XCRPrizeBasic {
    XL_RECORD(XCRFirstChargePrize, XCRPrizeBasic, requestPackage)
};

// Never sent.
class XCRChargeTestDel : public XCAsObject {
    XL_RECORD(XCRChargeTestDel, XCAsObject, requestPackage)
    XL_PARAM(int, Gold)
};

// ---------------------------------------------------------------- VIP

// The tiers, their rewards and the extension.
class XCRVipShow : public XCAsObject {
    XL_RECORD(XCRVipShow, XCAsObject, requestPackage)
    XL_PARAM(int, VipType)       // the tier, -1 for the overview
    XL_PARAM(bool, IsGetReward)  // takes the reward of the tier
    XL_PARAM(bool, IsExend)      // extends the VIP
};

// The VIP level that other players see.
class XCRVipChangeShow : public XCAsObject {
    XL_RECORD(XCRVipChangeShow, XCAsObject, requestPackage)
    XL_PARAM(int, VipNum)     // position of the option chosen
    XL_PARAM(bool, IsChange)  // false only asks for the options
};

// Week and month cards.
class XCRShortVipAdd : public XCAsObject {
    XL_RECORD(XCRShortVipAdd, XCAsObject, requestPackage)
    XL_PARAM(int, Type)    // of card: 7 the week, months as the definition numbers them; 0 asks whether one runs
    XL_PARAM(bool, IsGet)  // takes the benefit of the day
};
