#pragma once

#include "game/model/ServerPackages.h"
#include "service/profile/XCAbstractUserProfile.h"

// The collections of what the player owns, each with the class of its records.
#define XC_PLAYER_COLLECTIONS(X)         \
    X(PProfiles, XCPProfile)             \
    X(PLuoYangRewards, XCPLuoYangReward) \
    X(PBuildings, XCPBuilding)           \
    X(PMines, XCPMine)                   \
    X(PAlliances, XCPAlliance)           \
    X(PMessages, XCPMessage)             \
    X(PHeros, XCPHero)                   \
    X(PFriends, XCPFriend)               \
    X(PTasks, XCPTask)                   \
    X(PItems, XCPItem)                   \
    X(PFormations, XCPFormation)         \
    X(PInlayItems, XCPInlayItem)         \
    X(PBoxs, XCPBox)                     \
    X(PEquips, XCPEquip)                 \
    X(PBattlePVEs, XCPBattlePVE)         \
    X(PPVPRecords, XCPPVPRecord)         \
    X(PLuoYangRecords, XCPLuoYangRecord) \
    X(PBattlePVPs, XCPBattlePVP)         \
    X(PBattleTowers, XCPBattleTower)     \
    X(PSlaves, XCPSlave)                 \
    X(PGMails, XCPGMail)                 \
    X(PVitalitys, XCPVitality)           \
    X(PSendMails, XCPSendMail)           \
    X(PReceiveMails, XCPReceiveMail)     \
    X(PRewardMails, XCPRewardMail)       \
    X(PChats, XCPChat)                   \
    X(PGoodss, XCPGoods)                 \
    X(PShopGoods, XCPShopGood)           \
    X(PPersonalMines, XCPPersonalMine)   \
    X(PPlants, XCPPlant)                 \
    X(PTalents, XCPTalent)               \
    X(PShiTus, XCPShiTu)

// What the server knows about the player. It decides every value; the client keeps and shows them.
// The names are the server's, slips included. Where a prize has two fields, one tells whether it can be taken and the
// other whether it has been. The cool-downs are listed in CoolDowns.h.
class XCUserProfile : public XCAbstractUserProfile {
    XL_RECORD(XCUserProfile, XCAbstractUserProfile, userPackage)
    bool init() override;

    XC_PLAYER_COLLECTIONS(XL_COLLECTION)

    // Tasks, fights and their prizes
    XL_FIELD(std::string, SessionId)
    XL_FIELD(long long, PunishmentTime)
    XL_FIELD(Array*, MainTaskFinishList)
    XL_FIELD(int, PvpEnemyWinTimes)
    XL_FIELD(Array*, CodeUsedTypes)
    XL_FIELD(std::string, MainTaskId)
    XL_FIELD(bool, CanDrawMainTaskPrize)
    XL_FIELD(bool, CanDrawPvpPrize)
    XL_FIELD(bool, CanDrawPvePrize)
    XL_FIELD(bool, HaveDrawPvePrize)
    XL_FIELD(bool, CanDrawPveWholePrize)
    XL_FIELD(bool, HaveDrawPveWholePrize)
    XL_FIELD(int, PvpTimes)
    XL_FIELD(int, PveTimes)
    XL_FIELD(int, PveWholeTimes)
    XL_FIELD(long long, PveWholeLastTime)
    XL_FIELD(long long, PvpLastTime)
    XL_FIELD(long long, PveLastTime)
    XL_FIELD(bool, CanDrawSuperGiftBag)
    XL_FIELD(long long, LastChargeTime)
    XL_FIELD(int, EveryDayChargeSum)
    XL_FIELD(int, GiveHeroChargeSum)
    XL_FIELD(long long, GiveHeroChargeLastTime)
    XL_FIELD(bool, CanGiveYellowHero)
    XL_FIELD(bool, CanGivePurpleHero)

