#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/reflect/ValueBox.h"

class XLCElement;
class XLCStyle;

// Stands for a line break among the nodes of a text.
class XLCNewLine : public NullBox {
public:
    static XLCNewLine* sharedInstance() {
        static auto* instance = new XLCNewLine;
        return instance;
    }
};

// Turns a rich text (XLCoreTextParser) into nodes, one label for each character.
class XLCoreNodesSupport : public Ref {
public:
    static XLCoreNodesSupport* sharedSupport() { return shared<XLCoreNodesSupport>(); }
    bool init() { return true; }

    // The text wrapped to the width: a block of its letters, centred by the widest line.
    XLNode* createNodeWithCoreText(const std::string& text, float fontSize, const Size& size);

    // The labels (XLLabelTTF) and line breaks (XLCNewLine) of a text, for those who place them themselves. One that is not
    // well-formed is shown as it is written.
    Array* createNodes(const std::string& text, float fontSize);
    Array* createSubNodes(const XLCElement* element, float fontSize);
    // Null for a character that shows nothing.
    Ref* createSubNode(const std::string& character, float fontSize, XLCStyle* style);

    // Puts all children of the node in one row.
    void updateLayout(XLNode* node) { node->alignItemsHorizontallyWithPadding(0, true); }
};
