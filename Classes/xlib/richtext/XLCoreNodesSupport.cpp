/*
 * Parses a rich text into elements, splits their text into characters and makes a label or the
 * shared line break of each. createNodes gives these as one flat list. createNodeWithCoreText lets
 * XLTextFlow set that list into lines below the origin of a block, then shifts the letters so that
 * the block begins at zero.
 */
#include "xlib/richtext/XLCoreNodesSupport.h"

#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/richtext/XLTextFlow.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr float lineGap = 2;

Array* XLCoreNodesSupport::createNodes(const std::string& text, float fontSize) {
    Array* nodes = Array::create();
    XLCoreTextParser* parser = XLCoreTextParser::create();
    if (!parser->parse(text)) {
        // It is shown as it is written.
        parser = XLCoreTextParser::create();
        // A new parser is needed, as the first still holds the elements from before the fault.
        parser->parse(XLCoreTextParser::escape(text));
    }
    for (Ref* element : *parser->getElements()) nodes->addObjectsFromArray(createSubNodes(as<XLCElement>(element), fontSize));
    return nodes;
}

Array* XLCoreNodesSupport::createSubNodes(const XLCElement* element, float fontSize) {
    Array* nodes = Array::create();
    if (element->getStyle() == XLCSBr::sharedBr()) nodes->addObject(XLCNewLine::sharedInstance());
    for (const std::string& character : XLStringUtil::splitToOneWord(element->getText())) {
        if (Ref* node = createSubNode(character, fontSize, element->getStyle())) nodes->addObject(node);
    }
    return nodes;
}

Ref* XLCoreNodesSupport::createSubNode(const std::string& character, float fontSize, XLCStyle* style) {
    if (character == "\t" || character == "\r") return nullptr;
    if (character == "\n") return XLCNewLine::sharedInstance();
    XLLabelTTF* label = XLLabelTTF::create(character, fontSize);
    label->setShadowVisible(true);
    if (auto* font = as<XLCSFont>(style)) label->setColor(font->getColor());
    return label;
}

XLNode* XLCoreNodesSupport::createNodeWithCoreText(const std::string& text, float fontSize, const Size& size) {
    const Array* nodes = createNodes(text, fontSize);
    float lineHeight = 0;
    for (Ref* each : *nodes) {
        if (auto* label = as<XLLabelTTF>(each)) lineHeight = std::max(lineHeight, label->getContentSize().height);
    }

    XLNode* block = XLNode::create();
    XLTextFlow flow(block, size.width, lineHeight + lineGap);
    bool isFresh = false;  // a break there adds no line
    for (Ref* each : *nodes) {
        auto* label = as<XLLabelTTF>(each);
        // Breaks in a row start one line only: "a", two breaks and "b" give two lines, not three.
        if (label) flow.add(label);
        else if (!isFresh) flow.startLine(lineHeight + lineGap);
        isFresh = !label;
    }

    float widest = 0;
    for (const Node* letter : block->getChildren())
        widest = std::max(widest, letter->getPositionX() + letter->getContentSize().width);
    // getY is zero or less. Two lines of height 20 step down by 22, so the block is 20 + 22 = 42
    // high.
    const float height = lineHeight - flow.getY();
    // A widest line of 60 in a width of 100 moves the letters right by 20; one wider than the
    // block begins at its left edge.
    const Vec2 corner{std::max(size.width - widest, 0.0f) / 2, height};
    for (Node* letter : block->getChildren()) letter->setPosition(corner + letter->getPosition());
    block->setContentSize({size.width, height});
    return block;
}
