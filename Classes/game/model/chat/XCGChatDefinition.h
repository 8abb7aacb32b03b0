/*
 * Holds the chat settings as plain fields that are filled by key; the code that reads them applies
 * the limits.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for the chat. Its channels have numbers of their own, see XCPChat.
class XCGChatDefinition : public XCAsObject {
    // ChatScopeType, ChatNumber and ChatLimitTime run in parallel by channel, but ChatLimitTime
    // has no field for Private or ShiTu. Code that goes through the channels needs a case of its
    // own for these two.
    XL_RECORD(XCGChatDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, SystemNoticeGetNBHero)
    XL_FIELD(int, SystemNoticeGetNBEquip)
    XL_FIELD(int, ChatBlankMax)
    XL_FIELD(int, ChatContentLengthMax)
    XL_FIELD(int, ChatContentLengthMin)
    XL_FIELD(int, ChatScopeTypeWorld)
    XL_FIELD(int, ChatScopeTypeCountry)
    XL_FIELD(int, ChatScopeTypeAlliance)
    XL_FIELD(int, ChatScopeTypePrivate)
    XL_FIELD(int, ChatScopeTypeSystem)
    XL_FIELD(int, ChatScopeTypeShiTu)
    XL_FIELD(int, ChatNumberWorld)
    XL_FIELD(int, ChatNumberCountry)
    XL_FIELD(int, ChatNumberAlliance)
    XL_FIELD(int, ChatNumberPrivate)
    XL_FIELD(int, ChatNumberSystem)
    XL_FIELD(int, ChatNumberShiTu)
    XL_FIELD(int, ChatLimitTimeWorld)
    XL_FIELD(int, ChatLimitTimeCountry)
    XL_FIELD(int, ChatLimitTimeAlliance)
    XL_FIELD(int, ChatLimitTimeSystem)
    XL_FIELD(std::string, CaharMessage)
    XL_FIELD(bool, WirteIscaharMessage)
    XL_FIELD(bool, NewCharMode)
    XL_FIELD(bool, NewMailMode)
};
