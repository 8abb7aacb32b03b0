/*
 * Holds on to the player's profile and passes the centre's notice of a change on to profileChanged
 * while the panel or page is in use.
 */
#include "game/ui/window/ProfileFollower.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/panel/XLUIViewController.h"

template <class Base>
void ProfileFollower<Base>::followProfile() {
    // Fetched only here: _profile stays this object for the follower's whole life.
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!_profile) _profile = XCUserProfile::create();
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &ProfileFollower::anythingChanged, {center->anyChange});
}

template <class Base>
void ProfileFollower<Base>::anythingChanged() {
    if (isInUse()) profileChanged();
}

// The template's bodies stand in this source file, so a further base needs a line here, or it will
// not link.
template class ProfileFollower<XLXUINode>;
template class ProfileFollower<XLUIViewController>;
