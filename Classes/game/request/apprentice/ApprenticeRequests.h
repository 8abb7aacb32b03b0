#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests of a master and his apprentice share.
class XCRShiTuBasic : public XCAsObject {
    XL_RECORD(XCRShiTuBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, ShiTuId)  // always sent empty
};

// ---------------------------------------------------------------- finding each other

// Pays the deposit that opens the feature.
class XCRShiTuOpen : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuOpen, XCRShiTuBasic, requestPackage)
};

// Pays the deposit again.
class XCRShiTuAddSecurityMoney : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuAddSecurityMoney, XCRShiTuBasic, requestPackage)
};

// How things stand; with a flag set, something done about it.
class XCRShiTuTool : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuTool, XCRShiTuBasic, requestPackage)
    XL_PARAM(bool, IsAddInvitedTimes)  // buys more invitations
    XL_PARAM(bool, IsGetReword)        // takes the apprentice's reward at the end
    XL_PARAM(bool, IsResetShiMen)      // pays for the old man to come back
};

// Whether the player wants to be invited.
class XCRShiTuInvited : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuInvited, XCRShiTuBasic, requestPackage)
    XL_PARAM(bool, IsRecieveInvited)
};

class XCRShiTuSearchAll : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuSearchAll, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, Type)  // looks for 0 a master, 1 an apprentice
};

class XCRShiTuInvitedName : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuInvitedName, XCRShiTuBasic, requestPackage)
    XL_PARAM(std::string, InvitedId)  // name or uid
    XL_PARAM(int, InvitedType)        // to be 0 the player's master, 1 his apprentice
};

// Whether a player met in the chat can be invited.
class XCRShiTuGetUserLevel : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuGetUserLevel, XCRShiTuBasic, requestPackage)
    XL_PARAM(std::string, Uid)
};

// The invitations, and refusing them.
class XCRShiTuInvitedMessage : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuInvitedMessage, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, Type)  // 0 and 1 received, 2 sent
    XL_PARAM(bool, IsAgree)
    XL_PARAM(bool, IsRefuce)
    XL_PARAM(bool, IsOneKeyRefuce)  // all of them
    XL_PARAM(std::string, Uid)
};

// Accepts an invitation.
class XCRShiTuCreate : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuCreate, XCRShiTuBasic, requestPackage)
    XL_PARAM(std::string, Uid)
    XL_PARAM(int, Type)  // 0 or 1: where the invitation was listed
};

// ---------------------------------------------------------------- together

class XCRShiTuInfo : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuInfo, XCRShiTuBasic, requestPackage)
    XL_PARAM(std::string, MineUid)  // asks whether this mine was taken from the apprentice
    XL_PARAM(bool, IsOutLight)      // the button to leave has been seen
};

// The calls for help.
class XCRShiTuShow : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuShow, XCRShiTuBasic, requestPackage)
};

// The apprentice calls his master.
class XCRShiTuHelp : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuHelp, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, Type)         // 0 lost a mine, 1 was conquered
    XL_PARAM(std::string, Uid)  // of the mine, or of the lord
    XL_PARAM(int, Index)
};

// Never sent.
class XCRShiTuMessage : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuMessage, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, Type)
    XL_PARAM(int, HelpType)
    XL_PARAM(std::string, AttackId)
};

class XCRShiTuIntimacy : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuIntimacy, XCRShiTuBasic, requestPackage)
};

class XCRShiTuAchievement : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuAchievement, XCRShiTuBasic, requestPackage)
    XL_PARAM(bool, IsGet)  // takes the reward
    XL_PARAM(int, Num)     // of the achievement, -1 for the list
    XL_PARAM(int, CategoryNum)
};

// Stores fame.
class XCRShiTuCharge : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuCharge, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, Num)
    XL_PARAM(bool, IsBothStore)
    XL_PARAM(bool, IsPrivateStore)
};

// The two calendars in which they sign in.
class XCRShiTuSignView : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuSignView, XCRShiTuBasic, requestPackage)
    XL_PARAM(int, DayReward)  // day of the month
    XL_PARAM(int, Who)        // 0 the player's own calendar, 1 the other's
    XL_PARAM(int, Type)       // -1 shows, 0 signs in, 1 takes the reward of the day above, 2 pays for a day missed
};

class XCRShiTuHeadChange : public XCAsObject {
    XL_RECORD(XCRShiTuHeadChange, XCAsObject, requestPackage)
    XL_PARAM(int, HeadId)  // -1 lists them
};

// ---------------------------------------------------------------- parting

// The apprentice has learnt enough and rates his master.
class XCRShiTuLearnEnough : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuLearnEnough, XCRShiTuBasic, requestPackage)
    XL_PARAM(bool, IsLearnEnough)
    XL_PARAM(bool, IsGetReword)
    XL_PARAM(int, Num)  // the rating, from 0
};

// One of them wants to leave. Exactly one flag is set.
class XCRShiTuRelieve : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuRelieve, XCRShiTuBasic, requestPackage)
    XL_PARAM(bool, IsForceRelieve)  // leaves although the other refused
    XL_PARAM(bool, IsThink)         // stays after all
    XL_PARAM(bool, IsRefuce)        // the other refuses
    XL_PARAM(bool, IsRelieve)       // the other agrees, or did not answer in time
    XL_PARAM(bool, IsSendRelieve)   // asks the other
};

// Never sent.
class XCRShiTuQuit : public XCRShiTuBasic {
    XL_RECORD(XCRShiTuQuit, XCRShiTuBasic, requestPackage)
};
