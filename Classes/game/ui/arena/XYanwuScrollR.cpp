/*
 * Puts cards side by side and widens the scrolled content with each, so cards need their final
 * size before they are added.
 */
#include "game/ui/arena/XYanwuScrollR.h"

void XYanwuLayerR::addChild(Node* child, int zOrder, int tag) {
    XLNode::addChild(child, zOrder, tag);
    // The child starts where the last one ended: after two cards of 100, the third stands at 200.
    child->setPosition(_width, 0);
    _width += child->getContentSize().width;
}

bool XYanwuScrollR::init(const Size& size, Node* container) {
    if (!XLScrollView::init(size, container)) return false;
    setDirection(Direction::Horizontal);
    setContentSize(size);
    _layer = XYanwuLayerR::create();
    _layer->setPosition(0, size.height);
    addChild(_layer);
    return true;
}

void XYanwuScrollR::addCell(XLNode* cell) {
    // The layer lies at the top edge, so cards must hang down from it.
    cell->setAnchorPoint(XL_LEFT_TOP);
    _layer->addChild(cell);
    setContentSize({_layer->getWidth(), getViewSize().height});
    setContentOffset({0, 0});
}
