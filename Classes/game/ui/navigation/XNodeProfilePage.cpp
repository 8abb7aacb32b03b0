/*
 * Keeps the profile found at init; without one, init fails before the base is set up.
 */
#include "game/ui/navigation/XNodeProfilePage.h"

#include "game/model/user/XUserProfileManager.h"

XL_REGISTER(XNodeProfilePage)

bool XNodeProfilePage::init() {
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    return _profile && XLXUINode::init();
}
