#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests about a public silver mine share.
class XCRMineBasic : public XCAsObject {
    XL_RECORD(XCRMineBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, MineUid)
};

// All mines.
class XCRMineMap : public XCRMineBasic {
    XL_RECORD(XCRMineMap, XCRMineBasic, requestPackage)
};

// Fights for a mine.
class XCRMineAttack : public XCRMineBasic {
    XL_RECORD(XCRMineAttack, XCRMineBasic, requestPackage)
};

// A master fights for the mine that his apprentice lost.
class XCRShiTuMineAttack : public XCRMineBasic {
    XL_RECORD(XCRShiTuMineAttack, XCRMineBasic, requestPackage)
};

// Forces the seizure of a mine.
class XCRMineSeize : public XCRMineBasic {
    XL_RECORD(XCRMineSeize, XCRMineBasic, requestPackage)
};

// Doubles what a mine yields.
class XCRMineDoubleModel : public XCRMineBasic {
    XL_RECORD(XCRMineDoubleModel, XCRMineBasic, requestPackage)
};
