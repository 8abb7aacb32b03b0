#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// Announces a war of the player's legion on the main screen, and leads to it.
class XNodeEnter_JTZB : public XLXUINode {
    XL_LAYOUT(XNodeEnter_JTZB, XLXUINode, "jt_war_entrance")
    XL_NODE(XLLabelTTF, PkName)
    XL_NODE(XLLabelTTF, LabelCityDes)
    XL_HANDLER(btnEnterJTZB)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(const XCAsObject* war);
};
