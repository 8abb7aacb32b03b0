#include "game/scene/mine/XSceneMine.h"

#include "game/ui/mine/MineBars.h"
#include "game/ui/mine/XUIMineCtrl.h"
#include "game/ui/status/XMenuStatus.h"
#include "xlib/node/XLMultiResolutionManager.h"

XL_REGISTER(XSceneMine)
XL_REGISTER(XToolBarMine)

bool XSceneMine::init() {
    if (!XSceneScript::init()) return false;
    setLevel(33);
    return true;
}

Rect XSceneMine::getMapViewRect() const { return getMapCorner({800, 480}); }

XLController* XSceneMine::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {{0x40000, "XControllerMineSelector"}};
    auto* mine = as<XControllerMineSelector>(createCtrlOfKind(kinds, info, stream));
    if (!mine) return XSceneScript::createCtrlWithInfo(info, stream);
    mine->setindex(static_cast<int>(_mineSelectors.size()));
    _mineSelectors.emplace_back(mine);
    return mine;
}

void XSceneMine::ready() {
    XSceneScript::ready();
    // On a wide screen, which is too low for the whole map, all rows lie between the plates above and the buttons below.
    const Rect area = getMapViewRect();
    focusToPosition(area.origin + Vec2{area.size.width / 2, area.size.height / 2 + 15}, false);
    const int index = std::exchange(XMineManager::sharedManager()->openMenu, -1);
    if (index >= 0) XUIMineCtrl::create(index)->showByDefaultAnim();
}

void XSceneMine::flushSceneMines() {
    for (const auto& mine : _mineSelectors) mine->refreshNode();
}

bool XToolBarMine::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* menu = XMenuStatus::create();
    menu->setEnableCityTop(true);
    menu->shiftTicker({0, 32});  // off the first row of mines
    // On a long screen the mines are larger, and the lowest row reaches down to the chat's last lines. There is room beside it.
    static constexpr float minesFromMiddle = 180, shortestLines = 280;
    const float room = _screenHalfSize.width / XLMultiResolutionManager::sharedManager()->scaleXLToolbar() - minesFromMiddle;
    if (room > shortestLines) menu->endChatAt(room);
    addChild(menu);
    menu->addOverlay(XNodeMineTop::create(), XL_LEFT_TOP);
    menu->addOverlay(XNodeMineTime::create(), XL_LEFT_BOTTOM);
    return true;
}
