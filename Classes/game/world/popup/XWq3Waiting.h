#pragma once

#include "xlib/node/XLNode.h"

// A wheel that turns while an answer is awaited.
class XWq3Waiting : public XLNode {
public:
    static XWq3Waiting* create() { return make<XWq3Waiting>(); }
    bool init() override;
};
