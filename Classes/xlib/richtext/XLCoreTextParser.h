#pragma once

#include "xlib/richtext/XLCStyle.h"
#include "xlib/util/XLStack.h"
#include "xlib/xml/XLXMLParser.h"

// A piece of a rich text, with the innermost style around it, which alone decides its look. A line break has no text.
class XLCElement : public Ref {
public:
    static XLCElement* create() { return make<XLCElement>(); }
    virtual bool init() { return true; }

    XL_VALUE(std::string, Text)
    XL_VALUE(XLCStyle*, Style)
};

class XLCStyleCreator {
public:
    static XLCStyle* createStyle(const std::string& tag, const XmlAttributes& attributes);
};

// Reads the mark-up of dialogs, tips and rewards: 普通<font color='#FF0000'>红色</font><br/>第二行
class XLCoreTextParser : public XLXMLParser {
public:
    static XLCoreTextParser* create() { return make<XLCoreTextParser>(); }
    bool init() override;

    // Makes any bytes, such as a name, safe in a text and in an attribute, here and in the mark-up of the chat.
    static std::string escape(const std::string& text);

    // Without the mark-up, in one line. What is not well-formed stays as it is.
    static std::string plainText(const std::string& text);

    // False when the text is not well-formed; what came before the fault is among the elements.
    bool parse(std::string_view text);
    // XLCElement, in the order of the text.
    Array* getElements() const { return _elements; }

protected:
    void startElement(const std::string& tag, const XmlAttributes& attributes) override;
    void endElement(const std::string& tag) override;
    void textHandler(const std::string& text) override { _text += text; }

private:
    XLCStyle* innermostStyle() const { return as<XLCStyle>(_styles->back()); }
    void endText();
    void addElement(const std::string& text);

    RefPtr<XLStack> _styles;
    RefPtr<Array> _elements;
    std::string _text;  // since the last tag
};
