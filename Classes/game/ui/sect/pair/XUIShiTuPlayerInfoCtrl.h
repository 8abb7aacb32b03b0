#pragma once

#include "game/ui/common/lord/LordCard.h"
#include "game/ui/common/lord/XNodeKingBottomSpy.h"

// Who the partner is. It is made of the spy's whole answer; one that names nobody gives the player's own card.
class XUIShiTuPlayerInfoTopCtrl : public XLXUINode {
    XL_LAYOUT(XUIShiTuPlayerInfoTopCtrl, XLXUINode, "shitu_playerinfo_top")
    using XLXUINode::init;
    virtual bool init(XCAsObject* answer);
    XL_VALUE(XCAsObject*, DataObj)  // the partner

private:
    void showPartner(const XCAsObject& partner);
    void showSelf(const XCUserProfile& profile);

    LordCard _card;
};

// His formation.
class XUIShiTuPlayerInfoBottomCtrl : public XNodeKingBottomSpy {
    XL_LAYOUT(XUIShiTuPlayerInfoBottomCtrl, XNodeKingBottomSpy, "shitu_playerinfo_bottom")
};

// The two together, as a page of the pair's window.
class XUIShiTuPlayerInfoCtrl : public XUIShiTuPlayerInfoTopCtrl {
    XL_CLASS(XUIShiTuPlayerInfoCtrl, XUIShiTuPlayerInfoTopCtrl)
    using XUIShiTuPlayerInfoTopCtrl::init;
    bool init(XCAsObject* answer) override;
};
