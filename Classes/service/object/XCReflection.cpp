/*
 * Reads and writes properties by name, trying the fields of the class through XLReflection first
 * and the object's dictionary after that. getProperty and setProperty take the name as one piece;
 * getPropertyFromObject and setPropertyToObject split it at the dots and use them for each step.
 * Cloning collects everything in one dictionary and sends each entry through setPropertyToObject,
 * so the target's class decides whether it lands in a field.
 */
#include "service/object/XCReflection.h"

#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLStringUtil.h"

#include <cstdlib>

Ref* XCReflection::getProperty(const XCAsObject* object, std::string_view name) {
    bool found = false;
    // The flag tells a field whose value is null from a name that is no field; only the latter is
    // looked up in the dictionary.
    Ref* value = XLReflection::invokeGetterFuncWithSubName(const_cast<XCAsObject*>(object), name, &found);
    return found ? value : object->getDict()->objectForKey(name);
}

void XCReflection::setProperty(XCAsObject* object, std::string_view name, Ref* value) {
    if (!XLReflection::invokeSetterFuncWithSubName(object, name, value))
        object->getDict()->setObject(value ? value : NullBox::null(), name);
}

Ref* XCReflection::getPropertyFromObject(const XCAsObject* object, std::string_view name) {
    // Without a field "hero", the name "hero.level" is a single key of the dictionary.
    size_t dot = name.find('.');
    if (dot == name.npos || !XLReflection::hasGetterFuncWithSubName(object, name.substr(0, dot)))
        return getProperty(object, name);
    // For "a.b.c" the object becomes a, then its b, and "c" is left for the last lookup. Only the
    // first piece has to be a field. A piece that is missing or no XCAsObject ends the walk with
    // null.
    for (; object && dot != name.npos; dot = name.find('.')) {
        object = as<XCAsObject>(getProperty(object, name.substr(0, dot)));
        name.remove_prefix(dot + 1);
    }
    return object ? getProperty(object, name) : nullptr;
}

void XCReflection::setPropertyToObject(XCAsObject* object, std::string_view name, Ref* value) {
    size_t dot = name.find('.');
    if (dot == name.npos || !XLReflection::hasSetterFuncWithSubName(object, name.substr(0, dot)))
        return setProperty(object, name, value);
    // The walk only reads. An object missing on the way is not created, and the value is then
    // dropped.
    for (; object && dot != name.npos; dot = name.find('.')) {
        object = as<XCAsObject>(getProperty(object, name.substr(0, dot)));
        name.remove_prefix(dot + 1);
    }
    if (object) setProperty(object, name, value);
}

Dictionary* XCReflection::getPropertiesFromObject(XCAsObject* object) {
    // The entries go into a new dictionary because the fields are added to it, and the object's
    // own one must stay as it is.
    Dictionary* values = Dictionary::create();
    for (const auto& [key, value] : *object->getDict()) values->setObject(value, key);
    return XLReflection::getGetterFuncsDict(object, values);
}

void XCReflection::clonePropertiesFromObject(XCAsObject* source, XCAsObject* target, const std::set<std::string>* exclude) {
    if (!source || !target) return;
    // The loop walks the collected copy, so the setters may change either object's dictionary
    // meanwhile.
    for (const auto& [key, value] : *getPropertiesFromObject(source))
        if (!exclude || !exclude->contains(key)) setPropertyToObject(target, key, value);
}

Ref* XCReflection::createValueFromStringAndGetterFunName(Ref* object, const std::string& text, std::string_view name) {
    const RTTIMethodDescriptor* method = XLReflection::findMethodWithSubName(object, name, RTTIMethodDescriptor::setter);
    if (!method) return String::create(text);
    switch (method->getType()->getParameterType()->getTag()) {
        case RTTIType::Int: return box(XLStringUtil::str2int(text));
        case RTTIType::Float: return box(static_cast<float>(std::atof(text.c_str())));
        // "0", "false" and an empty text are false; anything else, "no" included, is true.
        case RTTIType::Bool: return box(!text.empty() && text != "0" && text != "false");
        case RTTIType::Text: return String::create(text);
        case RTTIType::LongLong: return box(XLStringUtil::str2longlong(text));
        case RTTIType::EngineArray: return as<Array>(XCAsObject::createObjectWithJsonStr(XLStringUtil::replace(text, "'", "\"")));
        default: return NullBox::null();
    }
}
