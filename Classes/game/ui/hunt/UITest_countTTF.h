#pragma once

#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLLabelTTF.h"

// A caption and a figure above the hunting ground. It has no size: it stands on its position, a little left of its middle.
class UITest_countTTF : public XLNode {
    XL_CLASS(UITest_countTTF, XLNode)
    XL_NODE(XLLabelTTF, Message)
    XL_NODE(XLLabelTTF, Count)
    XL_NODE(XLLayerColor, Ground)

    bool init() override;
    bool init(const std::string& caption);
    void show(const std::string& value);
    void show(int value) { show(std::to_string(value)); }
};
