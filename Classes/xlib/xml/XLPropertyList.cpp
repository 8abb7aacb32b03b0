/*
 * Builds nested Dictionary, Array and String objects from the events of parseXml. A stack holds
 * the open containers, and each value goes into the one on top, under the last key read if that is
 * a dictionary.
 */
#include "xlib/xml/XLPropertyList.h"

#include "engine/platform/Xml.h"

using namespace eng;

namespace {

class PropertyListReader : public XmlHandler {
public:
    Dictionary* getRoot() const { return _outside->at<Dictionary>(0); }

    void startElement(const std::string& name, const XmlAttributes&) override {
        // Drops the white space between tags, so that a value holds just the pieces of text since
        // its own start tag.
        _text.clear();
        if (name != "dict" && name != "array") return;
        Ref* container = name == "dict" ? static_cast<Ref*>(Dictionary::create()) : Array::create();
        // The container joins its parent before it is filled, because the keys inside it overwrite
        // _key.
        add(container);
        _open.push_back(container);
    }
    void text(const std::string& text) override { _text += text; }
    void endElement(const std::string& name) override {
        if (name == "dict" || name == "array") _open.pop_back();
        else if (name == "key") _key = _text;
        else if (name == "true" || name == "false") add(String::create(name));
        else if (name != "plist") add(String::create(_text));
    }

private:
    void add(Ref* value) {
        if (auto* dictionary = as<Dictionary>(_open.back())) dictionary->setObject(value, _key);
        else static_cast<Array*>(_open.back())->addObject(value);
    }

    Array* _outside = Array::create();
    // The lowest entry is _outside, so the outermost value has a container to go into as well.
    std::vector<Ref*> _open{_outside};
    std::string _key, _text;
};

}  // namespace

Dictionary* readPropertyList(std::string_view document) {
    PropertyListReader reader;
    return parseXml(document, reader) ? reader.getRoot() : nullptr;
}
