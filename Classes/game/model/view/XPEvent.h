#pragma once

#include "game/model/event/EventRecords.h"
#include "game/model/view/XModelInterface.h"

// What can happen in the city. The player owns no record of it.
class XPEvent : public XModelInterface {
public:
    static XPEvent* create(Ref* model) { return make<XPEvent>(model); }
    bool init(Ref* model) { return initWith<XCOwnedItem, XCIEvent>(as<XCIEvent>(model)); }

    std::string getIconName() override { return as<XCIEvent>(getIModel())->getIcon(); }
};
