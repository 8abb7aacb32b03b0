#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

// A lord whose grain can be stolen, now or when his countdown is over.
class UITest_TouCai_node : public XLXUINode {
    XL_LAYOUT(UITest_TouCai_node, XLXUINode, "ui_test_toucai_cell")
    XL_NODE(XLNode, Touxiang)  // his head
    XL_NODE(XLLabelTTF, Username)
    XL_NODE(XLLabelTTF, Level)
    XL_NODE(XLLabelTTF, Shifouketou)  // when he can be robbed
    XL_NODE(XLMenuItem, Button)
    XL_HANDLER(wotouClicked)

    using XLXUINode::init;
    bool init(XCAsObject* target);

private:
    void updateCD(float);
    void showRipe();

    std::string _uid;
    XTickedCountdown _countdown;
};
