#include "game/model/user/XUserProfileManager.h"

#include "xlib/util/XLDevice.h"

float XUserProfileManager::restTimeWithSeconds(double serverSeconds) {
    return static_cast<float>(std::max(0.0, serverSeconds - getCurrentTimeSeconds()));
}

double XUserProfileManager::getCurrentTimeSeconds() {
    return XLTimeUtil::currentTimeInSec() + sharedManager()->getTimeDifference();
}
