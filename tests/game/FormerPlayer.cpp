/*
 * Collects weak pointers to what a player has on the client, and later tells the classes of those
 * objects that still live. Watching has to happen while he is logged in and may be repeated as
 * screens open, because each call adds to the same list. The check for left-overs does not use
 * that list: it compares values in shared managers with those of a fresh start.
 */
#include "tests/game/FormerPlayer.h"

#include "game/model/prize/XNewHandUtil.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/mine/XMineManager.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"

void FormerPlayer::watchTree(Node* node) {
    watch(node);
    for (Node* child : node->getChildren()) watchTree(child);
}

void FormerPlayer::watch() {
    watchTree(Stage::get().getScene());
    for (XLUIViewController* each : screen::windows()) watch(each);
    for (XLController* each : screen::figures()) watch(each);
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // Without a login there is no profile, and the stage, windows and figures are all there is to
    // remember.
    if (!profile) return;
    watch(const_cast<XCUserProfile*>(profile));
#define WATCH(name, Record) \
    for (Ref * record : *profile->get##name()->getSource()) watch(record);
    XC_PLAYER_COLLECTIONS(WATCH)
#undef WATCH
}

std::set<std::string> FormerPlayer::survivors() const {
    std::set<std::string> names;
    for (const WeakPtr<Ref>& each : _watched) {
        // A pointer whose object is gone reads as null and is skipped. Objects watched twice, or
        // several of one class, give one name in the set.
        if (const Ref* object = each) names.insert(typeid(*object).name());
    }
    return names;
}

std::vector<std::string> FormerPlayer::leftOvers() {
    const XJTManager* legion = XJTManager::sharedManager();
    const XJTManager_War* war = XJTManager_War::sharedManager();
    const XBattleEnterManager* fight = XBattleEnterManager::sharedBattleManager();
    // Each flag is true where the value differs from its start, so an empty result means that all
    // nine are as new.
    const std::pair<const char*, bool> kept[] = {
        {"office in the legion", legion->getIsSecondLeader()},
        {"gathering", legion->getJTBattleObj() || legion->getTogetheredCityID()},
        {"war", war->getJTBattleObjWar()},
        {"announcement of the war", war->getStatusNum() != 0},
        {"fight", fight->getDict() || !fight->getUid().empty()},
        {"mines", XMineManager::sharedManager()->getMineDataArr() || XMineManager::sharedManager()->getZoneID() != 0},
        {"roulette", !BoxAndRouletteManager::sharedBoxAndRouletteManager()->getStringData().empty()},
        {"tab of the bag", PackageTab::getPackageType() != PackageTab::Bag},
        {"step of the gift", XNewHandUtil::sharedXNewHandUtil()->getNewHandNum() != XNewHandUtil::Nothing},
    };
    std::vector<std::string> names;
    for (const auto& [name, isKept] : kept) {
        if (isKept) names.emplace_back(name);
    }
    return names;
}
