/*
 * Gathers small helpers around a legion's gathering: two of them only build a request and leave
 * sending to the caller, while the others enter the gathering's scene or spy on a player. The city
 * and the battle are shared through XJTManager.
 */
#include "game/ui/siege/Gathering.h"

#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "xlib/util/XLRead.h"

std::string gatheredCityId() { return asText(XJTManager::sharedManager()->getTogetheredCityID()); }

XAction<XCRAllianceTogether>* createGatheringRequest(const std::string& cityId) {
    auto* action = XActionDefault::create<XCRAllianceTogether>();
    action->request()->setCityId(cityId);
    return action;
}

XActionDefault* createQuitRequest() {
    auto* action = XActionDefault::create<XCRAllianceQuitFight>();
    // The city is read when the request is built, so a later change does not reach it.
    action->request()->setCityId(gatheredCityId());
    return action;
}

void enterGathering(String* cityId, XCAsObject* gathering) {
    XJTManager* legion = XJTManager::sharedManager();
    // Without an id the city stored before is kept, while the gathering is replaced in any case.
    if (cityId) legion->setTogetheredCityID(cityId);
    legion->setJTBattleObj(gathering);
    XWorld::sharedWorld()->replaceScene(XSceneType::JT);
}

void spyOn(const std::string& uid, bool isPayGlod, Node* onMap) {
    auto* action = createSpying(uid);
    action->request()->setIsPayGlod(isPayGlod);
    action->setOnlyOnStage(onMap);
    action->send(onMap, [](XActionDefault* answered) { XWindows::open("XUIKingTopSpyCtrl", answered->getData()); });
}
