/*
 * Gives a list of players to rob its title and the request that fills it. Init stops without a
 * title when the base list cannot be set up.
 */
#include "game/ui/mine/XUIPersonalMine_stolenMain.h"

#include "game/request/XActionDefault.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPersonalMine_stolenMain)

bool XUIPersonalMine_stolenMain::init() {
    if (!XUIStealingList::init()) return false;
    setTitle(XLLocal::localized("盗矿"));
    return true;
}

XActionDefault* XUIPersonalMine_stolenMain::createRequest() {
    auto* action = XActionDefault::create<XCRGetUserPersonalMine>();
    action->startWaiting(getXuiNode());
    action->setPostWaitingMessage(true);
    return action;
}
