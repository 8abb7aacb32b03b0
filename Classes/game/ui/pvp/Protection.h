#pragma once

#include "game/model/user/XUserProfileManager.h"

// The seconds for which nobody may attack the player; 0 when they have run out.
inline float restOfProtection() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? XUserProfileManager::restTimeWithMills(profile->getProtecedTime()) : 0;
}
