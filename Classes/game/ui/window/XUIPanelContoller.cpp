#include "game/ui/window/XUIPanelContoller.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"

XL_REGISTER(XUIPanelContoller)

bool XUIPanelContoller::init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) {
    if (!XLUIViewController::init(xuiName, xuiDir, dimmed)) return false;
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XUIPanelContoller::anythingChanged, {center->anyChange});
    center->addListObserver(this, &XUIPanelContoller::dayChanged, {center->newDay});
    return true;
}

XUIPanelContoller* XUIPanelContoller::windowOf(Node* node) {
    while (node && !as<XLUIView>(node)) node = node->getParent();
    return node ? as<XUIPanelContoller>(as<XLUIView>(node)->getContoller()) : nullptr;
}

void XUIPanelContoller::anythingChanged() {
    if (isInUse()) profileChanged();
}

void XUIPanelContoller::dayChanged() {
    if (isInUse()) reload();
}
