/*
 * Builds the toolbar over private mines in a fixed order: the status menu comes first, since
 * hiding its corner and placing the bar both use it.
 */
#include "game/scene/mine/XToolBarPersonalMine.h"

#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/XNodePersonalMine_bottom.h"

XL_REGISTER(XToolbarPrivateMines)
XL_REGISTER(XToolBarPersonalMine)
XL_REGISTER(XToolBarPersonalMine_Stolen)

bool XToolbarPrivateMines::initWithBar(bool isVisit) {
    XNodePersonalMine_bottom* bar = XNodePersonalMine_bottom::create();
    // Both checks come before the first child is added, so a failure leaves no half-built toolbar.
    if (!XToolbarPlots::init() || !bar) return false;
    addStatusMenu();
    hideTopRightMenu();
    bar->showButtons(isVisit);
    addBar(bar);
    return true;
}

bool XToolBarPersonalMine_Stolen::init() {
    if (!initWithBar(true)) return false;
    addOwnerTitle("%s的矿区", XUILogicManager::sharedManger()->getXNodePersonalMine_userNode());
    return true;
}
