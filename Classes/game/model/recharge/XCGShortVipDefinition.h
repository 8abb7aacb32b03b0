#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for membership, and for the cards that give it for a week or a month.
class XCGShortVipDefinition : public XCAsObject {
    XL_RECORD(XCGShortVipDefinition, XCAsObject, definitionPackage)
    // The month card, @ and the week card; values between &: [0] days, [8] extra free realisations, [16] price.
    XL_FIELD(std::string, VipData)

    XL_FIELD(bool, ShortVipIsOpen)
    XL_FIELD(std::string, ShortVipMonth)         // days&price of each kind of month card, between @
    XL_FIELD(std::string, Describe_monthBase64)  // rich text
    XL_FIELD(std::string, Describe_weekBase64)   // the same
    XL_FIELD(int, VipActivityDays)               // that membership stays active after a payment
    XL_FIELD(int, NewHandVipActivityDays)
    XL_FIELD(int, NewHandVipExtendHours)
    XL_FIELD(int, NewHandVipExtendDays)
    XL_FIELD(int, NewHandVipExtendMoney)
    XL_FIELD(bool, VipIsOpen)
    XL_FIELD(int, NewHandVipLimitLevel)
    XL_FIELD(bool, VipShowChangeOpen)
    XL_FIELD(bool, HideNameOpen)
};
