/*
 * Shows in the hero picker who farms, and sends a new choice to the server. init sends a selection
 * with an empty uid, and handleEnd shows the hero named in the answer; refreshUI sends the same
 * request with the chosen uid. showWorker draws him here and passes him on to the left bar.
 */
#include "game/ui/farm/XNodeHeroSelectRightPlantCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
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
    XActionDefault* action = createSelection("");
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroSelectRightPlantCtrl::handleEnd);
    return true;
}

void XNodeHeroSelectRightPlantCtrl::handleEnd(XActionDefault* answer) {
    XHeroSelectSidePanel::showWorker(answer->getData()->getPropertyStdStr("武将id"));
}

// No handler is given, so this answer does not come to handleEnd; the drawing is left to
// showWorker.
void XNodeHeroSelectRightPlantCtrl::refreshUI(const std::string& heroUid) { createSelection(heroUid)->send(); }

void XNodeHeroSelectRightPlantCtrl::showWorker(const std::string& heroUid) {
    XHeroSelectSidePanel::showWorker(heroUid);
    XNodePlant_Left* left = XUILogicManager::sharedManger()->getXNodePlant_Left();
    // The left bar can also show another owner's hero. FarmToolbar::current() is null there, which
    // keeps the player's own hero out of it.
    if (left && FarmToolbar::current()) left->showOwnHero(heroUid);
}

void XNodeHeroSelectRightPlantCtrl::enterFarmClicked(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::Plant); }

void XNodeHeroSelectRightPlantCtrl::buttonHeadClicked(Ref*) { HeroPicker::showHeroIfOpen(getHeroUid()); }
