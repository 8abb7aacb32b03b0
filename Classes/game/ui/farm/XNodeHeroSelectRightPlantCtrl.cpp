#include "game/ui/farm/XNodeHeroSelectRightPlantCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "game/world/XWorld.h"

XL_REGISTER(XNodeHeroSelectRightPlantCtrl)

static XActionDefault* createSelection(const std::string& heroUid) {
    auto* action = XActionDefault::create<XCRHeroSelect>();
    action->request()->setType(HeroProject::Farming);
    action->request()->setHeroId(heroUid);
    action->request()->setHeroUpOrDown(0);
    return action;
}

bool XNodeHeroSelectRightPlantCtrl::init() {
    if (!XHeroSelectSidePanel::init()) return false;
    XTalentManager::sharedManager()->setHeroSelectRightPlantCtrl(this);
    reload();
    return true;
}

void XNodeHeroSelectRightPlantCtrl::reload() {
    XActionDefault* action = createSelection("");
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroSelectRightPlantCtrl::handleEnd);
}

void XNodeHeroSelectRightPlantCtrl::handleEnd(XActionDefault* answer) {
    XHeroSelectSidePanel::showWorker(answer->getData()->getPropertyStdStr("武将id"));
}

void XNodeHeroSelectRightPlantCtrl::refreshUI(const std::string& heroUid) { createSelection(heroUid)->send(); }

void XNodeHeroSelectRightPlantCtrl::showWorker(const std::string& heroUid) {
    XHeroSelectSidePanel::showWorker(heroUid);
    XNodePlant_Left* left = XUILogicManager::sharedManger()->getXNodePlant_Left();
    if (left && FarmToolbar::current()) left->showOwnHero(heroUid);
}

// The farmer may have been called back for one who could not come after all.
void XNodeHeroSelectRightPlantCtrl::profileChanged() {
    const XPHero* farmer = firstHeroWithStatus(HeroStatus::farming);
    const std::string uid = farmer ? farmer->getPHero()->getUid() : "";
    if (uid != getHeroUid()) showWorker(uid);
}

void XNodeHeroSelectRightPlantCtrl::enterFarmClicked(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::Plant); }

void XNodeHeroSelectRightPlantCtrl::buttonHeadClicked(Ref*) {
    if (getHeroUid().empty()) reload();  // the server may have refused to tell
    else HeroPicker::showHeroIfOpen(getHeroUid());
}
