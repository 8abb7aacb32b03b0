#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for heroes: what searching, teaching, training and rebuilding cost, and the codes for requests.
class XCGHeroDefinition : public XCAsObject {
    XL_RECORD(XCGHeroDefinition, XCAsObject, definitionPackage)
    // Teaching. A share of 1 is all of the teacher's experience.
    XL_FIELD(bool, IsHeroTeachAddSolderMax)
    XL_FIELD(Array*, HeroTeachSolderMaxAdd)
    XL_FIELD(int, HeroNomalTeachNeedCoin)
    XL_FIELD(int, HeroGoldTeachNeedGold)
    XL_FIELD(float, HeroNomalTeachEXP)
    XL_FIELD(float, HeroGoldTeachEXP)
    XL_FIELD(float, HeroNomalTeachPotential)
    XL_FIELD(float, HeroGoldTeachPotential)

    // Searching. The second of the two searches has the keys that end in "Right"; a bout is a draw.
    XL_FIELD(int, HeroRecruitTimerMax)
    XL_FIELD(int, HeroRecruitPurpleTimerMax)
    XL_FIELD(int, HeroGoldRecruitNeed)
    XL_FIELD(int, HeroGoldRecruitBout)
    XL_FIELD(int, HeroTokenRecruitNeed)
    XL_FIELD(int, HeroTokenRecruitBout)
    XL_FIELD(int, HeroGoldRecruitNeedRight)
    XL_FIELD(int, HeroGoldRecruitBoutRight)
    XL_FIELD(int, HeroTokenRecruitNeedRight)
    XL_FIELD(int, HeroTokenRecruitBoutRight)
    XL_FIELD(int, HeroRecruitAddNum)
    XL_FIELD(int, SearchHeroTimes)
    XL_FIELD(int, SearchYellowHeroTimes)
    XL_FIELD(int, SearchPurpleHeroTimes)

    // Training, transfers and positions
    XL_FIELD(int, TrainTimeSpace)  // seconds between the heartbeats of training heroes
    XL_FIELD(int, Cardinal)
    XL_FIELD(int, HeroTrainSizeAddGoldGrow)
    XL_FIELD(Array*, HeroTransferLevels)          // int, the hero's level for the first and the second transfer
    XL_FIELD(int, HeroFired)                      // code that dismisses a hero
    XL_FIELD(int, HeroEmploied)                   // code that hires one
    XL_FIELD(Array*, FormationAddPositionLevels)  // int, each a formation's level that opens one more position
    XL_FIELD(long long, HeroFastTrainProTime)
    XL_FIELD(long long, HeroFastTrainQueueMax)

    // Realization and advancing
    XL_FIELD(int, RealizationTypeForce)
    XL_FIELD(int, RealizationTypeIntel)
    XL_FIELD(int, RealizationTypeCommand)
    XL_FIELD(int, HeroRealizationFreeTimes)  // a VIP has more
    XL_FIELD(int, HeroAdvancedLevelBasis)
    XL_FIELD(int, HeroAdvancedLevelGrow)
    XL_FIELD(int, HeroAdvancedMaxTimes)

    // Kinds, prices and places of training
    XL_FIELD(int, HeroTrainTypeNomal)
    XL_FIELD(int, HeroTrainTypeStrengthen)
    XL_FIELD(int, HeroTrainTypeHard)
    XL_FIELD(int, HeroTrainTypeHell)
    XL_FIELD(int, HeroTrainNomalGold)
    XL_FIELD(int, HeroTrainStrengthenGold)
    XL_FIELD(int, HeroTrainHardGold)
    XL_FIELD(int, HeroTrainHellGold)
    XL_FIELD(int, HeroTrainHour1)
    XL_FIELD(int, HeroTrainHour4)
    XL_FIELD(int, HeroTrainHour8)
    XL_FIELD(int, HeroTrainHour24)
    XL_FIELD(int, HeroTrainFreeQueues)
    XL_FIELD(int, HeroTrainPaiedQueues)
    XL_FIELD(long long, HeroTrainOneQueuesTime)

    XL_FIELD(long long, HeroRecruitTime)
    XL_FIELD(long long, HeroRecruitOnceAdd)

    // Rebuilding the army
    XL_FIELD(int, HeroRebuiltFreeTime)
    XL_FIELD(bool, HeroRebuiltHuoBi)  // paid in tokens, else in gold
    XL_FIELD(int, HeroRebuiltNeedGold)
    XL_FIELD(int, HeroRebuiltNeedToken)

    // Ways to get a hero
    XL_FIELD(float, HeroRecruitRate)
    XL_FIELD(float, HeroGlodRecruitRate)
    XL_FIELD(float, HeroPurpleRecruitRate)
    XL_FIELD(int, ActiveTypeInit)
    XL_FIELD(int, ActiveTypePrestige)
    XL_FIELD(int, ActiveTypeDungeon)
    XL_FIELD(int, ActiveTypeDungeonSearch)
    XL_FIELD(int, ActiveTypeTalk)  // searching at a banquet
    XL_FIELD(int, ActiveTypeWalk)  // searching on a journey

    // What else the game offers
    XL_FIELD(int, HeroTrainCoinHour1)
    XL_FIELD(int, HeroTrainCoinHour4)
    XL_FIELD(int, HeroTrainCoinHour8)
    XL_FIELD(int, HeroTrainGoldHour24)
    XL_FIELD(bool, IsCheckHeroTrainSize)
    XL_FIELD(bool, IsOpenHeroSearch)
    XL_FIELD(bool, IsOpenBuyHero)  // the bag shows the way to buying heroes
    XL_FIELD(std::string, SearchHeroDaYan)
    XL_FIELD(std::string, SearchHeroYunYou)
    XL_FIELD(Array*, HeroProject)  // texts "picture&unused&label&label…": formation, hunt, farm and mine in the hero picker
};
