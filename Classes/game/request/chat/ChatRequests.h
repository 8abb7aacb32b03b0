#pragma once

#include "game/request/RequestField.h"
#include "game/request/item/ItemRequests.h"

// Fetches what was said.
class XCRChatRequest : public XCRItemBasic {
    XL_RECORD(XCRChatRequest, XCRItemBasic, requestPackage)
};

class XCRChatSend : public XCRItemBasic {
    XL_RECORD(XCRChatSend, XCRItemBasic, requestPackage)
    XL_PARAM(int, TypeId)           // 0 world, 1 country, 2 legion, 3 one player
    XL_PARAM(std::string, Content)  // in Base64
    XL_PARAM(std::string, Nick)     // of that one player
};
