#pragma once

#include "game/ui/pvp/XNodePVPCell.h"

class XActionDefault;
class XUIPVPBadSearchControll;

// One of the player's enemies. He can be taken off the list, and attacked for gold even while he is protected.
class XNodePVPBadSearchCell : public XNodePVPCell {
    XL_CLASS(XNodePVPBadSearchCell, XNodePVPCell)
    using XNodePVPCell::init;
    virtual bool init(XCAsObject* enemy);
    void setOwnerCtrl(XUIPVPBadSearchControll* window);

    XL_HANDLER(btnRemoveClick)
    virtual void handleCheckS(XActionDefault* removal);

    // An attack goes through these in turn.
    XL_HANDLER(btnFightClick)
    virtual void handleS(XActionDefault* price);
    void searchCallBack(bool yes, int tag);
    virtual void fightCallBack(bool yes, int tag);
    virtual void handleSS(XActionDefault* payment);

    // What a lord's state is called, in English when the game's language is that.
    static std::string getStateName(int status);

private:
    WeakPtr<XUIPVPBadSearchControll> _ownerCtrl;
};
