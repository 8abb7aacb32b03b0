#pragma once

#include "game/ui/common/plots/XUIStealingList.h"

// The farms that the player may rob.
class XUIPlant_stolen : public XUIStealingList {
    XL_CLASS(XUIPlant_stolen, XUIStealingList)
    using XUIStealingList::init;
    bool init() override;
    // The button is locked until the list has come.
    void refreshClicked(Ref* sender) override;
    static void tellNobody();

protected:
    XActionDefault* createRequest() override;
    XNodeOwnerBadge* createBadge(XCAsObject* owner) override { return XNodePlant_userNode::create(owner); }
    void getUserFinesh(XActionDefault* answer) override;
};
