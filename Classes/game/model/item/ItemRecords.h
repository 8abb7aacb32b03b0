#pragma once

#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"

// A kind of treasure box.
class XCIBox : public XCIItem {
    XL_RECORD(XCIBox, XCIItem, specPackage)
    XL_FIELD(Array*, LinkedItemId)  // texts
};

// Treasure boxes of one kind in the bag. The profile collects them as "pBoxs".
class XCPBox : public XCPItem {
    XL_RECORD(XCPBox, XCPItem, playerPackage)
};

// A tool that the mall sells. Its icon is the number of a common picture.
class XCITool : public XCIItem {
    XL_RECORD(XCITool, XCIItem, specPackage)
    XL_FIELD(std::string, Newicon)
    XL_FIELD(std::string, OldIcon)
    XL_FIELD(int, Grade)  // from 0
    XL_FIELD(int, XuanBi)
    XL_FIELD(int, ExchangeType)
    XL_FIELD(int, ExchangeNumber)
    XL_FIELD(int, SaleType)
    XL_FIELD(int, Function)
};

// A resource such as silver or grain.
class XCIResource : public XCItemSpec {
    XL_RECORD(XCIResource, XCItemSpec, specPackage)
};
