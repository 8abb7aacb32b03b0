/*
 * Explains the mines in a scrolling text and passes the choice on: XMineManager opens the public
 * ones, enterOwnMines the player's own from level 31.
 */
#include "game/ui/mine/XUIMineOptions.h"

#include "game/request/mine/XMineManager.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/registry/FeatureGate.h"

XL_REGISTER(XUIMineOptions)

void XUIMineOptions::viewDidLoad() {
    showScrollingText(getMessage(), "矿区是获得资源的地方。玩家可以通过开采、占领获得资源。", 20);
}

void XUIMineOptions::publicMineClicked(Ref*) { XMineManager::sharedManager()->enterMine(); }

void XUIMineOptions::personalMineClicked(Ref*) {
    constexpr int openLevel = 31;  // whatever the server's settings say
    enterOwnMines(openLevel);
}

void XUIMineOptions::closeUiClicked(Ref*) { hideByDefaultAnim(); }
