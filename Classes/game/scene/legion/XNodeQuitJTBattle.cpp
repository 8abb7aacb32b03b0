/*
 * Answers the buttons of a city's battle and sends the request that starts it. Before the start,
 * back leads to the world, and quit gives up the seat after a question; afterwards back pauses the
 * lanes and opens the result. The wait node and the map call btnTestClick themselves, and its
 * answer goes to the wait node's startJTBattle. Wait node and map are both reached through the
 * toolbar.
 */
#include "game/scene/legion/XNodeQuitJTBattle.h"

#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/scene/legion/XToolbarJT.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/siege/Gathering.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeQuitJTBattle)

bool XNodeQuitJTBattle::init(XToolbarJT* toolbar) {
    if (!XLXUINode::init()) return false;
    _toolbar = toolbar;
    XJTManager::sharedManager()->setQuitBtn(this);
    getBtnTest()->setVisible(false);
    const XCAsObject* gathering = XJTManager::sharedManager()->getJTBattleObj();
    // Names can be switched only if a gathering is stored and it allows this.
    getBtnShowBattleUserName()->setVisible(gathering && gathering->getPropertyBool("查看详细的军团名字"));
    return true;
}

void XNodeQuitJTBattle::showBattle() {
    getBtnBack()->setString(XLLocal::localized("结果"));
    getBtnQuit()->setVisible(false);
    getBtnShowBattleUserName()->setVisible(false);
}

// Who only goes back keeps his seat.
void XNodeQuitJTBattle::btnBackClick(Ref*) {
    XNodeJTWaitTime* battle = _toolbar->getWaitNode();
    if (!battle->hasBattleStarted()) return XWorld::sharedWorld()->replaceScene(XSceneType::World);
    // Paused first, so that the lanes don't play on behind the result.
    battle->pauseAllPlayer();
    battle->showEnd();
}

void XNodeQuitJTBattle::btnQuitClick(Ref*) {
    XLPostConfirm(XLLocal::localized("退出将导致鼓舞效果消失，是否确定退出？"), {this, &XNodeQuitJTBattle::quitConfirmClick}, -1);
}

void XNodeQuitJTBattle::quitConfirmClick(bool yes, int) {
    // The battle may begin while the question is open, and a yes then comes too late to quit.
    if (!yes || _toolbar->getWaitNode()->hasBattleStarted()) return;
    XActionDefault* action = createQuitRequest();
    action->setOnlyOnStage(this);
    action->send(this, &XNodeQuitJTBattle::handleQuitS);
}

void XNodeQuitJTBattle::handleQuitS() { XWorld::sharedWorld()->replaceScene(XSceneType::World); }

void XNodeQuitJTBattle::btnShowBattleUserNameClick(Ref*) {
    XJTManager* legion = XJTManager::sharedManager();
    // The map reads the choice from the manager, so it has to be set before the refresh.
    legion->setShowCityBattleUser(legion->showAllUserNames ? XJTManager::HideNames : XJTManager::ShowNames);
    _toolbar->getMap()->refreshCtrlShowAllUserName();
}

// The sender is not used, so code may pass nullptr. Calls may overlap, as startJTBattle copes with
// a second answer.
void XNodeQuitJTBattle::btnTestClick(Ref*) {
    XActionDefault* action = XActionDefault::create("AllianceBattleTestAction");
    action->setPostErrorMessage(false);  // the bar asks again
    action->setOnlyOnStage(this);
    action->send(this, &XNodeQuitJTBattle::handleBattleS);
}

void XNodeQuitJTBattle::handleBattleS(XActionDefault* action) { _toolbar->getWaitNode()->startJTBattle(action->getData()); }
