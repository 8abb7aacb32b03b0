#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests for a prize share.
class XCRPrizeBasic : public XCAsObject {
    XL_RECORD(XCRPrizeBasic, XCAsObject, requestPackage)
    XL_PARAM(int, BoxOrderNum)  // the day or box, from 0
};

// The reward for playing on a new server.
class XCROnlinePrizeDraw : public XCRPrizeBasic {
    XL_RECORD(XCROnlinePrizeDraw, XCRPrizeBasic, requestPackage)
    XL_PARAM(int, Level)
};

// The reward for the time spent in the game today.
class XCREverydayOnlinePrize : public XCRPrizeBasic {
    XL_RECORD(XCREverydayOnlinePrize, XCRPrizeBasic, requestPackage)
    XL_PARAM(int, Level)
};

// The reward for logging in day after day.
class XCRSignPrizeDraw : public XCRPrizeBasic {
    XL_RECORD(XCRSignPrizeDraw, XCRPrizeBasic, requestPackage)
};

// Never sent.
class XCRLoginSign : public XCRPrizeBasic {
    XL_RECORD(XCRLoginSign, XCRPrizeBasic, requestPackage)
};

// A box for being active.
class XCRVitalityPrize : public XCRPrizeBasic {
    XL_RECORD(XCRVitalityPrize, XCRPrizeBasic, requestPackage)
};

class XCRActivityPrize : public XCAsObject {
    XL_RECORD(XCRActivityPrize, XCAsObject, requestPackage)
    XL_PARAM(std::string, ActivityName)
};

class XCRNewHandAndEvery : public XCAsObject {
    XL_RECORD(XCRNewHandAndEvery, XCAsObject, requestPackage)
    XL_PARAM(int, NumNewHandOrEveryActivity)  // 1 the gift for new players, 2 the activity of the day
};

// Exchanges a code for what it stands for.
class XCRUseCode : public XCAsObject {
    XL_RECORD(XCRUseCode, XCAsObject, requestPackage)
    XL_PARAM(std::string, Code)
};

// ---------------------------------------------------------------- tasks

class XCRTaskBasic : public XCAsObject {
    XL_RECORD(XCRTaskBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, PTaskUid)
};

// The reward of a main task.
class XCRMainTaskDraw : public XCRTaskBasic {
    XL_RECORD(XCRMainTaskDraw, XCRTaskBasic, requestPackage)
};
