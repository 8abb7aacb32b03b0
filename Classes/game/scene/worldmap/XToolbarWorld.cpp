/*
 * Lays the city's menu over the map and hangs the protection node in its upper left corner, where
 * XSceneWorld reaches it to load each poll's answer.
 */
#include "game/scene/worldmap/XToolbarWorld.h"

#include "game/ui/pvp/XNodePVPProtectTime.h"
#include "game/ui/status/XMenuStatus.h"
#include "xlib/node/XLMultiResolutionManager.h"

XL_REGISTER(XToolbarWorld)

bool XToolbarWorld::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* menu = XMenuStatus::create();
    menu->setEnableCityTop(true);
    addChild(menu);

    _protectTime = XNodePVPProtectTime::create();
    // The menu works without this node, so getProtectTime may give null.
    if (!_protectTime) return true;
    _protectTime->setAnchorPoint(XL_LEFT_TOP);
    _protectTime->setPosition(0, getContentSize().height);
    _protectTime->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    menu->addChild(_protectTime);
    return true;
}
