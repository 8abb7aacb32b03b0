/*
 * Loads a bar's layout and slides chosen pieces of it sideways.
 */
#include "game/ui/common/plots/XNodePlotBar.h"

#include "engine/action/Actions.h"
#include "xlib/layout/XLXUIReader.h"

XL_REGISTER(XNodePlotBar)

bool XNodePlotBar::initWithLayout(const char* layoutName) {
    if (!XLNode::init()) return false;
    _layoutRoot = XLXUIReader::sharedReader()->createNodeFromName(layoutName, this);
    if (_layoutRoot) addChild(_layoutRoot);
    return _layoutRoot;
}

// Needs a layout that initWithLayout() has loaded. Both end tags are included, and as the move is
// relative, the opposite distance brings the pieces back.
void XNodePlotBar::slide(int firstTag, int lastTag, float distance) {
    for (Node* piece : _layoutRoot->getChildren()) {
        if (piece->getTag() >= firstTag && piece->getTag() <= lastTag)
            piece->runAction(MoveBy::create(slideSeconds, {distance, 0}));
    }
}
