#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace eng {

// Attributes of an XML element in the order of the document.
class XmlAttributes {
public:
    void add(std::string name, std::string value) { _entries.emplace_back(std::move(name), std::move(value)); }
    bool has(std::string_view name) const;
    // Empty when there is no such attribute.
    const std::string& get(std::string_view name) const;
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    size_t size() const { return _entries.size(); }

private:
    std::vector<std::pair<std::string, std::string>> _entries;
};

class XmlHandler {
public:
    virtual ~XmlHandler() = default;
    virtual void startElement(const std::string& /*name*/, const XmlAttributes&) {}
    virtual void endElement(const std::string& /*name*/) {}
    // A text between two tags may come in several pieces.
    virtual void text(const std::string& /*text*/) {}
};

// Reports a document in UTF-8 from first to last. False when it is not well-formed; what was reported before the fault
// stays. A document that declares entities of its own is refused.
bool parseXml(std::string_view document, XmlHandler& handler);

}  // namespace eng
