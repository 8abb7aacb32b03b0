#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

// The specification of something that can lie in a bag.
class XCIItem : public XCItemSpec {
    XL_RECORD(XCIItem, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Gold)
    XL_FIELD(std::string, Color)  // the quality: 白, 绿, 蓝, 黄, 红, 紫 or 橙
};
