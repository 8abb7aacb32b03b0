#include "xlib/richtext/XLCoreNodesSupport.h"

#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr float lineGap = 2;

Array* XLCoreNodesSupport::createNodes(const std::string& text, float fontSize) {
    Array* nodes = Array::create();
    XLCoreTextParser* parser = XLCoreTextParser::create();
    if (!parser->parse(text)) return nodes;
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
    XLNode* block = XLNode::create();
    XLNode* line = nullptr;
    float width = 0, widest = 0, lineHeight = 0;
    bool isFresh = false;  // what comes first on a new line stays there, however wide, and a break there adds no line
    auto startLine = [&](bool fresh) {
        line = XLNode::create();
        block->addChild(line);
        width = 0;
        isFresh = fresh;
    };

    startLine(false);
    for (Ref* each : *createNodes(text, fontSize)) {
        auto* label = as<XLLabelTTF>(each);
        const Size labelSize = label ? label->getContentSize() : Size();
        if (!isFresh && (!label || width + labelSize.width > size.width)) startLine(true);
        if (!label) continue;
        line->addChild(label);
        width += labelSize.width;
        widest = std::max(widest, width);
        lineHeight = std::max(lineHeight, labelSize.height);
        isFresh = false;
    }

    const auto& lines = block->getChildren();
    float height = 0;
    for (auto each = lines.rbegin(); each != lines.rend(); ++each) {
        updateLayout(as<XLNode>(*each));
        (*each)->setAnchorPoint(XL_LEFT_BOTTOM);
        (*each)->setPosition((size.width - widest) / 2, height);
        height += lineHeight + lineGap;
    }
    block->setContentSize({size.width, height - lineGap});
    return block;
}
