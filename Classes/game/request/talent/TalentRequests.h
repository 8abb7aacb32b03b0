#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Some of these keys read "pHeroId" and others "pheroId": the server tells them apart.

// Puts talents into a hero's holes, takes them out or strengthens one.
class XCRTalent : public XCAsObject {
    XL_RECORD(XCRTalent, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // 1 installs, 2 strengthens, 3 takes out, 4 installs everywhere, 5 takes all out
    XL_PARAM(int, Hole)  // 0 to 10
    XL_PARAM(std::string, PTalentId)
    XL_PARAM(std::string, PHeroId)
    XL_PARAM(std::string, MaterialPTalentIds)  // each followed by "@"
};

// Refines the lesser attributes of a talent.
class XCRTalentClear : public XCAsObject {
    XL_RECORD(XCRTalentClear, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // 0 shows, 1 refines, 2 keeps the result, 3 refines five times, 4 keeps one of those
    XL_PARAM(std::string, PTalentId)
    XL_PARAM(std::string, LockId)  // "true" or "false" for each attribute, parted by "_"
    XL_PARAM(int, SelectNum)       // the result kept
};

// The talents in the bag.
class XCRTalentPackageShow : public XCAsObject {
    XL_RECORD(XCRTalentPackageShow, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // from 1
};

// What a hero's talents give him.
class XCRTalentProperty : public XCAsObject {
    XL_RECORD(XCRTalentProperty, XCAsObject, requestPackage)
    XL_PARAM(std::string, PheroId)
};

// The catalogue of talents, the player's talents of one kind, or one talent.
class XCRTalentRightShow : public XCAsObject {
    XL_RECORD(XCRTalentRightShow, XCAsObject, requestPackage)
    XL_PARAM(int, Type)        // row of holes, 1 to 4; which talents may strengthen, -1 for all
    XL_PARAM(int, SecondType)  // the kind, -1 for the catalogue, -2 for what can strengthen the talent below
    XL_PARAM(std::string, PheroId)
    XL_PARAM(bool, CheckTalent)  // only the talent below
    XL_PARAM(std::string, PTalentId)
};

class XCRTalentTask : public XCAsObject {
    XL_RECORD(XCRTalentTask, XCAsObject, requestPackage)
    XL_PARAM(bool, Start)     // false shows the tasks, true starts or ends the one below
    XL_PARAM(int, SelectNum)  // from 0
};
