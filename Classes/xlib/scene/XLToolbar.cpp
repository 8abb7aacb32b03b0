/*
 * Adds nodes to the toolbar and, when asked, scales them for the screen.
 */
#include "xlib/scene/XLToolbar.h"

#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLScene.h"

XL_REGISTER(XLToolbar)

bool XLToolbar::init() {
    if (!XLCtrlContainerImpl::init()) return false;
    setContentSize(_screenSize);
    return true;
}

void XLToolbar::addScaled(Node* child, int zOrder, int tag, bool scale) {
    // invalidTag means that the caller gave no tag, so it isn't handed on as one.
    if (tag == invalidTag) addChild(child, zOrder);
    else addChild(child, zOrder, tag);
    if (scale) setNodeScale(child);
}

void XLToolbar::setNodeScale(Node* node) { node->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar()); }
