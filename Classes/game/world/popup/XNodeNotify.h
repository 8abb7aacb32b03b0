#pragma once

#include "xlib/node/XLNode.h"

// A line of text across the screen that the player needs not answer.
class XNodeNotify : public XLNode {
public:
    static XNodeNotify* create() { return make<XNodeNotify>(); }
    bool init() override;
    void setMessage(const std::string& text);
};
