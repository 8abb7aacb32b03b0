/*
 * Builds the controllers for the sprites of one map from a short table of kinds, and puts a
 * toolbar over it that holds the status menu.
 */
#include "game/scene/hunt/XScene_MiniGame.h"

#include "game/ui/status/XMenuStatus.h"

XL_REGISTER(XScene_MiniGame)
XL_REGISTER(XToolBarMiniGame)

bool XScene_MiniGame::init() {
    if (!XSceneScript::init()) return false;
    setLevel(72);
    multiTouchDisabled = true;
    return true;
}

Rect XScene_MiniGame::getMapViewRect() const { return getMapCorner({1220, 768}); }

XLController* XScene_MiniGame::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {
        {0x2000000, "XControllerHuntingGame"}, {0x80000, "XControllerMine"}, {0x40000000, "XControllerFlishGame"}};
    XLController* controller = createCtrlOfKind(kinds, info, stream);
    // Null here means that the sprite matched none of the three kinds, so the base class must get
    // its turn.
    return controller ? controller : XSceneScript::createCtrlWithInfo(info, stream);
}

bool XToolBarMiniGame::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* menu = XMenuStatus::create();
    menu->setEnableCityTop(true);
    addChild(menu);
    return true;
}
