#include "xlib/richtext/XLCoreTextParser.h"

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

std::string XLCoreTextParser::escape(const std::string& text) {
    std::string escaped;
    for (char each : text) {
        if (each == '&') escaped += "&amp;";
        else if (each == '<') escaped += "&lt;";
        else escaped += each;
    }
    return escaped;
}

bool XLCoreTextParser::parse(std::string_view text) {
    std::string document = XLCSRoot::ROOT_START;
    document.append(text).append(XLCSRoot::ROOT_END);
    std::erase(document, '\r');  // XML would take one for a line feed
    return XLXMLParser::parse(document.data(), static_cast<int>(document.size()));
}

void XLCoreTextParser::startElement(const std::string& tag, const XmlAttributes& attributes) {
    endText();
    _styles->push_back(XLCStyleCreator::createStyle(tag, attributes));
}

void XLCoreTextParser::endElement(const std::string&) {
    endText();
    if (innermostStyle()->getIsIndepentdent()) addElement({});
    _styles->pop_back();
}

void XLCoreTextParser::endText() {
    const std::string text = std::exchange(_text, {});
    if (!text.empty() && !innermostStyle()->getIsIndepentdent()) addElement(text);
}

void XLCoreTextParser::addElement(const std::string& text) {
    if (innermostStyle() == XLCSNull::null()) return;
    XLCElement* element = XLCElement::create();
    element->setText(text);
    element->setStyle(innermostStyle());
    _elements->addObject(element);
}
