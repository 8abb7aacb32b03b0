// The owner of a farm or of mines that can be robbed. A badge is a card in a stealing list; the one that XUILogicManager holds
// tells the visited scene whose it is.
//
//     XNodePlant_userNode::create("rival-11,官渡老卒")->visitOwner();
#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"

class XNodeOwnerBadge : public XLNode {
    XL_CLASS(XNodeOwnerBadge, XLNode)
    XL_NODE(XLNode, UserHead)
    XL_NODE(XLLabelTTF, UserName)
    XL_NODE(XLLabelTTF, Legion)
    XL_NODE(XLNode, Country)

    XL_VALUE(std::string, OwnerUid)
    XL_VALUE(std::string, OwnerName)
    XL_LIVE(XLUIViewController, ListPanel)

    // Registers the badge, and leads to its owner.
    virtual void visitOwner() {}

protected:
    bool showOwner(const char* layoutName, const XCAsObject* owner, float headScale);
    // Such a badge shows nothing.
    bool readLink(const std::string& link);
    void tapped();
};

class XNodePlant_userNode : public XNodeOwnerBadge {
    XL_CLASS(XNodePlant_userNode, XNodeOwnerBadge)
    XL_NODE(XLLabelTTF, Time)
    XL_HANDLER(goToPlantClicked)

    using XNodeOwnerBadge::init;
    // From an element of "userlist2", or from "uid,name".
    virtual bool init(XCAsObject* owner);
    virtual bool init(const std::string& link) { return readLink(link); }
    void visitOwner() override;
};

class XNodePersonalMine_userNode : public XNodeOwnerBadge {
    XL_CLASS(XNodePersonalMine_userNode, XNodeOwnerBadge)
    XL_NODE(XLLabelTTF, Hero)
    XL_HANDLER(goToMineClicked)

    using XNodeOwnerBadge::init;
    virtual bool init(XCAsObject* owner);
    virtual bool init(const std::string& link) { return readLink(link); }
    void visitOwner() override;
};
