#pragma once

#include "game/ui/pvp/XNodePVPCell.h"

class XActionDefault;

// A lord whom the search has found. He can be spied on for gold, and attacked.
class XNodePVPSearchCell : public XNodePVPCell {
    XL_CLASS(XNodePVPSearchCell, XNodePVPCell)
    using XNodePVPCell::init;
    virtual bool init(XCAsObject* target);
    XL_HANDLER(btnCheckClick)
    XL_HANDLER(btnFightClick)

    // The player's answers: whether to pay the spies, and whether to give up his protection.
    void searchCallBack(bool yes, int tag);
    virtual void fightCallBack(bool yes, int tag);
    virtual void handleCheckS(XActionDefault* action);
};
