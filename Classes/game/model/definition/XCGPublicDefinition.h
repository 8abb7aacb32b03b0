/*
 * Holds switches, opening levels, prices, activity periods and texts as plain fields without
 * logic. The values are filled by key, so a field's name is part of the data format: renaming one
 * here alone leaves it unfilled. Several features are spread over a group of fields, such as a
 * switch with its begin, its end and its text, and the reader has to combine them.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// General switches. "type_…" is the level of the government office that opens a feature.
class XCGPublicDefinition : public XCAsObject {
    // A Type_ level of 5 keeps its feature closed at office level 4 and opens it at 5; 0 closes it
    // to nobody. With TimeProGold at 60, a cool-down of 120 seconds costs 2 gold; the field is 0
    // until a value arrives, so check it before dividing by it. NewHandAddress is split at "|"
    // first and then at "@": "a@1@x|b@0@y" gives two channels with three parts each. The texts
    // marked as Base64 have to be decoded before they are shown.
    XL_RECORD(XCGPublicDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, IOSPaiedURL)
    XL_FIELD(std::string, OvxPaiedURL)
    XL_FIELD(std::string, GooglePlayURL)
    XL_FIELD(Array*, OldPlayerTime)
    XL_FIELD(bool, IsOpenUserLock)
    XL_FIELD(std::string, TvreportURL)
    XL_FIELD(std::string, RechargeEmail)
    XL_FIELD(bool, IsLoginRemoveLock)
    XL_FIELD(bool, IsOpenHeroGoldSearch)
    XL_FIELD(bool, IsOpenUserLockLog)
    XL_FIELD(bool, IsOpenAllianceLock)
    XL_FIELD(int, TimeProGold)  // seconds of a cool-down that one gold pays
    XL_FIELD(int, Kd7VarsLevelIndex)
    XL_FIELD(int, Kd7VarsTroopIndex)
    XL_FIELD(bool, IsGZIP)
    XL_FIELD(long long, ActionCacheTime)
    XL_FIELD(int, Type_trade_crop)
    XL_FIELD(int, Type_world)
    XL_FIELD(int, Type_package_search)
    XL_FIELD(int, Type_workshop_exchanget)
    XL_FIELD(int, Type_house_observe)
    XL_FIELD(int, Type_workShow_product)
    XL_FIELD(int, Type_remains_slave)
    XL_FIELD(int, Type_top)
    XL_FIELD(int, Type_button_hero_search)
    XL_FIELD(int, Type_equip_refining)
    XL_FIELD(int, Type_gem_composite)
    XL_FIELD(int, Type_equip_inlay)
    XL_FIELD(int, Type_luoyang)
    XL_FIELD(int, Type_alliance)
    XL_FIELD(int, Type_yinkuang)
    XL_FIELD(int, Type_heroteach)
    XL_FIELD(std::string, CityRandom)
    XL_FIELD(bool, OpenEveryDayActivity)
    XL_FIELD(std::string, Describe_everyDayActivity)  // Base64
    XL_FIELD(int, NumEveryDayActivity)                // the entry hides once the player has seen it this often
    XL_FIELD(bool, OpenNewHand)
    XL_FIELD(std::string, NewHandReward)
    XL_FIELD(std::string, Describe_everyNewHand)  // Base64
    XL_FIELD(std::string, NewHandAddress)         // "channel@switch@address|…"
    XL_FIELD(int, NumNewHand)                     // likewise
    XL_FIELD(bool, OpenLogCityInfo)
    XL_FIELD(bool, OpenCityClearLock)
    XL_FIELD(std::string, BeginAppStoreActivityTime)
    XL_FIELD(std::string, EndAppStoreActivityTime)
    XL_FIELD(bool, OpenAppstoreActivity)
    XL_FIELD(std::string, AppstoreActivityString)
    XL_FIELD(std::string, BeginGoogleActivityTime)
    XL_FIELD(std::string, EndGoogleActivityTime)
    XL_FIELD(bool, OpenGoolgeplayActivity)
    XL_FIELD(std::string, GooglePlayActivityString)
    XL_FIELD(bool, OpenBeginServerPVPMap)
    XL_FIELD(bool, OpenHeroRecruit)
    XL_FIELD(int, HeroRecruitNum)
    XL_FIELD(bool, OpenCode)
    XL_FIELD(bool, IsOpenGroupLock)
    XL_FIELD(bool, ChargeXuanbi)
    XL_FIELD(std::string, RechargeAddDescript)  // in the recharge window
    XL_FIELD(bool, IsOpenShiTuLock)
    XL_FIELD(int, LevelRewardLimit)
    XL_FIELD(int, AllianceLevelRewardLimit)
    XL_FIELD(int, FristStrikeRewarddLimit)
    XL_FIELD(bool, PrintTomcatMemAndThread)
    XL_FIELD(bool, ChinaLang)
    XL_FIELD(std::string, BeginDoubleXuanbiTime)
    XL_FIELD(std::string, EndDoubleXuanbiTime)
    XL_FIELD(bool, OpenDoubleXuanbi)
    XL_FIELD(bool, OpenCreateCityTables)
};
