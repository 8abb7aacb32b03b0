/*
 * Keeps a rich text as one row of labels, and makes them anew when the text is set.
 */
#include "xlib/richtext/XLCoreText.h"

#include "xlib/richtext/XLCoreNodesSupport.h"

bool XLCoreText::initWithString(const std::string& text, float fontSize) {
    if (!XLNode::init()) return false;
    // Has to come before setCoreText, which makes the labels in this size.
    setFontSize(fontSize);
    setCoreText(text);
    return true;
}

void XLCoreText::setCoreText(const std::string& text) {
    _coreText = text;
    for (Ref* node : *_nodes) removeChild(as<Node>(node));
    XLCoreNodesSupport* support = XLCoreNodesSupport::sharedSupport();
    _nodes = support->createNodes(text, getFontSize());
    for (Ref* node : *_nodes) addChild(as<Node>(node));  // a line break is no node, and adds none
    support->updateLayout(this);
}
