#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for gift bags.
class XCGGiftBagDefinition : public XCAsObject {
    XL_RECORD(XCGGiftBagDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, ChangeLiBao)
};

// The server's settings for gift codes.
class XCGActiveCodeDefinition : public XCAsObject {
    XL_RECORD(XCGActiveCodeDefinition, XCAsObject, definitionPackage)
    XL_FIELD(Array*, ChannelName)
    XL_FIELD(Array*, RewardProperty)
};
