#pragma once

#include "service/event/XCEventDispatcher.h"
#include "xlib/reflect/Reflect.h"
#include "xlib/reflect/ValueBox.h"

#include <json/value.h>

// A text in any form. It may be null, as getPropertyStr gives it, and then names nothing.
struct PropertyName : std::string_view {
    PropertyName(const char* text) : std::string_view(text ? std::string_view(text) : std::string_view()), isNull(!text) {}
    PropertyName(const std::string& text) : std::string_view(text) {}
    PropertyName(std::string_view text) : std::string_view(text) {}

    bool isNull = false;
};

// What every server record derives from: an object whose properties can be reached by name. A property that the class declares
// as a field goes to that field; all others are kept in a dictionary of the object.
class XCAsObject : public XCEventDispatcher, public XLReflectable {
    XL_CLASS(XCAsObject, void)

    // Null when the text does not parse.
    static XCAsObject* createWithJsonStr(const std::string& text) {
        return makeWith<XCAsObject>(&XCAsObject::initWithJsonStr, text);
    }
    static XCAsObject* createWithJsonValue(const Json::Value& value) {
        return makeWith<XCAsObject>(&XCAsObject::initWithJsonValue, value);
    }
    // An XCAsObject for a JSON object, an Array for an array or null; null for anything else.
    static Ref* createObjectWithJsonStr(const std::string& text);

    virtual bool initWithJsonStr(const std::string& text);
    virtual bool initWithJsonValue(const Json::Value& value);

    // What is kept here under names that are no fields.
    Dictionary* getDict() const;

    // A name with dots leads into the objects that fields hold: "hero.level".
    Ref* getProperty(PropertyName name) const;
    bool hasProperty(PropertyName name) const { return getProperty(name); }
    // Each gives 0, empty or null for a property that is missing or of another kind. Whole numbers beyond 32 bits are long long,
    // and getPropertyFloat reads only what was written with a fraction.
    XCAsObject* getPropertyAsObj(PropertyName name) const { return as<XCAsObject>(getProperty(name)); }
    Array* getPropertyArray(PropertyName name) const { return as<Array>(getProperty(name)); }
    String* getPropertyCCStr(PropertyName name) const { return as<String>(getProperty(name)); }
    const char* getPropertyStr(PropertyName name) const;
    std::string getPropertyStdStr(PropertyName name) const;
    int getPropertyInt(PropertyName name) const;
    long long getPropertyLongLong(PropertyName name) const;
    bool getPropertyBool(PropertyName name) const;
    float getPropertyFloat(PropertyName name) const;

    // A null object sets nothing.
    void setProperty(PropertyName name, Ref* value);
    void setProperty(PropertyName name, int value) { setProperty(name, box(value)); }
    void setProperty(PropertyName name, long long value) { setProperty(name, box(value)); }
    void setProperty(PropertyName name, bool value) { setProperty(name, box(value)); }
    void setProperty(PropertyName name, float value) { setProperty(name, box(value)); }
    void setProperty(PropertyName name, const char* value);
    void setProperty(PropertyName name, const std::string& value) { setProperty(name, String::create(value)); }

    // Only what the dictionary holds: a record with fields is first copied into a plain object (XCReflection).
    void getJsonObj(Json::Value& value) const;
    // On one line, and with a line feed at the end.
    std::string toJsonString() const;
    std::string toJsonPertyString() const;

private:
    void fill(const Json::Value& members);

    mutable RefPtr<Dictionary> _dict;
};

// Begins a record that mirrors a class of the server: the one of the same name without the leading "XC", in the given package.
#define XL_RECORD(Self, Base, package)                          \
    XL_CLASS(Self, Base)                                        \
    virtual const char* javaClass() const { return &#Self[2]; } \
    virtual const char* javaPackage() const { return package; }
