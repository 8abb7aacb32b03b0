#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A war between two legions: the one that began it (FQ) and the one that it attacks (JS, also JQ).
class XCAllianceInfoWar : public XCOwnedItem {
    XL_RECORD(XCAllianceInfoWar, XCOwnedItem, alliancePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(int, AllianceWarStage)
    XL_FIELD(std::string, AllianceWarFQUid)
    XL_FIELD(std::string, AllianceWarFQName)
    XL_FIELD(std::string, AllianceWarJSUid)
    XL_FIELD(std::string, AllianceWarJSName)
    XL_FIELD(Array*, AllianceWarFQPositionList)
    XL_FIELD(Array*, AllianceWarJSPositionList)
    XL_FIELD(long long, AllianceWarReadyEndTime)
    XL_FIELD(long long, AllianceWarFightEndTime)
    XL_FIELD(int, FQAllFlagNum)
    XL_FIELD(int, JQAllFlagNum)
    XL_FIELD(int, AllFightTimes)
    XL_FIELD(int, FQFightTimes)
    XL_FIELD(int, JQFightTimew)  // so spelt by the server
    XL_FIELD(long long, AllianceWarTime)
    XL_FIELD(long long, StopAllianceWarTime)
    XL_FIELD(long long, StartAllianceWarTime)
    XL_FIELD(std::string, AllianceWarWinUid)
};

// Whether a legion looks for an opponent.
class XCAllianceRandomGroupUid : public XCOwnedItem {
    XL_RECORD(XCAllianceRandomGroupUid, XCOwnedItem, alliancePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, ClickWarMatchBtn)  // a text, where the legion has a number
};

// The player's membership in a legion. The legion panels send the record's own uid.
class XCPAlliance : public XCOwnedItem {
    XL_OWNED(XCPAlliance, XCOwnedItem, playerPackage, "pAlliances")
    XL_FIELD(std::string, AllianceUid)  // empty: he is in none
    XL_FIELD(float, Contribution)
    XL_FIELD(float, Pcontribution)
    XL_FIELD(float, LastPcontribution)
};
