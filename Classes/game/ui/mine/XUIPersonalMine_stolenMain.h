/*
 * Adapts the common stealing list to private mines by overriding two factories, one for the
 * request and one for an owner's badge.
 */
#pragma once

#include "game/ui/common/plots/XUIStealingList.h"

// Players whose mines may be robbed.
class XUIPersonalMine_stolenMain : public XUIStealingList {
    XL_CLASS(XUIPersonalMine_stolenMain, XUIStealingList)
    using XUIStealingList::init;
    bool init() override;

protected:
    XActionDefault* createRequest() override;
    XNodeOwnerBadge* createBadge(XCAsObject* owner) override { return XNodePersonalMine_userNode::create(owner); }
};
