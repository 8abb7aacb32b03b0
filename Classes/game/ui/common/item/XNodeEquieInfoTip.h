#pragma once

#include "game/model/view/XPEquip.h"
#include "xlib/layout/XLXUINode.h"

// The figures of a piece of equipment in a small box, which goes with the next tap anywhere.
class XNodeEquieInfoTip : public XLXUINode {
    XL_LAYOUT(XNodeEquieInfoTip, XLXUINode, "equipe_infoBlank")
    using XLXUINode::init;
    virtual bool init(XPEquip* equip);

    XL_HANDLER(btnClocseClick)

private:
    void showFigures(XPEquip& equip);
};
