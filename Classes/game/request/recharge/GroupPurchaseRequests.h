#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Group purchases: players whose recharges count together for a better reward.

class XCRGroupBasic : public XCAsObject {
    XL_RECORD(XCRGroupBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, GroupId)
    XL_PARAM(int, Type)              // who may join; -1 asks for the present settings
    XL_PARAM(std::string, Password)  // in Base64
};

// Never sent: setting up creates the group too.
class XCRGroupCreate : public XCRGroupBasic {
    XL_RECORD(XCRGroupCreate, XCRGroupBasic, requestPackage)
};

// Creates the player's group or changes it.
class XCRGroupSet : public XCRGroupBasic {
    XL_RECORD(XCRGroupSet, XCRGroupBasic, requestPackage)
    XL_PARAM(int, GroupTime)  // how long it runs: one of four steps, from 0
};

class XCRGroupJoin : public XCRGroupBasic {
    XL_RECORD(XCRGroupJoin, XCRGroupBasic, requestPackage)
};

// Leaves the group or removes a member.
class XCRGroupOut : public XCRGroupBasic {
    XL_RECORD(XCRGroupOut, XCRGroupBasic, requestPackage)
    XL_PARAM(int, OutType)  // 0 leaves, 1 removes the player below
    XL_PARAM(std::string, PlayerId)
    XL_PARAM(bool, ForceOut)  // leaves although the player's recharge no longer counts
};

// The player's group.
class XCRGroupInfo : public XCRGroupBasic {
    XL_RECORD(XCRGroupInfo, XCRGroupBasic, requestPackage)
    XL_PARAM(int, RewardType)  // -1 shows the group, -100 hides the player's name or shows it again
    XL_PARAM(int, RewardNum)
};

class XCRGroupGetReward : public XCRGroupBasic {
    XL_RECORD(XCRGroupGetReward, XCRGroupBasic, requestPackage)
    XL_PARAM(int, RewardType)  // 0 exploits, 1 tokens
};

// The groups that can be joined.
class XCRGroupTool : public XCAsObject {
    XL_RECORD(XCRGroupTool, XCAsObject, requestPackage)
    XL_PARAM(int, Type)          // 0 summary, 1 a page of the list, 2 search by name
    XL_PARAM(int, Page)          // from 0
    XL_PARAM(std::string, Name)  // in Base64
};
