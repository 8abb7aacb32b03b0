/*
 * Carries item specifications from XML to rows and from a row to an object. The XML handler keeps
 * the ids of the open elements on a stack; items are written as they come, while the children of a
 * group are gathered and written by storeParents at the end. For an object, the row is split into
 * attributes, its class is looked up, and each attribute becomes a property.
 */
#include "service/item/XCItemsParser.h"

#include "engine/platform/Xml.h"
#include "service/direct/XCJava2Cpp.h"
#include "service/item/XCDbAssitant.h"
#include "service/object/XCReflection.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLStringUtil.h"

#include <map>
#include <set>

namespace {

// Takes groups and specifications for what they are by their names alone; all other elements only enclose them.
class XCXMLParser : public XmlHandler {
public:
    explicit XCXMLParser(XCDbAssitant& database) : _database(database) {}

    void startElement(const std::string& name, const XmlAttributes& attributes) override {
        const std::string& id = attributes.get("id");
        // Group is tested first, so a name with both words counts as a group. The element's own id
        // is pushed only afterwards, so the top of the stack is still its parent.
        if (name.find("Group") != name.npos) storeGroup(id);
        else if (name.find("ItemSpec") != name.npos) storeItem(id, attributes);
        // An empty id or one of white space counts as none. Something is pushed all the same,
        // because endElement pops once for each element.
        bool blank = std::all_of(id.begin(), id.end(), XLStringUtil::isWhitespaceAndNewlineCharacter);
        _enclosing.push_back(blank ? "" : id);
    }
    void endElement(const std::string&) override { _enclosing.pop_back(); }

    // At the end, when all children of a group are known.
    void storeParents() {
        for (const auto& [id, group] : _parents) _database.insertGroup(id, group.parent, group.children);
    }

private:
    struct Parent {
        std::string parent, children;
        std::set<std::string> known;
    };

    void storeGroup(const std::string& id) {
        // The stack begins with two empty ids, so there is a grandparent even for the outermost
        // element.
        const std::string &parent = _enclosing.back(), &grandparent = _enclosing[_enclosing.size() - 2];
        if (parent.empty()) return _database.insertGroup("topRoot", "top", id);
        Parent& group = _parents[parent];
        // For group c inside b inside a, the entry of b gets the parent a and the child c. If
        // nothing with an id encloses b, its parent is "topRoot".
        group.parent = grandparent.empty() ? "topRoot" : grandparent;
        // The set keeps out repeats: the children x, y, x give "x,y".
        if (group.known.insert(id).second) group.children.append(group.children.empty() ? "" : ",").append(id);
    }

    void storeItem(const std::string& id, const XmlAttributes& attributes) {
        // An item needs a group, so one whose direct parent has no id is left out.
        if (_enclosing.back().empty()) return;
        std::string row;
        // The attributes id 7 and class a.PHero become "id=7" and "class=a.PHero" with the split
        // character between them.
        for (const auto& [name, value] : attributes) {
            if (!row.empty()) row += XCDbAssitant::dbItemAttributeSplit;
            row.append(name).append("=").append(value);
        }
        _database.insertItem(id, _enclosing.back(), row);
    }

    XCDbAssitant& _database;
    std::map<std::string, Parent> _parents;
    std::vector<std::string> _enclosing{"", ""};  // the ids of the elements around, empty where there is none
};

}  // namespace

bool XCItemsParser::parseWithString(XCDbAssitant& database, std::string_view document) {
    XCXMLParser parser(database);
    const bool isWhole = parseXml(document, parser);
    // Also needed after a break, or the groups gathered up to there would get no rows.
    parser.storeParents();
    return isWhole;
}

// The result points into the given strings, so they have to outlive it. It is empty when no
// attribute begins with the mark.
static std::string_view classIn(const std::vector<std::string>& attributes) {
    constexpr std::string_view mark = "class=";
    for (std::string_view attribute : attributes)
        if (attribute.starts_with(mark)) return attribute.substr(mark.size());
    return {};
}

XCAsObject* XCItemsParser::createModelFromAtts(std::string_view text) {
    std::vector<std::string> attributes = XLStringUtil::split(text, XCDbAssitant::dbItemAttributeSplit);
    const RTTIClassDescriptor* descriptor = XCJava2Cpp::getClassFromJavaClassName(classIn(attributes));
    auto* object = descriptor ? XLReflection::create<XCAsObject>(descriptor->getName()) : nullptr;
    if (!object) return nullptr;
    for (const std::string& attribute : attributes) {
        std::vector<std::string> parts = XLStringUtil::split(attribute, '=');
        if (parts.empty() || parts[0].empty()) continue;
        // "name=" and a bare "name" both have no value; the property is then set to the null
        // object instead of being passed over.
        bool hasValue = parts.size() > 1 && !parts[1].empty();
        object->setProperty(parts[0], hasValue ? XCReflection::createValueFromStringAndGetterFunName(object, parts[1], parts[0])
                                               : NullBox::null());
    }
    return object;
}
