#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for masters and apprentices. Prices and rewards are in gold; "ChuShiPro" is fame.
class XCGShiTuDefinition : public XCAsObject {
    XL_RECORD(XCGShiTuDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, NeedGold)    // the deposit
    XL_FIELD(int, OutGold)     // what each loses of it when they part
    XL_FIELD(int, RewardGold)  // for the apprentice who graduates
    XL_FIELD(int, InvitedTimes)
    XL_FIELD(int, TeacherGradeLimit)  // from this level on a player can be a master
    XL_FIELD(int, ApprenticeGradeLimit)
    XL_FIELD(int, InvitedLimit)    // hours that an invitation stays open
    XL_FIELD(int, RepairCardGold)  // for signing in on a day that was missed
    XL_FIELD(int, SteadCardGold)   // for signing in for the other one
    XL_FIELD(Array*, CornucopiaSusAttrPro)
    XL_FIELD(Array*, RewardName)
    XL_FIELD(Array*, CornucopiaSusAttrNum)
    XL_FIELD(Array*, LeveUpReward)
    XL_FIELD(float, ApprenticeRewardAttrPro)
    XL_FIELD(float, TeacherRechargeAttrPro)
    XL_FIELD(float, ApprenticeRechargeAttrPro)
    XL_FIELD(int, OutNeedGrade)     // the apprentice's level to graduate
    XL_FIELD(int, OutNeedIntimacy)  // and the pair's intimacy
    XL_FIELD(int, BothIntimacy)
    XL_FIELD(int, BothAliveTime)  // hours online together that make a day active
    XL_FIELD(int, ChatIntimacy)
    XL_FIELD(int, BothIntimacyLimit)
    XL_FIELD(int, HelpIntimacy)
    XL_FIELD(int, HelpIntimacyLimit)
    XL_FIELD(int, DaySignIntimacy)
    XL_FIELD(int, FullSignIntimacy)
    XL_FIELD(int, BrokeMentorTime)
    XL_FIELD(int, ForceBrokeMentorGold)
    XL_FIELD(float, DisappearTime)  // days before a new bond
    XL_FIELD(int, DeleteMineIntimacy)
    XL_FIELD(int, DeleteAttackIntimacy)
    XL_FIELD(int, InvitedNum)
    XL_FIELD(bool, ShiTuIsOpen)
    XL_FIELD(int, SaveTime)
    XL_FIELD(int, AddInvitedTimesGold)
    XL_FIELD(int, SpyNeedGold)  // for a look at a player
    XL_FIELD(std::string, SignMaxReward)
    XL_FIELD(std::string, RewardChange)
    XL_FIELD(float, UpgradeRewardPercent)
    XL_FIELD(int, HelpLimit)
    XL_FIELD(int, HelpMessageLimit)
    XL_FIELD(int, HeadIconNum)
    XL_FIELD(int, LevelUpNum)
    XL_FIELD(int, ForceOutForChuShiPro)     // lost by each when one leaves
    XL_FIELD(int, PeaceOutForChuShiPro)     // when both agree
    XL_FIELD(int, LearnEnoughForChuShiPro)  // for the apprentice who graduates
    XL_FIELD(int, ChargeChuShiPro)
    XL_FIELD(int, OpeneChuShiPro)  // that everybody begins with
    XL_FIELD(int, FameNeedTime)
    XL_FIELD(Array*, SignReward)
    XL_FIELD(Array*, EvaluateAttrNum)  // texts "grade@fame@gold", what the master gets; best grade first
};
