/*
 * Reads an XML document with expat and passes its elements and texts on to an XmlHandler.
 * parseXml() gives expat a Document as user data, through which the callbacks reach the handler.
 * They run while the parser reads, so a handler may have received the beginning of a document that
 * turns out to be invalid.
 */
#include "engine/platform/Xml.h"

#include <expat.h>

#include <memory>

namespace eng {
namespace {

struct Document {
    XML_Parser parser;
    XmlHandler& handler;
};

void startElement(void* user, const char* name, const char** attributes) {
    XmlAttributes entries;
    // Names and values alternate up to a null: "id", "7", null makes one entry.
    for (; *attributes; attributes += 2) entries.add(attributes[0], attributes[1]);
    static_cast<Document*>(user)->handler.startElement(name, entries);
}

void endElement(void* user, const char* name) { static_cast<Document*>(user)->handler.endElement(name); }

void text(void* user, const char* text, int length) {
    // The text has no closing zero, and expat may deliver one run of text in several pieces.
    static_cast<Document*>(user)->handler.text(std::string(text, static_cast<size_t>(length)));
}

// A few lines of entities can unfold to gigabytes, and no document of the game needs them.
void refuseEntity(void* user, const char*, int, const char*, int, const char*, const char*, const char*, const char*) {
    // XML_FALSE means for good: XML_Parse() then reports an error. Built-in ones such as &amp;
    // need no declaration and still work.
    XML_StopParser(static_cast<Document*>(user)->parser, XML_FALSE);
}

}  // namespace

bool XmlAttributes::has(std::string_view name) const {
    return std::any_of(begin(), end(), [&](const auto& entry) { return entry.first == name; });
}

const std::string& XmlAttributes::get(std::string_view name) const {
    // Returned for a missing attribute, which therefore looks like an empty one; has() tells them
    // apart.
    static const std::string none;
    auto entry = std::find_if(begin(), end(), [&](const auto& each) { return each.first == name; });
    return entry == end() ? none : entry->second;
}

bool parseXml(std::string_view document, XmlHandler& handler) {
    std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser(XML_ParserCreate("UTF-8"), XML_ParserFree);
    if (!parser) return false;
    Document context{parser.get(), handler};
    XML_SetUserData(parser.get(), &context);
    XML_SetElementHandler(parser.get(), startElement, endElement);
    XML_SetCharacterDataHandler(parser.get(), text);
    XML_SetEntityDeclHandler(parser.get(), refuseEntity);
    // The true says that nothing follows, so a document that breaks off is an error.
    return XML_Parse(parser.get(), document.data(), static_cast<int>(document.size()), true) == XML_STATUS_OK;
}

}  // namespace eng
