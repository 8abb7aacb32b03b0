#pragma once

#include "xlib/list/XLScrollView.h"
#include "xlib/node/XLNode.h"

// Lines up its children from the left.
class XYanwuLayerR : public XLNode {
public:
    static XYanwuLayerR* create() { return make<XYanwuLayerR>(); }
    using XLNode::addChild;
    void addChild(Node* child, int zOrder, int tag) override;
    float getWidth() const { return _width; }

private:
    float _width = 0;
};

// The cards of the arena's targets, scrolled sideways.
class XYanwuScrollR : public XLScrollView {
public:
    static XYanwuScrollR* create(const Size& size) { return make<XYanwuScrollR>(size, nullptr); }
    using XLScrollView::init;
    bool init(const Size& size, Node* container) override;
    // To the right of the others. The first one stays in view.
    virtual void addCell(XLNode* cell);

private:
    RefPtr<XYanwuLayerR> _layer;
};
