/*
 * Holds the payment settings, at present a single int, as a plain record without logic.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for payment.
class XCGChargeDefinition : public XCAsObject {
    XL_RECORD(XCGChargeDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, UCChargeChannelType)
};
