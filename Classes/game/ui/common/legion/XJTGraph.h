#pragma once

#include "xlib/node/XLNode.h"

class XCAsObject;

// A legion's badge, 58 points square: the first character of its name on a shield that grows richer with its level.
class XJTGraph : public XLNode {
    XL_CLASS(XJTGraph, XLNode)
    using XLNode::init;
    bool init(const std::string& name, int level);
    // From the "名字" and "等级" of a row of the legions' list.
    bool init(const XCAsObject* legion);
};
