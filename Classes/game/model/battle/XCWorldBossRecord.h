#pragma once

#include "service/model/XCOwnedItem.h"

// What the server keeps of a day's fights with the world boss.
class XCWorldBossRecord : public XCOwnedItem {
    XL_RECORD(XCWorldBossRecord, XCOwnedItem, "game.server.item.cn.tolvek.worldboss")
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, FBUserUid)
    XL_FIELD(std::string, FBUserName)
    XL_FIELD(int, AttackTimes)
    XL_FIELD(Array*, WinerFBUids)
    XL_FIELD(Array*, WinerFBNames)
    XL_FIELD(std::string, ActivityDate)
    XL_FIELD(long long, ActivityTime)
};