    // His legion: gifts and donations
    XL_FIELD(long long, LeaveAllianceTime)
    XL_FIELD(bool, IsOutOrAddAlliance)
    XL_FIELD(bool, IsHasGetGold)
    XL_FIELD(bool, IsHasGetDTaskGold)
    XL_FIELD(bool, IsHasGetGTaskGold)
    XL_FIELD(int, AllianceSendCoin)
    XL_FIELD(int, AllianceSendGold)
    XL_FIELD(int, AllianceSendCrop)
    XL_FIELD(int, AllianceSendToken)
    XL_FIELD(int, PAllianceSendCoin)
    XL_FIELD(int, PAllianceSendGold)
    XL_FIELD(int, PAllianceSendCrop)
    XL_FIELD(int, PAllianceSendToken)
    XL_FIELD(bool, IsAllianceLeader)
    XL_FIELD(int, AllianceGreadDonateCoin)
    XL_FIELD(int, AllianceTaxesdDonateCoin)
    XL_FIELD(int, AllianceWaterConDonateCoin)
    XL_FIELD(int, AllianceExploitsDonateCoin)
    XL_FIELD(int, AlliancePrestigeDonateCoin)

    // Recruiting and mines
    XL_FIELD(int, HeroRecruitTimer)
    XL_FIELD(int, HeroRecruitPurpleTimer)
    XL_FIELD(int, MineNumNow)
    XL_FIELD(int, MineSeizeNum)  // made; the mine definition has the limit

    // The drill ground
    XL_FIELD(long long, LuoyangCDTime)
    XL_FIELD(bool, LuoyangLocked)
    XL_FIELD(int, LuoyangTimes)
    XL_FIELD(long long, LuoyangRewardCDTime)
    XL_FIELD(bool, LuoyangRewardLocked)
    XL_FIELD(int, LuoyangTop)     // his rank there
    XL_FIELD(int, LuoyangMaxTop)  // his best one

    // Pauses, prizes for being online, heroes' potential
    XL_FIELD(bool, IsDrawCodePrize)
    XL_FIELD(long long, LastLastLoginTime)
    XL_FIELD(bool, IsPVPAtked)
    XL_FIELD(bool, IsUserPause)
    XL_FIELD(long long, PauseStartTime)
    XL_FIELD(int, PauseDelayTime)
    XL_FIELD(bool, EveryDayOnlinePrizeFinish)
    XL_FIELD(int, EveryDayOnlinePrizeLevel)
    XL_FIELD(long long, EveryDayOnlinePrizeTime)  // when the next is due, ms
    XL_FIELD(int, TaxesdMaxTimes)
    XL_FIELD(int, AddTrainSizeNeedGold)
    XL_FIELD(long long, LastChatTime)
    XL_FIELD(int, HeroRealizationGoldTimes)
    XL_FIELD(int, HeroRealizationGold)     // price of one training
    XL_FIELD(int, HeroRealizationTenGold)  // of ten in a row
    XL_FIELD(long long, EventPeopleCDTime)
    XL_FIELD(bool, EventPeopleLocked)
    XL_FIELD(int, EventTimes)  // how often he observed the people
    XL_FIELD(long long, LastSetEquipEnhancedProTime)
    XL_FIELD(int, ForceCoinTimes)

    // Recharges, fights with players and their prizes
    XL_FIELD(bool, IsHasDrawFirstChargePrize)
    XL_FIELD(bool, IsCompleteFirstCharge)  // false until he recharges
    XL_FIELD(bool, IsHasGainSalary)
    XL_FIELD(int, PvpWinTimes)
    XL_FIELD(int, PvpLoss)
    XL_FIELD(float, PvpWinning)
    XL_FIELD(int, PkValue)
    XL_FIELD(float, PvpPoint)
    XL_FIELD(long long, LastAtkedTime)
    XL_FIELD(long long, ProtecedTime)  // end of his protection, ms
    XL_FIELD(int, ChargeGoldSum)
    XL_FIELD(Array*, IsCanDrawChargePrize)  // bool for each tier
    XL_FIELD(Array*, IsHasDrawChargePrize)  // the same
    XL_FIELD(Array*, IsCanDrawBigChargePrize)
    XL_FIELD(Array*, IsHasDrawBigChargePrize)
    XL_FIELD(bool, IsHasDrawPrize)
    XL_FIELD(Array*, IsCanDrawCumulativeChargePrize)
    XL_FIELD(Array*, IsHasDrawCumulativeChargePrize)
    XL_FIELD(std::string, Description)
    XL_FIELD(long long, LastPVPAtketedTime)
    XL_FIELD(Array*, IsCanDrawVitalityPrize)  // bool for each prize
    XL_FIELD(Array*, IsHasDrawVitalityPrize)  // the same

