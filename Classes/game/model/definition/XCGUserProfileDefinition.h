#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Settings for the account, for rankings and elections, and for mines, hunting, farm, cities, port and pearls.
class XCGUserProfileDefinition : public XCAsObject {
    XL_RECORD(XCGUserProfileDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, CanNotGame)
    XL_FIELD(int, InitUserCrop)
    XL_FIELD(int, InitUserCoin)
    XL_FIELD(int, InitUserSoldier)
    XL_FIELD(int, InitUserToken)
    XL_FIELD(int, InitNewUserGold)
    XL_FIELD(int, InitNewUserExploits)
    XL_FIELD(int, InitNewUserDoubleXuanbiOrGoldDay)  // days that recharges of new players count double
    XL_FIELD(bool, InitNewUserDoubleXuanbiOpen)
    XL_FIELD(bool, InitNewUserDoubleGoladOpen)
    XL_FIELD(std::string, InitNewUserDoubleString)  // has a place for the time that is left
    XL_FIELD(int, InitOldUserGold)
    XL_FIELD(int, LevelUserSend)
    XL_FIELD(int, LevelUserSendEmail)
    XL_FIELD(int, HeroRealizationGold)
    XL_FIELD(std::string, LastUpdatName)
    XL_FIELD(std::string, Filtration)
    XL_FIELD(std::string, GroupReward)
    XL_FIELD(int, FatCropMaxTimes)
    XL_FIELD(int, RoleNameMax)
    XL_FIELD(int, RoleNameMin)
    XL_FIELD(int, TitleRelatedattrAttackAddition)
    XL_FIELD(int, TitleRelatedattrDefenseAddition)
    XL_FIELD(int, TitleRelatedattrHeroNum)
    XL_FIELD(int, TitleRelatedattrSlaveNum)
    XL_FIELD(int, TitleRelatedattrMineNum)
    XL_FIELD(int, MaxLimit)
    XL_FIELD(int, ClientLimitMax)
    XL_FIELD(std::string, TopRoderDesc)
    XL_FIELD(std::string, Top_Key_Tower)
    XL_FIELD(std::string, Top_Key_Level)
    XL_FIELD(std::string, Top_Key_Prestige)
    XL_FIELD(std::string, Top_Key_Fight)
    XL_FIELD(std::string, Top_Key_First)
    XL_FIELD(std::string, Top_Key_Hunting)
    XL_FIELD(std::string, Top_Key_plant)
    XL_FIELD(int, TokenPrice)          // gold
    XL_FIELD(int, TokenMax)            // newTokenMax instead, where searches are paid in tokens
    XL_FIELD(long long, TokenSpacing)  // milliseconds until the next token
    XL_FIELD(long long, EquipStrengthProSpacing)
    XL_FIELD(int, LevelTop)  // rankings go by these codes
    XL_FIELD(int, PrestigeTop)
    XL_FIELD(int, FightingTop)
    XL_FIELD(int, TowerTop)
    XL_FIELD(int, FirstTop)
    XL_FIELD(int, PlantTop)
    XL_FIELD(int, HuntingTop)
    XL_FIELD(int, PointElectBusiness)  // what a civil election develops, by code
    XL_FIELD(int, PointElectTaxes)
    XL_FIELD(int, PointElectSmelt)
    XL_FIELD(int, PointElectWatercon)
    XL_FIELD(Array*, UserAllTimeQueues)
    XL_FIELD(Array*, ListFightingStatus)  // for each state its name, its colour as RRGGBB and its English name
    XL_FIELD(Array*, ProtectedTimes)
    XL_FIELD(Array*, FightStatusKeyPoints)
    XL_FIELD(Array*, FightStatusPoints)
    XL_FIELD(int, PopularMax)
    XL_FIELD(int, PvpRecordMax)
    XL_FIELD(int, LuoYangRecordMax)
    XL_FIELD(bool, IsSearchGoldOrToken)       // heroes are searched with tokens instead of gold
    XL_FIELD(bool, IsSearchGoldOrTokenRight)  // likewise, for the search on the right
    XL_FIELD(bool, IsOpenTokenSearch)         // equipment is searched with tokens
    XL_FIELD(int, NewTokenMax)
    XL_FIELD(bool, IsCertificateService)
    XL_FIELD(bool, IsOpenCertificate)
    XL_FIELD(bool, IsAdolescent)
    XL_FIELD(int, FightStatusMinTimes)
    XL_FIELD(Array*, FightStatusProtect)
    XL_FIELD(bool, Oenallforkey)
    XL_FIELD(bool, OpenCollectionLimit)
    XL_FIELD(std::string, Agreement)
    XL_FIELD(std::string, AgreementUrl)
    XL_FIELD(bool, YincangTop)
    XL_FIELD(int, TouCaiTime)
    XL_FIELD(int, ShootingGameCount)
    XL_FIELD(int, StolenMineCount)
    XL_FIELD(std::string, OpenRainBowMine)
    XL_FIELD(std::string, CloseRainBowMine)
    XL_FIELD(std::string, PersonalMineTimeAndReward)         // "hours:silver,…|…", the second above personalMineSearchLevelUp
    XL_FIELD(std::string, RainbowPersonalMineTimeAndReward)  // "…:gain:gain,…", for the same hours
    XL_FIELD(int, InlaybowPersonalMineTime)                  // hours
    XL_FIELD(int, RainbowPersonalMineStolenGold)
    XL_FIELD(int, RainbowPersonalMineStolenToken)
    XL_FIELD(bool, HuntingGameSwitch)
    XL_FIELD(int, HuntingBowNum)
    XL_FIELD(int, HuntingAnimalMaxNum)
    XL_FIELD(bool, PersonalMineSwitch)
    XL_FIELD(int, NomalHuntingGold)  // prices of one game
    XL_FIELD(int, NomalHuntingToken)
    XL_FIELD(int, NomalHuntingCoin)
    XL_FIELD(int, DoubleHuntingGold)
    XL_FIELD(int, TripleHuntingGold)
    XL_FIELD(int, HuntingFreeTimes)
    XL_FIELD(std::string, HuntingReward)  // "…:tokens:gold,…" for the ranks 1, 2, 3, 4–10 and 11–15
    XL_FIELD(bool, IsOpenPlant)
    XL_FIELD(int, PlantCount)
    XL_FIELD(std::string, PlantTopReward)  // in the same form
    XL_FIELD(bool, IsOpenMiniGameTop)
    XL_FIELD(std::string, HuntingAnimals)  // "name:life:animation:crop:experience:tokens:score:exploits,…"
    XL_FIELD(int, AnimalSpeed)
    XL_FIELD(std::string, PlantSearchRange)
    XL_FIELD(std::string, PersonalMineSearchRange)
    XL_FIELD(int, PlantSearchLevelUp)
    XL_FIELD(int, PersonalMineSearchLevelUp)
    XL_FIELD(std::string, HuntingPercent)  // "90@60@30": above which draws a tiger, a pig or a deer comes
    XL_FIELD(std::string, DropInlay)       // ids of items, "a&b"
    XL_FIELD(int, PlantMaxNum)
    XL_FIELD(std::string, LevelUpNeedGold)  // "100&200": by level of the land
    XL_FIELD(std::string, LevelAddBei)
    XL_FIELD(std::string, PlantSendEveryDay)
    XL_FIELD(std::string, PlantWaterToField)
    XL_FIELD(int, SeedMaxNum)
    XL_FIELD(int, WaterAddNum)
    XL_FIELD(int, PersonalMineOpenLevel)
    XL_FIELD(int, HuntingOpenLevel)
    XL_FIELD(bool, NewHandRushGradeReward)
    XL_FIELD(std::string, OpenTime)
    XL_FIELD(int, AttributeMax)
    XL_FIELD(bool, CitylimitTimesOpen)
    XL_FIELD(std::string, CityRewards)
    XL_FIELD(std::string, SpecialCityRewards)
    XL_FIELD(float, CityRandomTX)
    XL_FIELD(int, CityRandmCity)
    XL_FIELD(int, SpecialCityTimes)
    XL_FIELD(int, CityZhengShouTimes)
    XL_FIELD(std::string, CityZhengShouTimess)  // not the number above
    XL_FIELD(bool, PortSwitch)
    XL_FIELD(int, PortOpenLevel)
    XL_FIELD(bool, Openupdatecounryinfo)
    XL_FIELD(bool, OpenserchPvp)
    XL_FIELD(std::string, OpenserchPvpid)
    XL_FIELD(int, PearlSearch)
    XL_FIELD(int, PearlPeople)
    XL_FIELD(int, PearlWorkshop)
    XL_FIELD(int, PearlTroop)
    XL_FIELD(int, PearlShopBuy)  // spent for one pearl; the limits are pearls in a week
    XL_FIELD(int, PearlShopBuyLimit)
    XL_FIELD(int, PearlGold)
    XL_FIELD(int, PearlGoldLimit)
    XL_FIELD(int, PearlPersonalMineLimit)
    XL_FIELD(int, PearlPlantLimit)
    XL_FIELD(int, PearlHuntLimit)
};
