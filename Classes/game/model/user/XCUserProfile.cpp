#include "game/model/user/XCUserProfile.h"

XL_REGISTER(XCUserProfile)

bool XCUserProfile::init() {
    if (!XCAbstractUserProfile::init()) return false;
    createItemCollection();
    return true;
}
