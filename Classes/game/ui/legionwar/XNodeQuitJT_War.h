#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The corner of the war's map that leads home, or loads the war anew.
class XNodeQuitJT_War : public XLXUINode {
    XL_LAYOUT(XNodeQuitJT_War, XLXUINode, "jt_battle_quit_war")
    using XLXUINode::init;
    bool init() override;

    XL_NODE(XLMenuItem, BtnBack)
    XL_NODE(XLMenuItem, BtnFlush)
    XL_HANDLER(btnBackClick)
    XL_HANDLER(btnFlushClick)

private:
    void handleFlushWar(XActionDefault* war);
};