    // Vitality, prizes for being online and for signing in, edicts, battles
    XL_FIELD(int, Vitality)
    XL_FIELD(bool, IsCanDrawFirstChargePrize)
    XL_FIELD(long long, HeartbeatLastTime)
    XL_FIELD(bool, OnlinePrizeFinish)
    XL_FIELD(int, OnlinePrizeLevel)       // this and the next: for the server's opening
    XL_FIELD(long long, OnlinePrizeTime)  // ms
    XL_FIELD(int, Token)                  // military orders, which fights cost
    XL_FIELD(long long, LastAddTokenTime)
    XL_FIELD(int, BattleTimes)
    XL_FIELD(long long, BattleCD)
    XL_FIELD(int, TroopIndex)  // how far he is in the campaign
    XL_FIELD(Array*, HeroStatuMark)
    XL_FIELD(int, HeroFirstAdvanced)
    XL_FIELD(std::string, GuidePHeroUid)  // his first hero
    XL_FIELD(int, HeroFirstTransfer)
    XL_FIELD(int, HeroSecondTransfer)
    XL_FIELD(bool, IsBattleLocked)
    XL_FIELD(long long, LastLoginSignTime)
    XL_FIELD(bool, IsFinishSign)
    XL_FIELD(int, LoginSignTitalTimes)
    XL_FIELD(Array*, IsHasDrawLoginSignPrize)  // bool for each prize
    XL_FIELD(Array*, IsCanDrawLoginSignPrize)  // the same

    // Taxes, training, harvest and workshop
    XL_FIELD(int, Taxation)
    XL_FIELD(int, TaxationGold)
    XL_FIELD(int, AttrPointElectTimes)  // below 1 the city is developed
    XL_FIELD(int, Business)
    XL_FIELD(int, HeroFastTrainExploitsExpend)  // price of one fast training
    XL_FIELD(int, HeroFastTrainExp)             // what it brings
    XL_FIELD(long long, GainCropCD)
    XL_FIELD(bool, GainCropLocked)
    XL_FIELD(long long, GoodsProductionCD)
    XL_FIELD(bool, GoodsProductionLocked)
    XL_FIELD(long long, RemainsTaxesCD)
    XL_FIELD(bool, RemainsTaxesLocked)
    XL_FIELD(int, ForceProductionGoodsMoney)
    XL_FIELD(int, ForceProductionTimes)

    // The campaign, his lord and his title
    XL_FIELD(std::string, InstanceChallenge)  // id of the last instance that he has cleared
    XL_FIELD(std::string, LordUid)
    XL_FIELD(std::string, LordName)
    XL_FIELD(int, Exploits)
    XL_FIELD(std::string, TroopChallenge)  // id of the last troop that he has beaten
    XL_FIELD(Array*, TroopActiveHeros)
    XL_FIELD(int, Salary)
    XL_FIELD(std::string, TitleId)
    XL_FIELD(std::string, MaxTitleId)
    XL_FIELD(int, HeroNum)
    XL_FIELD(int, SlaveNum)
    XL_FIELD(int, SilverMineNum)

    // The tower of a hundred battles
    XL_FIELD(int, TowerChallengeLevel)
    XL_FIELD(std::string, TowerChallengeId)
    XL_FIELD(int, TowerMaxLevel)
    XL_FIELD(int, TowerTargetIndex)
    XL_FIELD(long long, TowerCD)
    XL_FIELD(bool, TowerLocked)
    XL_FIELD(int, PurpleCrystalNum)
    XL_FIELD(int, OrangeCrystalNum)

    // Heroes, equipment and gold
    XL_FIELD(float, AttackAddition)      // a fraction
    XL_FIELD(float, DefenseAddition)     // a fraction
    XL_FIELD(int, HeroRealizationTimes)  // trainings of potential
    XL_FIELD(int, ProductionGoodsTimes)
    XL_FIELD(Array*, HeroTrainQueuesLocked)
    XL_FIELD(long long, HeroFastTrainCD)
    XL_FIELD(bool, FastTrainLocked)
    XL_FIELD(int, RebuiltFreeTimes)
    XL_FIELD(bool, RecruitTalkLocked)
    XL_FIELD(long long, RecruitTalkCDTime)
    XL_FIELD(long long, SearchEquipCd)
    XL_FIELD(bool, SearchEquipLocked)
    XL_FIELD(float, EnhancedRate)  // a fraction
    XL_FIELD(bool, EnhancedLocked)
    XL_FIELD(long long, EnhancedCDTime)
    XL_FIELD(int, ForceCoinUseGold)  // price of a forced levy
    XL_FIELD(int, Gold)

