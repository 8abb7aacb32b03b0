/*
 * Decides which seeds are on sale, what still locks them and which texts the player reads about
 * them. SeedRights::ofPlayer takes a snapshot of the player's farm level, card and unlocked seeds,
 * and the lock functions work from that snapshot and the seed alone. Take a new snapshot after any
 * of these change.
 */
#include "game/ui/farm/seeds/SeedRules.h"

#include "game/model/building/BuildingRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "service/profile/XCItemsCollection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

// Compared with a seed's getOpenType. Other values, and NotSold too, count as an unknown kind in
// showsPadlock.
enum OpenType { ByFarmLevel = 0, ByCard = 1, NotSold = 3 };

SeedRights SeedRights::ofPlayer() {
    SeedRights rights;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // The defaults stand for a player without a profile: level 1, no card, and no record of
    // unlocked seeds, which locks nothing.
    if (!profile) return rights;
    const std::string farmId = XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingItemIdNongchang();
    for (const XCPBuilding* building : objectsOf<XCPBuilding>(profile->getPBuildings()->getSource())) {
        if (building->getItemId() == farmId) rights.farmLevel = building->getLevel();
    }
    rights.hasCard = profile->getShortVipType() >= 1;
    // An empty string from the record means that nothing is unlocked yet, which differs from
    // having no record.
    if (const auto* farm = objectAt<XCPPlant>(profile->getPPlants()->getSource(), 0)) rights.unlocked = farm->getUnLockSeeds();
    return rights;
}

bool isOnSale(const XCISeed& seed) { return seed.getOpenType() != NotSold && seed.getPrice() != 0; }

static bool needsHigherFarm(const XCISeed& seed, const SeedRights& rights) {
    return seed.getOpenType() == ByFarmLevel && rights.farmLevel < seed.getLevel();
}

SeedLock seedLock(const XCISeed& seed, const SeedRights& rights) {
    // The & on both sides keeps an id from matching inside a longer one: "12" is not found in
    // "112&13", since "&112&13&" has no "&12&".
    if (!rights.unlocked || ("&" + *rights.unlocked + "&").find("&" + seed.getId() + "&") != std::string::npos)
        return SeedLock::None;
    // The farm's level comes before the gold. A seed of level 5 that costs 10 gold reports
    // FarmLevel on a farm of level 3, and Gold from level 5 on.
    if (needsHigherFarm(seed, rights)) return SeedLock::FarmLevel;
    if (seed.getOpenType() == ByCard && !rights.hasCard) return SeedLock::Card;
    if (seed.getOpenType() == ByFarmLevel && seed.getLockGold() >= 1) return SeedLock::Gold;
    return SeedLock::None;
}

bool showsPadlock(const XCISeed& seed, const SeedRights& rights) {
    const bool isOfUnknownKind = seed.getOpenType() != ByFarmLevel && seed.getOpenType() != ByCard;
    // True for an empty record, but false when there is no record at all.
    return seedLock(seed, rights) != SeedLock::None || (isOfUnknownKind && rights.unlocked == "");
}

std::string unlockNote(const XCISeed& seed, const SeedRights& rights) {
    const std::string name = seed.getCnname();
    const int gold = seed.getLockGold(), level = seed.getLevel();
    // This note goes away once the seed is unlocked. Those below ignore the list of unlocked
    // seeds, and the card's note appears even for a player who has the card.
    if (seedLock(seed, rights) == SeedLock::Gold)
        return XLLocal::localized_f("(需要花费%d元宝对'%s'解锁，才可以购买)", gold, name.c_str());
    if (needsHigherFarm(seed, rights) && gold >= 1)
        return XLLocal::localized_f("(农场等级达到%d,并花费%d元宝，即可以解锁'%s')", level, gold, name.c_str());
    if (needsHigherFarm(seed, rights)) return XLLocal::localized_f("(农场等级达到%d,即可以解锁'%s')", level, name.c_str());
    return seed.getOpenType() == ByCard ? XLLocal::localized_f("(购买月卡或周卡,即可以解锁'%s')", name.c_str()) : "";
}

static std::string worthOfPlant(const XCISeed& seed) {
    const std::string points = farmSettings().getIsOpenMiniGameTop() ? "，" + std::to_string(seed.getIntegral()) + "积分" : "";
    return std::to_string(seed.getCrop()) + "粮草" + points + "。";
}

std::string seedDescription(const XCISeed& seed) {
    return "成熟后可获得" + std::to_string(seed.getMaturingCount()) + "株成熟" + seed.getMaturingCNName() + "，每株可兑换" +
           worthOfPlant(seed);
}

std::string fruitDescription(const XCISeed& seed) { return "每株可兑换：" + worthOfPlant(seed); }
