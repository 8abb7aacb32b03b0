#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// Another player whom this one holds captive. The record's uid is that player's.
class XCPSlave : public XCOwnedItem {
    XL_OWNED(XCPSlave, XCOwnedItem, playerPackage, "pSlaves")
    XL_FIELD(std::string, SlaveUid)  // names him when he is set free
    XL_FIELD(std::string, TitleId)
    XL_FIELD(Array*, TributaryRecord)  // texts, a line each
    XL_FIELD(std::string, Name)
    XL_FIELD(int, PkValue)  // index of his state in the user profile definition
    XL_FIELD(long long, ProtectTime)
    XL_FIELD(std::string, Icon)  // a number
    XL_FIELD(int, Level)
};