    // Crop, levies of soldiers, the people
    XL_FIELD(int, FatCropTimes)
    XL_FIELD(int, CropTradingNum)
    XL_FIELD(int, CropTradingLimit)
    XL_FIELD(int, CollectFreeSoldierNum)  // what one free levy brings
    XL_FIELD(long long, LastCollectFreeSoldierTime)
    XL_FIELD(int, CollectFreeSoldierTimes)
    XL_FIELD(int, CollectFreeSoldierTimesMax)
    XL_FIELD(int, Soldier)
    XL_FIELD(long long, PointElectTime)
    XL_FIELD(int, GainTimes)
    XL_FIELD(int, AttrMaxGainTimes)
    XL_FIELD(long long, LastGainTime)
    XL_FIELD(long long, LastTaxesdTime)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, ExRinking)  // not the exRanking below
    XL_FIELD(int, Exp)
    XL_FIELD(int, Popular)  // the people's support
    XL_FIELD(int, TaxesdTimes)
    XL_FIELD(int, Taxes)
    XL_FIELD(int, Smelt)

    // Queues of the builders, resources and their limits
    XL_FIELD(Array*, BuildingFreeQueues)  // when each is free, ms; so the next two
    XL_FIELD(Array*, BuildingPayedQueues)
    XL_FIELD(Array*, BuildingVipQueues)
    XL_FIELD(Array*, BuildingFreeQueuesLocked)
    XL_FIELD(int, BuildingPayedQueuesNeedGold)
    XL_FIELD(Array*, BuildingPayedQueuesLocked)
    XL_FIELD(Array*, BuildingVipQueuesLocked)
    XL_FIELD(int, BuildingMaxLevel)
    XL_FIELD(long long, LastAwardNationalReward)
    XL_FIELD(int, WaterCon)
    XL_FIELD(int, Power)
    XL_FIELD(int, Polity)
    XL_FIELD(int, ActionPower)
    XL_FIELD(int, Crop)
    XL_FIELD(int, RelieveCropNeed)  // to open the granary
    XL_FIELD(int, AttrMaxCrop)
    XL_FIELD(int, AttrMaxCoin)
    XL_FIELD(int, People)
    XL_FIELD(int, GoldMax)
    XL_FIELD(int, PeopleMax)
    XL_FIELD(int, SoldierMax)
    XL_FIELD(long long, LastAddPeopleTime)
    XL_FIELD(long long, LastAddGoldTime)
    XL_FIELD(Array*, TradeTarget)
    XL_FIELD(long long, TradeFinishTime)
    XL_FIELD(int, TradeGoldPrize)
    XL_FIELD(int, Coupon)
    XL_FIELD(int, MilitaryMedals)
    XL_FIELD(int, Prestige)

    // Ranks, account, notices
    XL_FIELD(int, PvpSearchCondition)
    XL_FIELD(int, IslandProsperity)
    XL_FIELD(int, IslandLevel)
    XL_FIELD(int, Status)
    XL_FIELD(Array*, LastWarHeros)
    XL_FIELD(bool, Gender)
    XL_FIELD(int, TradeTimes)
    XL_FIELD(std::string, CollectionsInfo)
    XL_FIELD(bool, IsDef)
    XL_FIELD(long long, LastAddActionPowerTime)
    XL_FIELD(long long, QuestionTime)
    XL_FIELD(float, LastLoginTime)
    XL_FIELD(long long, DailyPrizeTime)
    XL_FIELD(std::string, Mac)
    XL_FIELD(int, ActiveLevel)
    XL_FIELD(int, ActiveNum)
    XL_FIELD(long long, LastActiveTime)  // ms
    XL_FIELD(int, LoginPrizeTimes)
    XL_FIELD(int, ContinueDays)
    XL_FIELD(long long, RegisterTime)
    XL_FIELD(int, HistoryIslandLevel)
    XL_FIELD(bool, IsHistoryGuidOver)
    XL_FIELD(long long, FightNoticeTime)
    XL_FIELD(int, FightNoticeItem)
    XL_FIELD(int, FightNoticeTimes)
    XL_FIELD(long long, FightSeizeTime)
    XL_FIELD(int, FightSeizeTimes)
    XL_FIELD(int, FightSeizeItem)
    XL_FIELD(int, FightMsgNum)
    XL_FIELD(std::string, XY)
    XL_FIELD(long long, PlatformValidate)
    XL_FIELD(std::string, PlatformUid)
    XL_FIELD(std::string, PlatformSid)
    XL_FIELD(long long, RandomIslandTime)
    XL_FIELD(int, Heartbeat)
    XL_FIELD(bool, ClosedTask)
    XL_FIELD(bool, MailCheck)
    XL_FIELD(bool, MsgCheck)
    XL_FIELD(bool, FinishTask)

    // His legion, country, head icon and the scripts' variables
    XL_FIELD(std::string, AllianceUid)
    XL_FIELD(std::string, CityIdAlliance)
    XL_FIELD(std::string, AllianceName)
    XL_FIELD(int, Sqq)
    XL_FIELD(std::string, ChannelId)
    XL_FIELD(int, LoginDays)
    XL_FIELD(bool, IsOldPlayer)
    XL_FIELD(int, Country)
    XL_FIELD(int, Icon)
    XL_FIELD(int, RmbAmount)
    XL_FIELD(Array*, Kd7vars)  // int for each variable
    XL_FIELD(int, ExRanking)

    // His name, roulettes and treasure boxes
    XL_FIELD(long long, LastUpdateNameTime)
    XL_FIELD(long long, NextUpdateNameTime)
    XL_FIELD(int, RouletteTimes)
    XL_FIELD(int, ShortRouletteTimes)
    XL_FIELD(long long, ShowtRouletteCD)
    XL_FIELD(int, StopNumRoulette)
    XL_FIELD(int, StopNumShortRoulette)
    XL_FIELD(int, BoxBai)    // white
    XL_FIELD(int, BoxLv)     // green
    XL_FIELD(int, BoxLan)    // blue
    XL_FIELD(int, BoxHuang)  // yellow
    XL_FIELD(int, BoxHong)   // red
    XL_FIELD(int, BoxZi)     // purple
    XL_FIELD(int, BoxCheng)  // orange
    XL_FIELD(long long, NewHandNum)
    XL_FIELD(long long, EveryActiveiyNum)

    // Automatic supply of soldiers, first strike
    XL_FIELD(bool, AutoSoldiersSupplement)
    XL_FIELD(bool, IsCoinBuyCrop)
    XL_FIELD(long long, AutoSoldiersSupplementStopTime)
    XL_FIELD(bool, SoldiersCropException)
    XL_FIELD(bool, SoldiersCoinException)
    XL_FIELD(float, FirstStrike)  // with what VIP adds
    XL_FIELD(int, SearchHeroGoldNum)
    XL_FIELD(int, GetGoldPVPTimes)

    // The war of the legions
    XL_FIELD(bool, StatusAllianceWar)
    XL_FIELD(float, HighestFirstStrike)
    XL_FIELD(bool, RequestAllianceWar)
    XL_FIELD(int, AllianceWarFightPrestige)
    XL_FIELD(int, AllianceWarFightCoin)
    XL_FIELD(int, AllianceWarFightPrestigeOld)
    XL_FIELD(int, AllianceWarFightCoinOld)
    XL_FIELD(int, AllianceWarWinPrestige)
    XL_FIELD(int, AllianceWarWinCoin)
    XL_FIELD(int, AllianceWarWinExploits)
    XL_FIELD(int, AllianceWarWinToken)
    XL_FIELD(int, AllianceWarWinGlod)
    XL_FIELD(int, AllianceWarWinAllPrestigeOld)
    XL_FIELD(int, AllianceWarWinAllCoinOld)
    XL_FIELD(int, AllianceWarWinAllExploitsOld)
    XL_FIELD(int, AllianceWarWinAllTokenOld)
    XL_FIELD(int, AllianceWarWinAllGlodOld)
    XL_FIELD(int, AllianceWarWinAllPrestige)
    XL_FIELD(int, AllianceWarWinAllCoin)
    XL_FIELD(int, AllianceWarWinAllExploits)
    XL_FIELD(int, AllianceWarWinAllToken)
    XL_FIELD(int, AllianceWarWinAllGlod)
    XL_FIELD(int, AllianceWarCoinPrize)
    XL_FIELD(int, AllianceWarPrestigePrize)
    XL_FIELD(int, AllianceWarExploitsPrize)
    XL_FIELD(int, AllianceWarTokenPrize)
    XL_FIELD(int, AllianceWarGoldPrize)

    // Recruiting, certification and minors
    XL_FIELD(int, RecruitHeroTimes)
    XL_FIELD(int, RecruitShopTimes)
    XL_FIELD(bool, IsCertificate)  // his real name is certified
    XL_FIELD(bool, IsChild)
    XL_FIELD(std::string, BirthTime)
    XL_FIELD(int, SearchGold)
    XL_FIELD(bool, IsChinese)
    XL_FIELD(int, NonageTimes)
    XL_FIELD(long long, NonagelastTime)
    XL_FIELD(long long, NonageAliveTimes)
    XL_FIELD(long long, NonageLeftTimes)
    XL_FIELD(XCAsObject*, AllForeignKey)
    XL_FIELD(bool, HasZhenTaoToday)

    // Recharged money, groups, the shop and its cards
    XL_FIELD(float, XuanBi)  // bought with real money
    XL_FIELD(std::string, GroupId)
    XL_FIELD(int, GroupMoney)
    XL_FIELD(int, ShopCoinDrawTimes)
    XL_FIELD(int, ShopGoldDrawTimes)
    XL_FIELD(long long, ShopFreeCoinDrawTime)
    XL_FIELD(long long, ShopFreeGoldDrawTime)
    XL_FIELD(int, ShopCoinBuyInlayDayTimes)
    XL_FIELD(bool, IsGroupShow)
    XL_FIELD(long long, HotSpringStopTime)
    XL_FIELD(bool, HasGetHotSpringReward)
    XL_FIELD(std::string, ShopLuckyShopGoods)
    XL_FIELD(std::string, ShopLuckyShopGoodsPro)
    XL_FIELD(long long, ShopLuckyShopChangeTime)
    XL_FIELD(Array*, ShopluckyShopHasBuy)
    XL_FIELD(int, ShopluckyShopChangeTimes)
    XL_FIELD(int, ShortVipType)  // card for a week or a month
    XL_FIELD(long long, ShortVipStopTime)
    XL_FIELD(bool, HasGetShortVipReward)
    XL_FIELD(int, FreeLuckeyDrawTimes)
    XL_FIELD(long long, FreeLuckeyDrawTime)
    XL_FIELD(std::string, RedPointAddress)
    XL_FIELD(std::string, RedPointGoods)
    XL_FIELD(bool, ShopIsFlush)
    XL_FIELD(std::string, ShopLastActivity)
    XL_FIELD(long long, GroupRechargeLimitTime)
    XL_FIELD(int, GroupEmptyNameNum)
    XL_FIELD(int, GroupTimes)
    XL_FIELD(int, GroupRewardLevel)
    XL_FIELD(long long, RechargeOnceStopTime)
    XL_FIELD(int, RechargeOnceMoney)
    XL_FIELD(bool, HasRechargeOnceReward)
    XL_FIELD(bool, ShowRechargeRed)
    XL_FIELD(bool, ShowShopRed)
    XL_FIELD(bool, IsNewVersion)
    XL_FIELD(int, FreeInlayLuckeyTimes)

    // VIP
    XL_FIELD(int, VipLevel)
    XL_FIELD(int, VipShowLevel)
    XL_FIELD(bool, IsNewHandVip)  // this or the next gives him the badge of a beginner's VIP
    XL_FIELD(bool, IsNewHandExtend)
    XL_FIELD(long long, NewHandExtendStartTime)
    XL_FIELD(long long, VipStartTime)
    XL_FIELD(Array*, VipReward)
    XL_FIELD(bool, IsVipAlive)
    XL_FIELD(int, ChargeVipMoney)
    XL_FIELD(int, FirstStrikeVipAdd)  // is part of firstStrike

    // Master and apprentice
    XL_FIELD(std::string, ShiTuId)
    XL_FIELD(int, IsInShiTu)  // 2 leads to the window of the pair
    XL_FIELD(Array*, HeadIcons)
    XL_FIELD(Array*, AchievementForTeacher)
    XL_FIELD(Array*, AchievementForApprentice)
    XL_FIELD(int, InvitedLeftTimes)
    XL_FIELD(bool, IsRecieveInvited)
    XL_FIELD(Array*, SendInvited)
    XL_FIELD(Array*, RecieveApprenticeInvited)
    XL_FIELD(Array*, RecieveTeacherInvited)
    XL_FIELD(bool, IsApprentice)
    XL_FIELD(bool, IsTeacher)
    XL_FIELD(long long, LeaveShiTuTime)
    XL_FIELD(bool, IsShiTuOpen)
    XL_FIELD(bool, IsOldManLight)  // true puts out the glow of the old man on the home map
    XL_FIELD(Array*, ApprenticeUids)
    XL_FIELD(int, Intimacy)
    XL_FIELD(long long, OpenShiTuTime)
    XL_FIELD(bool, IsOtherAlive)  // the partner is online
    XL_FIELD(int, ChuShiPro)      // fame
    XL_FIELD(bool, ShowHelp)
    XL_FIELD(std::string, TeacherName)
    XL_FIELD(int, SecurityMoney)  // the deposit
    XL_FIELD(long long, DadTime)
    XL_FIELD(bool, IsOutLight)
    XL_FIELD(bool, IsTip)

    // Mines, hunting and the farm
    XL_FIELD(int, TodayStolenMineCount)
    XL_FIELD(int, HuntingIntegral)
    XL_FIELD(long long, BeiTouCaiTime)
    XL_FIELD(int, HuntingGameTop)
    XL_FIELD(bool, ReceiveLastWeekHuntingGameReward)
    XL_FIELD(int, TodayShootingGameCount)
    XL_FIELD(bool, LastMonthPlantReward)
    XL_FIELD(int, LastMonthPlantTop)
    XL_FIELD(int, PlantIntegral)
    XL_FIELD(int, HuntingFreeTime)
    XL_FIELD(int, HuntingDoubleFreeTime)  // with one key
    XL_FIELD(int, HuntingTripleFreeTime)
    XL_FIELD(int, PersonalMineAdd)
    XL_FIELD(int, HuntingBossOutTimes)  // 1 brings the boss
    XL_FIELD(int, PlantDeleteOrAddNum)
    XL_FIELD(bool, IsFarmCanGet)

    // Rewards by level, day and legion; first recharge
    XL_FIELD(Array*, LevelReward)
    XL_FIELD(Array*, DayReward)
    XL_FIELD(Array*, AllianceReward)
    XL_FIELD(Array*, FristStrikeReward)
    XL_FIELD(bool, IsChargeToday)
    XL_FIELD(bool, CanGetRewardToday)
    XL_FIELD(std::string, AggregationId)
    XL_FIELD(long long, MeleeFailTime)
    XL_FIELD(Array*, CanRewardToday)
    XL_FIELD(Array*, HasRewardToday)  // bool for each tier of the first recharge
    XL_FIELD(int, ChargeToday)
    XL_FIELD(bool, Svip)

    // Talents, towers' stores, pearls and the rest
    XL_FIELD(int, TalentClearNum)
    XL_FIELD(int, TalentClearLockNum)
    XL_FIELD(long long, NewPlayerRoleStartTime)  // ms
    XL_FIELD(std::string, TalentSearchStopTime)
    XL_FIELD(int, TalentEdict)
    XL_FIELD(int, TalentTaskNum)
    XL_FIELD(std::string, ShopPackageHasBuy)
    XL_FIELD(std::string, BaiZhanEquips)
    XL_FIELD(std::string, BaiZhanInlays)
    XL_FIELD(std::string, BaiZhanTalents)
    XL_FIELD(long long, UpdateCountryLastTime)
    XL_FIELD(int, ShopLuckeyXuanbi)
    XL_FIELD(int, TowerTodayNum)
    XL_FIELD(int, Pearl)
    XL_FIELD(std::string, PearlExchange)
    XL_FIELD(Array*, PearlWay)  // int for each way to earn them this week: 2 hunting, 3 xuanBi spent, 4 gold spent
    XL_FIELD(bool, HideName)
    XL_FIELD(long long, FlushPearTime)
    XL_FIELD(int, LuoyangBattleTimes)
    XL_FIELD(Array*, PvpBadSearch)
    XL_FIELD(int, SearchPVPBadBeatTimes)
    XL_FIELD(int, SearchPVPBadType)

protected:
    void createItemCollection() override;
};
