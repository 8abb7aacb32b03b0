/*
 * Places a player's info above a position on the war map and opens the friend or enemy window for
 * it, by its index alone.
 */
#include "game/scene/legion/XCtrlJTSelector_War.h"

#include "game/ui/legionwar/XNodeJTGroupInfo_war.h"
#include "game/ui/legionwar/XUIJTCtrlEnemy_War.h"
#include "game/ui/legionwar/XUIJTCtrlFriend_War.h"

XL_REGISTER(XCtrlJTSelector_War)

bool XCtrlJTSelector_War::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

void XCtrlJTSelector_War::loadData(const XCAsObject* player) {
    if (!getNode()) return;
    // Made at the first load, or again if the old one is gone; otherwise reused.
    if (!_warInfo) {
        XNodeJTGroupInfo_war* info = XNodeJTGroupInfo_war::create();
        info->setAnchorPoint(XL_HCENTER_BOTTOM);
        info->setPosition(12, -20);
        getNode()->addChild(info);
        _warInfo = info;
    }
    // Index 9 is still a friend and 10 an enemy, so setindex has to come before this.
    _warInfo->loadData(player, _index < firstEnemy);
    getNode()->setVisible(true);
}

void XCtrlJTSelector_War::openWindow(int index) {
    if (index >= firstEnemy) XUIJTCtrlEnemy_War::create(index)->showByDefaultAnim();
    else XUIJTCtrlFriend_War::create(index)->showByDefaultAnim();
}
