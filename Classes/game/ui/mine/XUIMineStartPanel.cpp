/*
 * Prepares and starts work in an idle private mine. The hero's uid is kept in the scene's mine
 * record, not in the window, so it is still there when the window closes for the picker and
 * another one opens. Starting reads the hero back from that record, lets the heir add its own
 * fields, and reloads the mine scene with the answer.
 */
#include "game/ui/mine/XUIMineStartPanel.h"

#include "game/request/XActionDefault.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/plots/PlotScene.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/mine/XNodeHeroSelectRightPersonalMineCtrl.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIMineStartPanel)

bool XUIMineStartPanel::init(int mineId) {
    const PlotScene* scene = PlotScene::current();
    _mineId = mineId;
    // Set before the common init, since viewDidLoad relies on the record. Without a scene, or with
    // a record of another kind, it is null and the window is refused.
    _mine = scene ? as<XCPersonalMine>(scene->getRecord(mineId)) : nullptr;
    if (!_mine || !init()) return false;
    setTitle(XLLocal::localized(getTexts().title));
    return true;
}

void XUIMineStartPanel::viewDidLoad() {
    XPHero* hero = ownedHero(_mine->getPheroId());
    // Only an owned hero with mining status is kept. For any other, setHero gets null and wipes
    // the uid from the record.
    setHero(hero && hero->getPHero()->getStatus() == HeroStatus::mining ? hero : nullptr);
    showScrollingText(getMineMessage(), getTexts().description, 20);
}

void XUIMineStartPanel::setHero(XPHero* hero) {
    _mine->setPheroId(hero ? hero->getPHero()->getUid() : "");
    showHeroBadge(getHeroHead(), hero, true);
}

// The side panel turns to this mine with its first answer. Else the hero would go to the first one.
void XUIMineStartPanel::chooseHeroClicked(Ref*) {
    HeroPicker::openFor(HeroProject::Mining);
    // The picker must be opened first. The check covers the case that no side panel is registered.
    if (auto* mines = XTalentManager::sharedManager()->getHeroSelectRightPersonalMineCtrl()) mines->setSelectedMineNum(_mineId);
    hideByDefaultAnim();
}

void XUIMineStartPanel::startClicked(Ref*) {
    const XPHero* hero = ownedHero(_mine->getPheroId());
    // Covers both an empty uid and a hero whom the player no longer owns.
    if (!hero) return XLPostMessage("请先选择开采武将");
    auto* action = XActionDefault::create<XCRStartPersonalMine>();
    action->request()->setIHeroID(hero->getPHero()->getItemId());
    action->request()->setMineID(_mineId);
    // Called after the common fields are set, so an heir adds its duration or kind to a request
    // that already names mine and hero.
    fillRequest(action->request());
    // The scene, not this window: the mine has begun even if he has closed it meanwhile.
    action->setOnlyOnStage(getRefrence()->getCurScene());
    action->send(this, &XUIMineStartPanel::serviceFinished);
}

void XUIMineStartPanel::serviceFinished(XActionDefault* answer) {
    const std::string message = answer->getData()->getPropertyStdStr("message");
    // The scene is reloaded either way. An empty message closes the window first; any other is
    // posted after the change of scene has been asked for.
    if (message.empty()) hideByDefaultAnim();
    XWorld::sharedWorld()->replaceScene(XSceneType::PersonalMine);
    if (!message.empty()) XLPostMessage(message);
}
