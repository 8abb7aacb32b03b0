#include "game/ui/window/XNodeProfilePage.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/window/XUIPanelContoller.h"

XL_REGISTER(XNodeProfilePage)

bool XNodeProfilePage::init() {
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!_profile || !XLXUINode::init()) return false;
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XNodeProfilePage::anythingChanged, {center->anyChange});
    center->addListObserver(this, &XNodeProfilePage::dayChanged, {center->newDay});
    return true;
}

void XNodeProfilePage::setOutdated(bool outdated) {
    _isOutdated = outdated;
    if (XUIPanelContoller* window = XUIPanelContoller::windowOf(this)) window->lightTabOf(this, !outdated);
}

void XNodeProfilePage::anythingChanged() {
    if (getParent()) profileChanged();
}

void XNodeProfilePage::dayChanged() {
    if (getParent()) reload();
}
