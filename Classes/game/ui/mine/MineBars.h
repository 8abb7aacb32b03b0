// The two bars above the public mines.
#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

// Names the zone, and leads to its neighbours.
class XNodeMineTop : public XLXUINode {
    XL_LAYOUT(XNodeMineTop, XLXUINode, "mine_top")
    XL_NODE(XLMenuItem, BtnLeft)
    XL_NODE(XLMenuItem, BtnRight)
    XL_NODE(XLLabelTTF, LabelName)
    XL_HANDLER(btnLeftClicked)
    XL_HANDLER(btnRightClicked)

    using XLXUINode::init;
    bool init() override;
    void onEnterFinished() override;
    // The map as well.
    void refreshNode();
};

// How many mines the player may still seize today.
class XNodeMineTime : public XLXUINode {
    XL_LAYOUT(XNodeMineTime, XLXUINode, "mine_bottom")
    XL_VALUE(CharMapLabel*, TimeLabel)

    using XLXUINode::init;
    bool init() override;
    void timeObserverNotif();
};
