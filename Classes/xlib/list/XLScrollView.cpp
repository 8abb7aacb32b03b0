#include "xlib/list/XLScrollView.h"

#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLNode.h"

static constexpr float tapDistance = 15;

XLScrollView* XLScrollView::createIn(Node* node, Direction direction) {
    XLScrollView* view = create(node->getContentSize(), XLNode::create());
    view->setDirection(direction);
    node->addChild(view);
    return view;
}

bool XLScrollView::init(const Size& viewSize, Node* container) {
    if (!ScrollView::init(viewSize, container)) return false;
    setAnchorIgnored(false);
    setAnchorPoint(XL_LEFT_BOTTOM);
    setMaxTouchDistanceToClick(tapDistance * XLMultiResolutionManager::sharedManager()->scaleXLSceneKd7());
    return true;
}

void XLScrollView::setContentSize(const Size& size) {
    ScrollView::setContentSize(size);
    _canScroll.reset();
}
