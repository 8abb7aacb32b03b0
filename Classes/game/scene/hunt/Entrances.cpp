/*
 * Handles taps on the figures that lead to the mini-games: they change the scene, open a window or
 * post a message that the game is not open yet. Only the hunting figure asks the server first. Its
 * notifyClicked() passes the feature gate before it sends the check, and serviceFinished() then
 * opens the options window or tells the refusal. XControllerPlantGame inherits the message of
 * XControllerFlishGame.
 */
#include "game/scene/hunt/Entrances.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/registry/FeatureGate.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/ui/hunt/UITest_GameOptions.h"
#include "game/ui/hunt/grain/UITest_TouCai_main.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerMiniGame)
XL_REGISTER(XControllerHuntingGame)
XL_REGISTER(XControllerFlishGame)
XL_REGISTER(XControllerPlantGame)
XL_REGISTER(XControllerTouCaiSelector_test)

void XControllerMiniGame::notifyClicked() { XWorld::sharedWorld()->replaceScene(XSceneType::MiniGame); }

void XControllerHuntingGame::notifyClicked() {
    if (!isFeatureOpen(huntSettings().getHuntingGameSwitch(), huntSettings().getHuntingOpenLevel(),
                       "%d级才开启狩猎功能哦 努力升级吧~~"))
        return;
    auto* action = XActionDefault::create<XCRHuntingGameCheck>();
    action->request()->setHuntingType(0);
    action->setOnlyOnStage(this);
    action->send(this, &XControllerHuntingGame::serviceFinished, HuntCheck::tellClosed);
}

void XControllerHuntingGame::serviceFinished(XActionDefault* answer) {
    const HuntCheck check(answer);
    // The archer's id comes out of the same answer and is handed on to the window, so no further
    // request is needed here.
    if (check.isAllowed()) UITest_GameOptions::create(check.archerId)->showByDefaultAnim();
    else check.tellRefusal();
}

void XControllerFlishGame::notifyClicked() { XLPostMessage(XLLocal::localized("功能还未开放,敬请期待~")); }

void XControllerTouCaiSelector_test::notifyClicked() { UITest_TouCai_main::create()->showByDefaultAnim(); }
