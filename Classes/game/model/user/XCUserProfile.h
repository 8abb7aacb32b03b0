#pragma once

#include "service/profile/XCAbstractUserProfile.h"

// What the server knows about the player.
class XCUserProfile : public XCAbstractUserProfile {
    XL_CLASS(XCUserProfile, XCAbstractUserProfile)
    bool init() override;
};
