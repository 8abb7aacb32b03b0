#include "game/scene/home/XControllerPersonalMine.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/registry/FeatureGate.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerPersonalMine)

bool XControllerPersonalMine::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XControllerPersonalMine::levelObserverNotif, "level");
    return true;
}

void XControllerPersonalMine::ctrlDidRemove() {
    XController::ctrlDidRemove();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XControllerPersonalMine::ready() {
    XController::ready();
    // The tutorial points at it by this name.
    getNodeSpritePro()->setCustomName(XLLocal::text("建筑物_个人矿"));
    refresh();
}

void XControllerPersonalMine::refresh() {
    XController::refresh();
    if (getNode()) getNode()->setVisible(XUILogicManager::checkCanClick(XUILogicManager::SilverMine, false));
}

void XControllerPersonalMine::notifyClicked() {
    const XCGUserProfileDefinition* settings = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    if (isFeatureOpen(settings->getPersonalMineSwitch(), settings->getPersonalMineOpenLevel(),
                      "%d级才开启个人矿功能哦 努力升级吧~~"))
        XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::PersonalMine);
}
