/*
 * Shows mark-up by means of the plain label. setString joins the elements into plain letters and
 * builds beside them a list with one entry for each letter, its colour or none, then hands both to
 * the base class. showIn makes such a label for a container, after taking out the first one it
 * finds there.
 */
#include "xlib/richtext/XLRichLabel.h"

#include "engine/text/TextLines.h"
#include "xlib/node/XLNodeUtil.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/util/XLColor.h"

XL_REGISTER(XLRichLabel)

XLRichLabel* XLRichLabel::showIn(Node* container, const std::string& text, float fontSize, AlignX alignX, AlignY alignY) {
    if (!container) return nullptr;
    const auto& children = container->getChildren();
    const auto former = std::ranges::find_if(children, [](Node* child) { return as<XLRichLabel>(child) != nullptr; });
    if (former != children.end()) container->removeChild(*former);

    XLRichLabel* label = create("");
    label->setExactFontSize(fontSize);
    label->setAlignment(alignX, alignY);
    label->fitInto(container->getContentSize());
    label->setString(text);
    label->setAnchorPoint(XL_LEFT_BOTTOM);
    container->addChild(label);
    return label;
}

bool XLRichLabel::initWithString(const std::string& text, const Size& dimensions, float size, AlignX alignX, AlignY alignY) {
    // The base starts with an empty text, since the mark-up has to go through setString below to
    // be split into letters and colours.
    if (!XLLabelTTF::initWithString({}, dimensions, size, alignX, alignY)) return false;
    setString(text);
    return true;
}

void XLRichLabel::setString(const std::string& text) {
    XLCoreTextParser* parser = XLCoreTextParser::create();
    if (!parser->parse(text)) {
        // Otherwise the colours of the former text would stay for the new letters.
        setLetterColors({});
        return XLLabelTTF::setString(text);
    }
    std::string plain;
    LetterColors colors;
    std::vector<char32_t> letters;
    for (Ref* each : *parser->getElements()) {
        const auto* element = as<XLCElement>(each);
        const std::string run = element->getStyle() == XLCSBr::sharedBr() ? "\n" : element->getText();
        const auto* span = as<XLCSFont>(element->getStyle());
        decodeText(run, letters);
        // Counted in letters, not bytes: "红色" in a span adds two entries, though it has six bytes
        // in UTF-8.
        colors.insert(colors.end(), letters.size(), span ? std::optional(colorFromRGB(span->getColor())) : std::nullopt);
        plain += run;
    }
    setLetterColors(std::move(colors));
    XLLabelTTF::setString(plain);
}
