/*
 * Holds five views of a player, each with the fields that one purpose needs: legion, attack,
 * recharge group, master and apprentice, and legion war. Each derives directly from XCAsObject and
 * not from the profile or from another view, so a change to a field that several share, such as
 * VipLevel, has to be made in each of them. Uid and Name are in all five.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Players as the server lists them for others. What a player's own profile has too has the same name there.

// For a legion.
class XCUserAllianceSearch : public XCAsObject {
    // Gifts come in two sets of four, with and without the leading P, and the profile has both
    // under the same names. Keep them apart when reading one: PAllianceSendCoin and
    // AllianceSendCoin are separate values.
    XL_RECORD(XCUserAllianceSearch, XCAsObject, userPackage)
    XL_FIELD(int, PAllianceSendCoin)
    XL_FIELD(int, PAllianceSendToken)
    XL_FIELD(int, PAllianceSendGold)
    XL_FIELD(int, PAllianceSendCrop)
    XL_FIELD(int, AllianceSendCoin)
    XL_FIELD(int, AllianceSendToken)
    XL_FIELD(int, AllianceSendGold)
    XL_FIELD(int, AllianceSendCrop)
    XL_FIELD(long long, LastActiveTime)
    XL_FIELD(int, VipLevel)
    XL_FIELD(bool, IsNewHandVip)
    XL_FIELD(bool, IsNewHandExtend)
    XL_FIELD(bool, IsVipAlive)
    XL_FIELD(std::string, Uid)
    XL_FIELD(int, Country)
    XL_FIELD(int, PkValue)
    XL_FIELD(float, Contribution)
    XL_FIELD(float, Pcontribution)
    XL_FIELD(int, Level)
    XL_FIELD(std::string, Description)
    XL_FIELD(std::string, Name)
    XL_FIELD(std::string, TitleId)
};

// For an attack.
class XCUserBattleSearch : public XCAsObject {
    // The spellings ProtecedTime and IsRecieveInvited match the profile's, so correcting them here
    // alone would break the shared naming. ProtecedTime is the end of the protection in ms, as it
    // is there.
    XL_RECORD(XCUserBattleSearch, XCAsObject, userPackage)
    XL_FIELD(int, Country)
    XL_FIELD(int, PvpSearchCondition)
    XL_FIELD(long long, ProtecedTime)
    XL_FIELD(std::string, LordUid)
    XL_FIELD(std::string, Uid)
    XL_FIELD(float, PvpPoint)
    XL_FIELD(int, PvpLevel)
    XL_FIELD(int, Level)
    XL_FIELD(int, IsInShiTu)
    XL_FIELD(bool, IsRecieveInvited)
    XL_FIELD(std::string, Name)
    XL_FIELD(float, FirstStrike)
    XL_FIELD(int, ChuShiPro)
    XL_FIELD(bool, IsNewHandVip)
    XL_FIELD(int, VipLevel)
    XL_FIELD(bool, IsNewHandExtend)
    XL_FIELD(bool, IsVipAlive)
};

// For a group that recharges together.
class XCUserGroupSearch : public XCAsObject {
    // GroupMoney and GroupRechargeLimitTime are also names in the shop definition, but there they
    // are settings: the sum each member has to recharge, and a number of hours in an int. Here
    // they belong to one player, and the limit time is a long long.
    XL_RECORD(XCUserGroupSearch, XCAsObject, userPackage)
    XL_FIELD(std::string, Uid)
    XL_FIELD(std::string, GroupId)
    XL_FIELD(int, Country)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, GroupMoney)
    XL_FIELD(bool, IsGroupShow)
    XL_FIELD(long long, GroupRechargeLimitTime)
    XL_FIELD(int, GroupEmptyNameNum)
};

// For a master or an apprentice.
class XCUserShiTuSearch : public XCAsObject {
    // IsInShiTu is an int and not a flag, since the profile gives the value 2 a meaning of its
    // own; testing it as a bool would lose that. The roles have two separate flags, IsApprentice
    // and IsTeacher.
    XL_RECORD(XCUserShiTuSearch, XCAsObject, userPackage)
    XL_FIELD(std::string, Uid)
    XL_FIELD(int, Country)
    XL_FIELD(int, PkValue)
    XL_FIELD(int, Level)
    XL_FIELD(std::string, Description)
    XL_FIELD(std::string, Name)
    XL_FIELD(bool, IsApprentice)
    XL_FIELD(bool, IsTeacher)
    XL_FIELD(float, FirstStrike)
    XL_FIELD(std::string, TitleId)
    XL_FIELD(int, IsInShiTu)
    XL_FIELD(int, ChuShiPro)
    XL_FIELD(long long, LeaveShiTuTime)
    XL_FIELD(int, VipLevel)
    XL_FIELD(bool, IsNewHandVip)
    XL_FIELD(bool, IsNewHandExtend)
    XL_FIELD(bool, IsVipAlive)
};

// The copy of a player that fights in the war of the legions.
class XCUserAllianceWarCopy : public XCAsObject {
    // FirstStrike already contains FirstStrikeVipAdd, as in the profile, so adding the two would
    // count the VIP part twice. The fields ending in One and Two belong together by suffix: a user
    // id and a number of flags for each.
    XL_RECORD(XCUserAllianceWarCopy, XCAsObject, userPackage)
    XL_FIELD(std::string, Uid)
    XL_FIELD(float, FirstStrike)
    XL_FIELD(int, FirstStrikeVipAdd)
    XL_FIELD(int, Level)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, Icon)
    XL_FIELD(std::string, TitleId)
    XL_FIELD(int, PkValue)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Prestige)
    XL_FIELD(std::string, AllianceWarAttackSave)
    XL_FIELD(int, AllianceWarFightTimes)
    XL_FIELD(int, AllianceWarFlagNum)
    XL_FIELD(std::string, AllianceWarAttackNiceName)
    XL_FIELD(std::string, AllianceWarAttackUserIdOne)
    XL_FIELD(std::string, AllianceWarAttackUserIdTwo)
    XL_FIELD(int, AllianceWarAttackFlagNumOne)
    XL_FIELD(int, AllianceWarAttackFlagNumTwo)
    XL_FIELD(Array*, FightHeroAndEquip)
    XL_FIELD(std::string, FormationItem)
    XL_FIELD(int, FormationId)
    XL_FIELD(int, FormationLevel)
    XL_FIELD(int, RelatedAttr)
    XL_FIELD(int, SoldierNum)
    XL_FIELD(float, AttrValue)
};
