#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/reflect/Reflect.h"

// A player who has beaten a troop.
class XRaiderInfo : public Ref {
public:
    static XRaiderInfo* create() { return make<XRaiderInfo>(); }
    bool init() { return true; }

    XL_VALUE(std::string, Name)
    XL_VALUE(int, Level)
    XL_VALUE(std::string, BattleUID)
};

// His row in the list of raiders.
class XRaiderInfoCell : public XLNode {
public:
    static XRaiderInfoCell* create(const XRaiderInfo* raider) { return make<XRaiderInfoCell>(raider); }
    using XLNode::init;
    virtual bool init(const XRaiderInfo* raider);
};
