/*
 * Holds the rules shared by the farm's plots, bars and windows: when a hero is needed, what a tap
 * on a plot does, and how a sowing request is filled. The mode is a single string in the settings,
 * so setting a new one replaces the last. createSowingRequest takes the hero from the left bar
 * registered with XUILogicManager.
 */
#include "game/ui/farm/Farm.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

const XCGUserProfileDefinition& farmSettings() { return *XGlobalDefinition::sharedInstance()->getUserProfileDefinition(); }

// False without a profile. The level in the settings is already included: if it is 20, level 19
// sows alone and level 20 needs a hero.
bool isFarmHeroNeeded() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile && profile->getLevel() >= farmSettings().getPlantSearchLevelUp();
}

XCISeed* seedOf(const std::string& id) { return as<XCISeed>(XCItemSpecManager::sharedManager()->getItemForID(id)); }

std::string farmMode() { return Settings::get().getText(XGameConfig::UD_KEY_GAMEISEEDID); }

void setFarmMode(const std::string& mode) { Settings::get().setText(XGameConfig::UD_KEY_GAMEISEEDID, mode); }

XActionDefault* createSowingRequest(const std::string& seedId, int plantId) {
    const XNodePlant_Left* left = XUILogicManager::sharedManger()->getXNodePlant_Left();
    // A farm without the left bar counts as one without a hero.
    const std::string heroUid = left ? left->getFarmHeroUid() : "";
    if (isFarmHeroNeeded() && heroUid.empty()) {
        XLPostMessage("请选择开垦英雄～");
        return nullptr;
    }
    auto* action = XActionDefault::create<XCRPlantStartSow>();
    action->request()->setSeedId(seedId);
    action->request()->setPlantId(plantId);
    if (isFarmHeroNeeded()) action->request()->setHeroId(heroUid);
    return action;
}

FarmToolbar* FarmToolbar::current() { return dynamic_cast<FarmToolbar*>(XLRefrence::sharedRefrence()->getCurToolbar()); }
