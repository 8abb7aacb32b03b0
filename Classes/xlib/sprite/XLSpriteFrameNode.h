#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/sprite/XLSpriteData.h"

// One frame of an animation, put together from the pictures of its resource. Its origin is that of the figure, and its
// colour and opacity are theirs.
class XLSpriteFrameNode : public XLNode {
public:
    static XLSpriteFrameNode* create() { return make<XLSpriteFrameNode>(); }
    bool init() override;
    // Pictures that the resource lacks are left out.
    void setup(const XLSpriteData* data, const XLSpriteAFrame& step);
};
