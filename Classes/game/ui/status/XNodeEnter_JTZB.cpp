/*
 * Shows the rival legion's name on a war entrance and takes a press to the legion window's own war
 * button handler, found by name.
 */
#include "game/ui/status/XNodeEnter_JTZB.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/reflect/XLReflection.h"

XL_REGISTER(XNodeEnter_JTZB)

void XNodeEnter_JTZB::loadData(const XCAsObject* war) {
    const char* enemy = war ? war->getPropertyStr("敌方军团名字") : nullptr;
    getPkName()->setString(enemy ? enemy : " ");
}

// Once pressed it stays away, whatever later polls say.
void XNodeEnter_JTZB::btnEnterJTZB(Ref*) {
    // Hiding comes before the check, so a refused press removes the entrance too.
    getXuiNode()->setVisible(false);
    if (!XUILogicManager::checkCanClick(XUILogicManager::Legion, true)) return;
    if (XLUIViewController* legion = XWindows::open("XUIJTCtrl")) XLReflection::invokeHandler(legion, "btnWarClick", nullptr);
}
