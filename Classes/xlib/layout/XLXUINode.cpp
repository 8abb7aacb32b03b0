#include "xlib/layout/XLXUINode.h"

#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XLXUINode)
XL_REGISTER(XLXUIRow)

bool XLXUINode::init() { return *getLayoutName() ? init(getLayoutName()) : XLNode::init(); }

bool XLXUINode::init(const std::string& layoutName) {
    if (!XLNode::init()) return false;
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(layoutName, this);
    if (!layout) return false;
    setXuiNode(layout);
    setContentSize(layout->getContentSize());
    showLayout(layout);
    return true;
}

void XLXUIRow::showLayout(XLNode* layout) {
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(layout, layout, layout);
    button->setAnchorPoint(XL_LEFT_BOTTOM);
    addChild(button, 0, buttonTag);
}

void XLXUIRow::setSelectedNode(Node* mark) {
    removeChildByTag(selectedTag);
    if (!mark) return;
    mark->setPosition(getPointCenter());
    addChild(mark, 0, selectedTag);
}
