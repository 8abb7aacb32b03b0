#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A legion. Its pay has two tiers, a low one (D) and a high one (G).
class XCAllianceInfo : public XCOwnedItem {
    XL_RECORD(XCAllianceInfo, XCOwnedItem, alliancePackage)
    XL_FIELD(long long, SerialVersionUID)

    // Technologies
    XL_FIELD(int, Gread)     // the legion's level
    XL_FIELD(int, Taxesd)    // taxes
    XL_FIELD(int, WaterCon)  // farming
    XL_FIELD(int, Exploits)
    XL_FIELD(int, Prestige)

    XL_FIELD(std::string, AllianceName)
    XL_FIELD(int, Country)
    XL_FIELD(std::string, LeaderName)
    XL_FIELD(std::string, LeaderUid)
    XL_FIELD(std::string, Declaration)
    XL_FIELD(std::string, Notice)
    XL_FIELD(float, Contribution)
    XL_FIELD(float, Pcontribution)
    XL_FIELD(float, GatherValue)
    XL_FIELD(XCAsObject*, FightMap)
    XL_FIELD(XCAsObject*, Buff)
    XL_FIELD(Array*, OwnCityId)
    XL_FIELD(long long, StartTime)
    XL_FIELD(Array*, SecondLeaderUids)
    XL_FIELD(Array*, ThirdLeaderUids)
    XL_FIELD(Array*, FourthLeaderUids)
    XL_FIELD(Array*, GeneralUids)
    XL_FIELD(Array*, ApplyUids)

    // What the technologies are worth now
    XL_FIELD(int, GreadNow)
    XL_FIELD(int, TaxesdNow)
    XL_FIELD(int, WaterConNow)
    XL_FIELD(int, ExploitsNow)
    XL_FIELD(int, PrestigeNow)

    XL_FIELD(std::string, LastAllianceBattleUid)
    XL_FIELD(int, Ranking)
    XL_FIELD(Array*, Events)

    // The weekly pay: what is at hand, what each member gets and what was paid
    XL_FIELD(bool, IsDOpen)
    XL_FIELD(bool, IsGOpen)
    XL_FIELD(bool, IsHasGiveGold)
    XL_FIELD(bool, IsLastWeekDOpen)
    XL_FIELD(bool, IsLastWeekGOpen)
    XL_FIELD(bool, IsSetTask)
    XL_FIELD(int, NowGold)
    XL_FIELD(int, NowCoin)
    XL_FIELD(int, NowToken)
    XL_FIELD(int, NowCrop)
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
    XL_FIELD(int, LastDPerContribute)
    XL_FIELD(int, LastDPerCoin)
    XL_FIELD(int, LastDPerGold)
    XL_FIELD(int, LastDPerToken)
    XL_FIELD(int, LastDPerCrop)
    XL_FIELD(int, LastGPerContribute)
    XL_FIELD(int, LastGPerCoin)
    XL_FIELD(int, LastGPerGold)
    XL_FIELD(int, LastGPerToken)
    XL_FIELD(int, LastGPerCrop)
    XL_FIELD(int, LinShiGold)
    XL_FIELD(int, LinShiCoin)
    XL_FIELD(int, LinShiToken)
    XL_FIELD(int, LinShiCrop)
    XL_FIELD(int, PayGold)
    XL_FIELD(int, PayCoin)
    XL_FIELD(int, PayToken)
    XL_FIELD(int, PayCrop)
    XL_FIELD(int, DNum)  // members who get the low pay at most
    XL_FIELD(int, GNum)  // and the high one
    XL_FIELD(int, DNum1)
    XL_FIELD(int, GNum1)
    XL_FIELD(bool, IsEmailToLeader)
    XL_FIELD(std::string, Content)  // what the leader writes with it

    // The war with another legion
    XL_FIELD(int, WarStatus)
    XL_FIELD(int, AllFlagNum)
    XL_FIELD(std::string, AllianceWarName)
    XL_FIELD(std::string, AllianceInfoWarUidOld)  // of the war before
    XL_FIELD(std::string, AllianceInfoWarUidNew)
    XL_FIELD(int, FightTimes)
    XL_FIELD(int, RequestNum)
    XL_FIELD(int, ClickWarMatchBtn)
};
