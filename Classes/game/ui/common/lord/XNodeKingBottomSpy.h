#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// The formation of a lord who has been spied on. A tap on a seat shows its hero with what he wears.
class XNodeKingBottomSpy : public XLXUINode {
    XL_LAYOUT(XNodeKingBottomSpy, XLXUINode, "king_buzhen")
    using XLXUINode::init;
    virtual bool init(XCAsObject* lord);
    XL_VALUE(XCAsObject*, DataObj)
    XL_NODE(XLLabelTTF, LabelFormName)
    XL_NODE(XLLabelTTF, LabelHeroLV)
    XL_NODE(XLLabelTTF, LabelHeroName)
    XL_HANDLER(btnClick)

private:
    std::vector<XCAsObject*> getHeroes() const;
    // Null for a station that no formation has.
    XLMenuItem* getSeat(int station) const;
    void showFormation();
    void seatHero(const XCAsObject& hero);
    void showHero(const XCAsObject& hero);

    Node* _selectCursor = nullptr;
};
