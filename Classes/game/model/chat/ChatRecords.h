#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A line of the chat.
class XCPChat : public XCOwnedItem {
    XL_OWNED(XCPChat, XCOwnedItem, playerPackage, "pChats")
    XL_FIELD(std::string, Content)    // in Base64, with links
    XL_FIELD(int, TypeId)             // 0 world, 1 country, 2 legion, 3 private, 4 system, 5 to 7 made here, 8 shiTu
    XL_FIELD(std::string, SenderUid)  // empty: nobody whom one could ask
    XL_FIELD(std::string, SenderName)
    XL_FIELD(long long, SendTime)  // milliseconds since 1970
    XL_FIELD(int, SysMessTypeId)
    XL_FIELD(bool, IsPush)
    XL_FIELD(std::string, ReceiverName)
    XL_FIELD(int, VipType)          // the sender's VIP level, negative for none
    XL_FIELD(std::string, ShiTuId)  // the pair that a line on channel 8 is for
    XL_FIELD(bool, Svip)
};

class XCPMessage : public XCOwnedItem {
    XL_OWNED(XCPMessage, XCOwnedItem, playerPackage, "pMessages")
    XL_FIELD(std::string, Content)
    XL_FIELD(int, Type)
    XL_FIELD(int, Channel)
    XL_FIELD(long long, SendTime)
    XL_FIELD(std::string, ShowId)
    XL_FIELD(std::string, SenderId)
    XL_FIELD(std::string, SenderName)
};
