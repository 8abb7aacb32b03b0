#pragma once

#include "service/model/XCModelBase.h"

// The player's account, as the login server describes it.
class XClientProfile : public XCModelBase {
    XL_CLASS(XClientProfile, XCModelBase)
    XL_FIELD(std::string, PlatformUid)
    XL_FIELD(std::string, PlatformSid)
    XL_FIELD(int, ContinueDays)
    XL_FIELD(int, LoginDays)
    XL_FIELD(std::string, ChannelId)
    XL_FIELD(long long, LastLoginTime)
    XL_FIELD(int, RoleNum)
    XL_FIELD(Array*, Roles)  // arrays of texts; the third and fourth, joined by "_", name the game server of the role
    XL_FIELD(int, MacType)
    XL_FIELD(std::string, RegName)
    XL_FIELD(std::string, RegPassword)
    XL_FIELD(long long, RegisterTime)
    XL_FIELD(std::string, CreateTime)
};
