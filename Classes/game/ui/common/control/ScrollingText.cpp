/*
 * Lays out a rich text for the container's size and puts it into a new scroll view there.
 */
#include "game/ui/common/control/ScrollingText.h"

#include "xlib/list/XLScrollView.h"
#include "xlib/richtext/XLCoreNodesSupport.h"

void showScrollingText(Node* container, const std::string& text, float fontSize) {
    if (!container) return;
    container->removeAllChildren();
    XLNode* lines = XLCoreNodesSupport::sharedSupport()->createNodeWithCoreText(text, fontSize, container->getContentSize());
    XLScrollView* view = XLScrollView::createIn(container);
    view->addChild(lines);
    // The scroll range follows the laid-out text, which may be taller than the container.
    view->setContentSize(lines->getContentSize());
    view->setContentOffset(view->getMinOffset());
}
