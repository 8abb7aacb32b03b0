/*
 * Runs the player's own farm and that of another player on a common base. XSceneFarm describes the
 * plots, turns rows of an answer into XCPlant records and sends changes of state; the two scenes
 * choose the plot controller, the request that loads the farm and what to show of its answer. Both
 * make themselves known to XUILogicManager in init(), before the plots are set up.
 */
#include "game/scene/farm/FarmScenes.h"

#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/TheftLines.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XNodePlant_Left.h"

XL_REGISTER(XSceneFarm)
XL_REGISTER(Scene_Plant)
XL_REGISTER(Scene_PlantStolen)

bool XSceneFarm::initWithPlots(const char* controllerClass) {
    return initWithKind({.level = 71,
                         .view = {900, 600},
                         .plots = {0x20000000, controllerClass},
                         .countKey = "PlantCount",
                         .listKey = "Plants",
                         .idKey = "plantId",
                         .chatType = ChatType::Farm});
}

// The owner's uid goes with the plant's id, because the farm shown may be another player's.
void XSceneFarm::refreshPlant(int plantId, int toState) {
    auto* action = XActionDefault::create<XCRPlantStateUp>();
    action->request()->setUid(getOwnerUid());
    action->request()->setPlantId(plantId);
    action->request()->setToState(toState);
    sendByClock(action, &XSceneFarm::serviceFinished);
}

XCAsObject* XSceneFarm::createRecord() const { return XCPlant::create(); }

// The cast is not tested: the record must come from createRecord(), which makes an XCPlant.
void XSceneFarm::fillRecord(XCAsObject* record, const XCAsObject& row) const {
    auto* plot = as<XCPlant>(record);
    plot->setStolenCount(row.getPropertyInt("stolenCount"));
    plot->setCropId(row.getPropertyStdStr("cropId"));
    plot->setStatus(row.getPropertyInt("status"));
    plot->setPlantId(row.getPropertyInt("plantId"));
    plot->setPlantTime(row.getPropertyInt("plantTime"));
    // The three points in time are read as 64 bits, since an int ends at 2147483647.
    plot->setEndTime(row.getPropertyLongLong("endTime"));
    plot->setStartTime(row.getPropertyLongLong("startTime"));
    plot->setProtectedTime(row.getPropertyLongLong("protectedTime"));
    plot->setPlantStolenRecords(row.getPropertyStdStr("plantStolenRecords"));
    plot->setPlantLevel(row.getPropertyInt("plantLevel"));
    plot->setIsOpen(row.getPropertyBool("isOpen"));
    plot->setIsOpenBefore(row.getPropertyBool("isOpenBefore"));
}

// The last argument is true when there is no victim's badge.
std::string XSceneFarm::getTheftLine(const XCAsObject& theft) const { return farmTheftLine(theft, !getVictimBadge()); }

// ---------------------------------------------------------------- the player's own

bool Scene_Plant::init() {
    XUILogicManager::sharedManger()->setScene_Plant(this);
    return initWithPlots("XControllerPlantSelector");
}

void Scene_Plant::ready() {
    setFarmMode("");
    XSceneFarm::ready();
}

XActionDefault* Scene_Plant::createLoadRequest() { return XActionDefault::create<XCRPlantInit>(); }

// Sends the same request as an ordinary load, but with a waiting sign over this scene.
void Scene_Plant::checkPlantDelete() {
    XActionDefault* action = createLoadRequest();
    action->startWaiting(this);
    action->setPostWaitingMessage(true);
    load(action);
}

void Scene_Plant::hidePlotsFrom(int count) {
    for (const auto& plot : getPlots()) {
        // Both ends are included: with count 4 and a plant count of 9, plots 4 to 9 are hidden,
        // while 3 and 10 stay as they are. Nothing is made visible again here.
        if (plot->getindex() >= count && plot->getindex() <= farmSettings().getPlantCount()) plot->getNode()->setVisible(false);
    }
}

void Scene_Plant::showAnswer(const XCAsObject& data) {
    XNodePlant_Left* left = XUILogicManager::sharedManger()->getXNodePlant_Left();
    const std::string heroUid = data.getPropertyStdStr("hero");
    left->setHeroChoosable(isFarmHeroNeeded());
    // Where a hero is needed, a uid in the answer is shown. Without one the display is cleared
    // only if no hero has the status farming; otherwise it stays as it is.
    if (!isFarmHeroNeeded()) left->showFarmer();
    else if (!heroUid.empty() || !firstHeroWithStatus(HeroStatus::farming)) left->showOwnHero(heroUid);  // the former one goes
}

// ---------------------------------------------------------------- another player's

bool Scene_PlantStolen::init() {
    XUILogicManager::sharedManger()->setScene_PlantStolen(this);
    return initWithPlots("XControllerPlantSelector_Stolen");
}

const XNodeOwnerBadge* Scene_PlantStolen::getVictimBadge() const {
    return XUILogicManager::sharedManger()->getXNodePlant_userNode();
}

void Scene_PlantStolen::reload() {
    // A reload during a running request is dropped, not queued.
    if (!isRequestInFlight()) XSceneFarm::reload();
}

XActionDefault* Scene_PlantStolen::createLoadRequest() {
    auto* action = XActionDefault::create<XCRPlantIninStolen>();
    action->request()->setUid(getOwnerUid());
    return action;
}

void Scene_PlantStolen::showAnswer(const XCAsObject& data) {
    // Here the answer names the hero by the id of its kind, not by a uid as for the player's own
    // farm. Without an id the panel is left alone.
    const std::string specId = data.getPropertyStdStr("iHeroId");
    if (!specId.empty()) XUILogicManager::sharedManger()->getXNodePlant_Left()->showOwnersHero(specId);
}
