#pragma once

#include "service/object/XCAsObject.h"

#include <set>

// Works on the properties of any property object: fields and dictionary alike.
class XCReflection {
public:
    // One property, dots being part of its name.
    static Ref* getProperty(const XCAsObject* object, std::string_view name);
    static void setProperty(XCAsObject* object, std::string_view name, Ref* value);
    // A name with dots leads into nested objects when its first piece is a field of the object.
    static Ref* getPropertyFromObject(const XCAsObject* object, std::string_view name);
    static void setPropertyToObject(XCAsObject* object, std::string_view name, Ref* value);

    // Dictionary entries and fields together. A field that is null is left out.
    static Dictionary* getPropertiesFromObject(XCAsObject* object);
    // Fields and dictionary entries, except those named in exclude. Nested objects are shared, not copied.
    static void clonePropertiesFromObject(XCAsObject* source, XCAsObject* target, const std::set<std::string>* exclude = nullptr);

    // The value that a text stands for as this property: of the kind that its setter takes, else a String. For an array the text
    // is JSON with single quotes. Null when such a text does not parse.
    static Ref* createValueFromStringAndGetterFunName(Ref* object, const std::string& text, std::string_view name);
};
