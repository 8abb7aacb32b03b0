/*
 * Adapts the shared stealing list to farms, with its own title, request and refresh lock. An
 * answer goes to the base class before the button is enabled again.
 */
#include "game/ui/farm/XUIPlant_stolen.h"

#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlant_stolen)

bool XUIPlant_stolen::init() {
    setTitle(XLLocal::localized("偷粮"));
    return XUIStealingList::init();
}

XActionDefault* XUIPlant_stolen::createRequest() {
    auto* action = XActionDefault::create<XCRPlantGetUser>();
    action->startWaiting(getXuiNode());
    return action;
}

void XUIPlant_stolen::refreshClicked(Ref* sender) {
    // Locked before the base class acts, so a second click cannot start another refresh meanwhile.
    getRefreshButton()->setEnabled(false);
    XUIStealingList::refreshClicked(sender);
}

void XUIPlant_stolen::getUserFinesh(XActionDefault* answer) {
    XUIStealingList::getUserFinesh(answer);
    getRefreshButton()->setEnabled(true);
    const Array* owners = answer->getData()->getPropertyArray("userlist2");
    // A missing list counts as an empty one.
    if (!owners || owners->empty()) tellNobody();
}

void XUIPlant_stolen::tellNobody() { XLPostMessage("没有符合条件的玩家~~"); }
