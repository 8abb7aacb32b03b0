/*
 * Keeps the current profile once the base panel has loaded. A null profile does not make init fail
 * here, so getProfile may return null.
 */
#include "game/ui/navigation/XUIPanelContoller.h"

#include "game/model/user/XUserProfileManager.h"

XL_REGISTER(XUIPanelContoller)

bool XUIPanelContoller::init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) {
    if (!XLUIViewController::init(xuiName, xuiDir, dimmed)) return false;
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    return true;
}
