#include "xlib/richtext/XLCoreNodesSupport.h"

#include "engine/text/TextLines.h"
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

static char32_t letterOf(const Node* label) {
    std::vector<char32_t> letters;
    decodeText(static_cast<const XLLabelTTF*>(label)->getString(), letters);
    return letters.empty() ? U' ' : letters.front();
}

// How many of the line's last letters go to the next line together with this one: no comma begins a line, and no number is torn.
static int lettersBoundTo(const XLLabelTTF* next, const XLNode* line) {
    const auto& letters = line->getChildren();
    char32_t after = letterOf(next);
    for (int bound = 0; bound < std::ssize(letters); ++bound) {
        const char32_t before = letterOf(letters[letters.size() - 1 - bound]);
        if (mayBreak(before, after)) return bound;
        after = before;
    }
    return 0;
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
        if (!isFresh && (!label || width + labelSize.width > size.width)) {
            XLNode* full = line;
            const int bound = label ? lettersBoundTo(label, full) : 0;
            startLine(true);
            for (int i = 0; i < bound; ++i) {
                const RefPtr<Node> letter = full->getChildren()[full->getChildrenCount() - bound + i];
                letter->removeFromParent();
                line->addChild(letter);
                width += letter->getContentSize().width;
            }
        }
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
