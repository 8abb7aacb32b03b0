#pragma once

#include "service/model/XCModelBase.h"

// The description of a thing of the game: every hero, piece of equipment or building of one kind shares it.
class XCItemBase : public XCAsObject {
    XL_RECORD(XCItemBase, XCAsObject, "game.service.item.itemspec")
    XL_FIELD(std::string, Id)
    XL_FIELD(std::string, Name)
    XL_FIELD(std::string, Description)
};

class XCItemSpec : public XCItemBase {
    XL_CLASS(XCItemSpec, XCItemBase)
    XL_FIELD(std::string, GroupID)  // the group of the specification file that it stands in
};
