#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests about one legion share.
class XCRAllianceBasic : public XCAsObject {
    XL_RECORD(XCRAllianceBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, AllianceUid)
};

// ---------------------------------------------------------------- finding, joining and leaving

// The list of all legions.
class XCRAllianceList : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceList, XCRAllianceBasic, requestPackage)
};

// The details of one legion.
class XCRAllianceView : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceView, XCRAllianceBasic, requestPackage)
};

// Asks to be taken into a legion.
class XCRAllianceApply : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceApply, XCRAllianceBasic, requestPackage)
};

// Founds a legion.
class XCRAllianceCreate : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceCreate, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, AllianceName)
    XL_PARAM(std::string, AllianceDeclaration)
};

class XCRAllianceQuit : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceQuit, XCRAllianceBasic, requestPackage)
};

// ---------------------------------------------------------------- the player's own legion

class XCRAllianceInfo : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceInfo, XCRAllianceBasic, requestPackage)
};

class XCRAllianceMember : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceMember, XCRAllianceBasic, requestPackage)
};

class XCRAllianceEventList : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceEventList, XCRAllianceBasic, requestPackage)
};

// Who asks to join.
class XCRAllianceApplyList : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceApplyList, XCRAllianceBasic, requestPackage)
};

class XCRAllianceAgreeAdd : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceAgreeAdd, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, ApplyUid)  // of the applicant
};

class XCRAllianceDisagreeAdd : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDisagreeAdd, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, ApplyUid)  // of the applicant
};

class XCRAllianceDeclarationUpdate : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDeclarationUpdate, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, Declaration)
};

class XCRAllianceNoticeUpdate : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceNoticeUpdate, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, Notice)
};

// Appoints a member to an office.
class XCRAllianceGivePosition : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceGivePosition, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, RoleId)  // uid of the member
    XL_PARAM(int, PositionId)      // as the alliance definition numbers the offices
};

// Expels a member.
class XCRAllianceDeleteMember : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDeleteMember, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, DeleteUid)
};

// Hands the leadership to another member.
class XCRAllianceTransfer : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTransfer, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, TransferUid)
};

// ---------------------------------------------------------------- pay

// Every step of the weekly pay: the query, the leader's setting, the officers' top-up, the remark and the claim.
// The flags tell which it is; none stands for the query. D is the low tier of pay, G the high one.
class XCRAllianceTask : public XCAsObject {
    XL_RECORD(XCRAllianceTask, XCAsObject, requestPackage)
    XL_PARAM(int, DNum)
    XL_PARAM(int, GNum)
    // The leader sets aside for the week.
    XL_PARAM(int, NowGold)
    XL_PARAM(int, NowToken)
    XL_PARAM(int, NowCrop)
    XL_PARAM(int, NowCoin)
    // An officer adds.
    XL_PARAM(int, InGold)
    XL_PARAM(int, InToken)
    XL_PARAM(int, InCrop)
    XL_PARAM(int, InCoin)
    // What a member gets.
    XL_PARAM(int, DPerContribute)
    XL_PARAM(int, DPerCoin)
    XL_PARAM(int, DPerGold)
    XL_PARAM(int, DPerToken)
    XL_PARAM(int, DPerCrop)
    XL_PARAM(int, GPerContribute)
    XL_PARAM(int, GPerCoin)
    XL_PARAM(int, GPerGold)
    XL_PARAM(int, GPerToken)
    XL_PARAM(int, GPerCrop)
    XL_PARAM(bool, IsLeaderSetClick)   // sets the week's pay
    XL_PARAM(bool, IsOfficerSetClick)  // tops it up
    XL_PARAM(bool, IsContentClick)
    XL_PARAM(bool, IsSuppleClick)
    XL_PARAM(std::string, Uid)  // of the player
    XL_PARAM(bool, IsDHasGet)
    XL_PARAM(bool, IsGHasGet)
    XL_PARAM(bool, IsGetD)        // claims the low tier
    XL_PARAM(bool, IsGetG)        // claims the high tier
    XL_PARAM(bool, IsSetContent)  // saves the remark
    XL_PARAM(bool, IsEmailToLeader)
    XL_PARAM(std::string, Content)  // the remark in Base64
    XL_PARAM(bool, IsDOpen)
    XL_PARAM(bool, IsGOpen)
    XL_PARAM(int, LinShiCoin)
    XL_PARAM(int, LinShiToken)
    XL_PARAM(int, LinShiGold)
    XL_PARAM(int, LinShiCrop)
};

// ---------------------------------------------------------------- technology
// Its types: 0 legion level, 1 taxes, 2 farming, 3 exploits, 4 prestige.

class XCRAllianceTechList : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechList, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, Uid)  // of the player
};

// Donates silver to a technology.
class XCRAllianceTechLevelUp : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechLevelUp, XCRAllianceBasic, requestPackage)
    XL_PARAM(int, TechType)
    XL_PARAM(int, Coin)
};

// Raises a technology at once, for gold.
class XCRAllianceTechLevelUpByGold : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechLevelUpByGold, XCRAllianceBasic, requestPackage)
    XL_PARAM(int, TechType)
};
