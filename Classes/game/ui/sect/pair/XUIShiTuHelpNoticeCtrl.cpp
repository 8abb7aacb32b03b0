/*
 * Shows a glowing icon while the profile asks for it, and opens the pair's window on the calls for
 * help when tapped. The visibility is set once in init and again whenever "showHelp" is reported.
 */
#include "game/ui/sect/pair/XUIShiTuHelpNoticeCtrl.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/picture/NoticeGlow.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "game/world/XWorld.h"

XL_REGISTER(XUIShiTuHelpNoticeCtrl)

bool XUIShiTuHelpNoticeCtrl::init() {
    if (!XLXUINode::init()) return false;
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XUIShiTuHelpNoticeCtrl::helpObserverNotif, {"showHelp"});
    refreshNode();
    addNoticeGlow(getXuiNode(), getIcon());
    return true;
}

void XUIShiTuHelpNoticeCtrl::refreshNode() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Without a profile the notice stays hidden.
    setVisible(profile && profile->getShowHelp());
}

void XUIShiTuHelpNoticeCtrl::showHelpClick(Ref*) {
    XWorld* world = XWorld::sharedWorld();
    // The scene changes first, so that the window opens in the home scene and not in the one being
    // left. This notice may go with the old scene, so nothing below uses its members.
    if (world->getCurType() != XSceneType::Home) world->replaceScene(XSceneType::Home);
    if (XUIShiTuInfoCtrl* window = XUIShiTuInfoCtrl::create(XUIShiTuInfoCtrl::CallsForHelp)) window->showByDefaultAnim();
}
