#pragma once

#include "engine/base/Geometry.h"
#include "service/model/XCOwnedItem.h"

// A game server, as the login server lists it.
class XServer : public XCOwnedItem {
    XL_CLASS(XServer, XCOwnedItem)
    XL_FIELD(std::string, ServerId)
    XL_FIELD(std::string, ServerName)
    XL_FIELD(int, AreaId)
    XL_FIELD(std::string, AreaName)
    XL_FIELD(std::string, GameServerURL)
    XL_FIELD(long long, OnlineNum)
    XL_FIELD(int, Status)
    XL_FIELD(std::string, Info)
    XL_FIELD(bool, Isnew)
    XL_FIELD(bool, Push)  // whether it is recommended
    XL_FIELD(bool, CanLogin)
    XL_FIELD(bool, CanRegister)
    XL_FIELD(int, LowestClientVersion)
    XL_FIELD(int, CurClientVersion)
    XL_FIELD(std::string, CurClientAddress)
    XL_FIELD(std::string, CurClientPage)
    XL_FIELD(int, LatestClientVersion)
    XL_FIELD(std::string, LatestClientVersionAddress)
    XL_FIELD(std::string, BackStatisticAppId)

    static constexpr int maintenance = 0;  // the status in which nobody may enter

    std::string getFullName() const { return getServerName() + "(" + getAreaName() + ")"; }
    std::string getStatusStr() const;
    Color3B getStatusColor() const;
    // Whether that colour can be read on a light ground only.
    bool isStatusDark() const;
};
