/*
 * Wraps the mark-up in a root element and lets the XML parser call back for tags and text, which
 * become a flat list of elements. startElement pushes a style and endElement pops it. Both first
 * close the text gathered so far, so that a piece gets the style that was innermost while it was
 * read.
 */
#include "xlib/richtext/XLCoreTextParser.h"

#include "xlib/util/XLStringUtil.h"

#include <utf8.h>

XLCStyle* XLCStyleCreator::createStyle(const std::string& tag, const XmlAttributes& attributes) {
    if (tag == "br") return XLCSBr::sharedBr();
    if (tag == XLCSRoot::ROOT_NAME) return XLCSRoot::create();
    if (tag != "font") return XLCSNull::null();
    XLCSFont* font = XLCSFont::create();
    font->setColorString(attributes.get("color"));
    return font;
}

bool XLCoreTextParser::init() {
    _styles = XLStack::create();
    _elements = Array::create();
    return XLXMLParser::init();
}

// XML allows these nowhere, not even as entities.
static bool isForbidden(char32_t code) {
    return (code < ' ' && code != '\n' && code != '\t') || code == 0xFFFE || code == 0xFFFF;
}

std::string XLCoreTextParser::escape(const std::string& text) {
    static constexpr std::pair<char32_t, const char*> entities[] = {
        {'&', "&amp;"},  {'<', "&lt;"},    {'>', "&gt;"},
        {'"', "&quot;"}, {'\'', "&apos;"}, {'\n', "&#10;"},  // in an attribute a plain one would become a blank
    };
    std::string valid = text, escaped;
    // Has to come before the loop: the unchecked decoder does not test the bytes and could run
    // past the end of a broken sequence.
    XLStringUtil::fix_utf8_string(valid);
    for (auto next = valid.begin(); next != valid.end();) {
        const char32_t code = utf8::unchecked::next(next);
        // Text that is escaped already is escaped again: "&amp;" becomes "&amp;amp;".
        const auto* entity = std::ranges::find_if(entities, [code](const auto& each) { return each.first == code; });
        if (entity != std::end(entities)) escaped += entity->second;
        else if (!isForbidden(code)) utf8::append(code, std::back_inserter(escaped));
    }
    return escaped;
}

std::string XLCoreTextParser::plainText(const std::string& text) {
    XLCoreTextParser* parser = create();
    if (!parser->parse(text)) return text;
    std::string plain;
    for (Ref* element : *parser->getElements()) plain += as<XLCElement>(element)->getText();
    return plain;
}

bool XLCoreTextParser::parse(std::string_view text) {
    std::string document = XLCSRoot::ROOT_START;
    document.append(text).append(XLCSRoot::ROOT_END);
    std::erase(document, '\r');  // XML would take one for a line feed
    return XLXMLParser::parse(document.data(), static_cast<int>(document.size()));
}

void XLCoreTextParser::startElement(const std::string& tag, const XmlAttributes& attributes) {
    // Before the push, so that in "a<font>b</font>" the "a" still goes to the outer style.
    endText();
    _styles->push_back(XLCStyleCreator::createStyle(tag, attributes));
}

void XLCoreTextParser::endElement(const std::string&) {
    endText();
    // Any text inside was dropped by endText, so a break adds just this one empty element.
    if (innermostStyle()->getIsIndepentdent()) addElement({});
    _styles->pop_back();
}

void XLCoreTextParser::endText() {
    // Empties _text even when the piece is dropped below, so that it can't slip into the next one.
    const std::string text = std::exchange(_text, {});
    if (!text.empty() && !innermostStyle()->getIsIndepentdent()) addElement(text);
}

void XLCoreTextParser::addElement(const std::string& text) {
    // Outer styles don't count: of "<x>a<font>b</font></x>" the "a" is dropped and the "b" is
    // kept.
    if (innermostStyle() == XLCSNull::null()) return;
    XLCElement* element = XLCElement::create();
    element->setText(text);
    element->setStyle(innermostStyle());
    _elements->addObject(element);
}
