#pragma once

#include "engine/platform/Xml.h"
#include "xlib/asset/XLBundle.h"

// Reads an XML document event by event. A subclass gives its elements a meaning.
class XLXMLParser : public Ref, private XmlHandler {
public:
    virtual bool init() { return true; }
    // False when the document is not well-formed or cannot be read; what came before the fault has been reported.
    bool parse(const char* data, int length);
    bool parse(const std::string& fileName, XLBundleDir dir);

protected:
    void startElement(const std::string& name, const XmlAttributes& attributes) override = 0;
    void endElement(const std::string& name) override = 0;
    // What stands between two tags may come in several pieces.
    virtual void textHandler(const std::string& text) = 0;

    // Empty when there is no such attribute.
    static const std::string& valueForKey(std::string_view key, const XmlAttributes& attributes, bool* found = nullptr);

private:
    void text(const std::string& text) final { textHandler(text); }
};
