#pragma once

#include "xlib/node/XLNode.h"

// The button by which the player leaves a hunt. It has no size, and shows around its position.
class UITest_returnCityBtn_node : public XLNode {
    XL_CLASS(UITest_returnCityBtn_node, XLNode)
    XL_HANDLER(returnCityClicked)

    bool init() override;
};
