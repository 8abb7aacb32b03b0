#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// What the requests about one legion share.
class XCRAllianceBasic : public XCAsObject {
    XL_RECORD(XCRAllianceBasic, XCAsObject, requestPackage)
    XL_FIELD(std::string, AllianceUid)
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
    XL_FIELD(std::string, AllianceName)
    XL_FIELD(std::string, AllianceDeclaration)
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
    XL_FIELD(std::string, ApplyUid)  // of the applicant
};

class XCRAllianceDisagreeAdd : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDisagreeAdd, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, ApplyUid)  // of the applicant
};

class XCRAllianceDeclarationUpdate : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDeclarationUpdate, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, Declaration)
};

class XCRAllianceNoticeUpdate : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceNoticeUpdate, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, Notice)
};

// Appoints a member to an office.
class XCRAllianceGivePosition : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceGivePosition, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, RoleId)  // uid of the member
    XL_FIELD(int, PositionId)      // as the alliance definition numbers the offices
};

// Expels a member.
class XCRAllianceDeleteMember : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceDeleteMember, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, DeleteUid)
};

// Hands the leadership to another member.
class XCRAllianceTransfer : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTransfer, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, TransferUid)
};

// ---------------------------------------------------------------- pay

// Every step of the weekly pay: the query, the leader's setting, the officers' top-up, the remark and the claim.
// The flags tell which it is; none stands for the query. D is the low tier of pay, G the high one.
class XCRAllianceTask : public XCAsObject {
    XL_RECORD(XCRAllianceTask, XCAsObject, requestPackage)
    XL_FIELD(int, DNum)
    XL_FIELD(int, GNum)
    // The leader sets aside for the week.
    XL_FIELD(int, NowGold)
    XL_FIELD(int, NowToken)
    XL_FIELD(int, NowCrop)
    XL_FIELD(int, NowCoin)
    // An officer adds.
    XL_FIELD(int, InGold)
    XL_FIELD(int, InToken)
    XL_FIELD(int, InCrop)
    XL_FIELD(int, InCoin)
    // What a member gets.
    XL_FIELD(int, DPerContribute)
    XL_FIELD(int, DPerCoin)
    XL_FIELD(int, DPerGold)
    XL_FIELD(int, DPerToken)
    XL_FIELD(int, DPerCrop)
    XL_FIELD(int, GPerContribute)
    XL_FIELD(int, GPerCoin)
    XL_FIELD(int, GPerGold)
    XL_FIELD(int, GPerToken)
    XL_FIELD(int, GPerCrop)
    XL_FIELD(bool, IsLeaderSetClick)   // sets the week's pay
    XL_FIELD(bool, IsOfficerSetClick)  // tops it up
    XL_FIELD(bool, IsContentClick)
    XL_FIELD(bool, IsSuppleClick)
    XL_FIELD(std::string, Uid)  // of the player
    XL_FIELD(bool, IsDHasGet)
    XL_FIELD(bool, IsGHasGet)
    XL_FIELD(bool, IsGetD)        // claims the low tier
    XL_FIELD(bool, IsGetG)        // claims the high tier
    XL_FIELD(bool, IsSetContent)  // saves the remark
    XL_FIELD(bool, IsEmailToLeader)
    XL_FIELD(std::string, Content)  // the remark in Base64
    XL_FIELD(bool, IsDOpen)
    XL_FIELD(bool, IsGOpen)
    XL_FIELD(int, LinShiCoin)
    XL_FIELD(int, LinShiToken)
    XL_FIELD(int, LinShiGold)
    XL_FIELD(int, LinShiCrop)
};

// ---------------------------------------------------------------- technology
// Its types: 0 legion level, 1 taxes, 2 farming, 3 exploits, 4 prestige.

class XCRAllianceTechList : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechList, XCRAllianceBasic, requestPackage)
    XL_FIELD(std::string, Uid)  // of the player
};

// Donates silver to a technology.
class XCRAllianceTechLevelUp : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechLevelUp, XCRAllianceBasic, requestPackage)
    XL_FIELD(int, TechType)
    XL_FIELD(int, Coin)
};

// Raises a technology at once, for gold.
class XCRAllianceTechLevelUpByGold : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTechLevelUpByGold, XCRAllianceBasic, requestPackage)
    XL_FIELD(int, TechType)
};
