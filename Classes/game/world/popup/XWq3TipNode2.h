#pragma once

#include "xlib/node/XLNode.h"

// A small tip in rich text just above a node. The next touch closes it.
class XWq3TipNode2 : public XLNode {
public:
    // Null for a text that shows nothing.
    static XWq3TipNode2* create(const std::string& text) { return make<XWq3TipNode2>(text); }
    using XLNode::init;
    virtual bool init(const std::string& text);

    virtual void show(Node* node);
    virtual void closed(Ref* sender);

private:
    WeakPtr<Sprite> _tipSprite;
};
