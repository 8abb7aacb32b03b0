/*
 * Feeds a document from memory or from a bundle to parseXml, with the parser itself as the handler
 * that gets the events.
 */
#include "xlib/xml/XLXMLParser.h"

bool XLXMLParser::parse(const char* data, int length) {
    // A negative length would turn into a huge size_t.
    return data && length > 0 && parseXml({data, static_cast<size_t>(length)}, *this);
}

bool XLXMLParser::parse(const std::string& fileName, XLBundleDir dir) {
    return parseXml(XLBundle::sharedBundleForDir(dir)->createString(fileName)->getText(), *this);
}

const std::string& XLXMLParser::valueForKey(std::string_view key, const XmlAttributes& attributes, bool* found) {
    if (found) *found = attributes.has(key);
    return attributes.get(key);
}
