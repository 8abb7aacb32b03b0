#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// Above a troop in battle: its hero's name, and his anger as a number and a bar. The troop fills it.
class XNodeBattleGroupTopBar : public XLXUINode {
    XL_LAYOUT(XNodeBattleGroupTopBar, XLXUINode, "battle_group_top")
    using XLXUINode::init;
    bool init() override;

    XL_VALUE(ProgressTimer*, TimerBar)
    XL_NODE(XLLabelTTF, FirstNameLabel)
    XL_NODE(XLLabelTTF, NuNameLabel)
    XL_NODE(XLNode, HpClipZone)
};
