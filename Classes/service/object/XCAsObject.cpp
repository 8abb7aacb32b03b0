/*
 * Turns JSON text into a tree of property objects and back, and gives access to single properties
 * by name. Reading goes through fill, which converts each member with toObject; a nested object
 * comes back to fill by way of initWithJsonValue. Writing goes through getJsonObj and toJson,
 * which call each other for nested objects and see dictionary entries alone. The typed getters
 * rest on getProperty, which turns the null marker into a null pointer.
 */
#include "service/object/XCAsObject.h"

#include "service/object/XCReflection.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLJson.h"

#include <json/writer.h>

#include <climits>

XL_REGISTER(XCAsObject)

// ---------------------------------------------------------------- from JSON

// An answer has tens of thousands of values, so they go to their owner directly and not by way of the pool.
static RefPtr<Ref> toObject(const Json::Value& value);

template <class T, class... Args>
static RefPtr<Ref> newObject(Args&&... args) {
    return RefPtr<Ref>::adopt(new T(std::forward<Args>(args)...));
}

// A value that is no JSON object changes nothing, and both init methods still report success for
// it.
void XCAsObject::fill(const Json::Value& members) {
    if (!members.isObject()) return;
    // A plain object has no fields, so its members need not be looked for among them.
    bool plain = getClassDescriptor() == &RTTIDescriptor;
    for (auto member = members.begin(); member != members.end(); ++member) {
        // Start and end are taken instead of a string: this saves a copy for each member and keeps
        // a name whole that contains a zero byte.
        const char* end = nullptr;
        const char* start = member.memberName(&end);
        std::string_view name(start, static_cast<size_t>(end - start));
        RefPtr<Ref> value = toObject(*member);
        if (plain) getDict()->setObject(value, name);
        else XCReflection::setPropertyToObject(this, name, value);
    }
}

static RefPtr<Array> toArray(const Json::Value& elements) {
    auto array = RefPtr<Array>::adopt(new Array);
    array->storage().reserve(elements.size());
    // A null among the elements is an object without properties.
    for (const Json::Value& element : elements) array->addObject(element.isNull() ? newObject<XCAsObject>() : toObject(element));
    return array;
}

// The size decides the box: 2147483647 becomes an int, 2147483648 a long long. Getters look for an
// exact kind, so getPropertyInt reads the second one as 0.
static RefPtr<Ref> toNumber(long long value) {
    if (value >= INT_MIN && value <= INT_MAX) return newObject<NumberBox<int>>(static_cast<int>(value));
    return newObject<NumberBox<long long>>(value);
}

static RefPtr<Ref> toObject(const Json::Value& value) {
    // By the written kind: the library itself takes 3.0 for an integer.
    switch (value.type()) {
        // The shared marker keeps the name in the dictionary, so the member is written as null
        // again by toJson.
        case Json::nullValue: return NullBox::null();
        case Json::booleanValue: return newObject<NumberBox<bool>>(value.asBool());
        case Json::intValue: return toNumber(value.asInt64());
        case Json::uintValue: return toNumber(static_cast<long long>(value.asUInt64()));
        case Json::realValue: return newObject<NumberBox<float>>(value.asFloat());
        case Json::stringValue: return newObject<String>(value.asString());
        case Json::arrayValue: return toArray(value);
        case Json::objectValue: break;
    }
    auto object = RefPtr<XCAsObject>::adopt(new XCAsObject);
    object->initWithJsonValue(value);
    return object;
}

// The local pointer lets go of the object on return, so keepForFrame holds it for the caller. A
// root of null has no elements and therefore gives an empty Array, not a null pointer.
Ref* XCAsObject::createObjectWithJsonStr(const std::string& text) {
    Json::Value root;
    if (!parseJson(text, root)) return nullptr;
    if (root.isNull() || root.isArray()) return keepForFrame(toArray(root).get());
    return root.isObject() ? keepForFrame(toObject(root).get()) : nullptr;
}

bool XCAsObject::initWithJsonStr(const std::string& text) {
    Json::Value root;
    // The chain stops at the first failure, so fill sees only text that has been parsed; the comma
    // then makes the result true.
    return init() && parseJson(text, root) && (fill(root), true);
}

bool XCAsObject::initWithJsonValue(const Json::Value& value) {
    if (!init()) return false;
    fill(value);
    return true;
}

// ---------------------------------------------------------------- to JSON

// False for what has no form in JSON.
static bool toJson(Ref* object, bool insideArray, Json::Value& value) {
    if (auto* text = as<String>(object)) value = text->getText();
    else if (auto* number = as<NumberBox<int>>(object)) value = number->getValue();
    else if (auto* flag = as<NumberBox<bool>>(object)) value = flag->getValue();
    else if (auto* real = as<NumberBox<float>>(object)) value = static_cast<double>(real->getValue());
    else if (auto* large = as<NumberBox<long long>>(object)) value = static_cast<Json::Int64>(large->getValue());
    else if (auto* properties = as<XCAsObject>(object)) {
        value = Json::Value(Json::objectValue);
        properties->getJsonObj(value);
    } else if (insideArray) {
        // An array directly inside an array is left out, as is a null marker there: the elements
        // 1, [2], 3 are written as [1,3].
        return false;
    } else if (auto* array = as<Array>(object)) {
        value = Json::Value(Json::arrayValue);
        // One variable can serve all elements, since inside an array each branch that returns true
        // has assigned it before.
        Json::Value element;
        for (Ref* entry : *array)
            if (toJson(entry, true, element)) value.append(element);
    } else {
        // For the null marker, value is left as the caller made it, which is JSON null.
        return object == NullBox::null();
    }
    return true;
}

void XCAsObject::getJsonObj(Json::Value& value) const {
    for (const auto& [key, entry] : *getDict()) {
        // It must be new for each entry: toJson does not assign it for the null marker, and a
        // value from the entry before would be written instead of null.
        Json::Value member;
        if (toJson(entry, false, member)) value[key] = std::move(member);
    }
}

static std::string write(const XCAsObject* object, const char* indentation) {
    Json::StreamWriterBuilder builder;
    builder["indentation"] = indentation;
    // Counts significant digits. A float is widened to double before it is written, so 0.1 read
    // from JSON comes out as 0.1000000014901161.
    builder["precision"] = 16;
    builder["emitUTF8"] = true;
    Json::Value value;
    object->getJsonObj(value);
    return Json::writeString(builder, value) + "\n";
}

std::string XCAsObject::toJsonString() const { return write(this, ""); }

std::string XCAsObject::toJsonPertyString() const { return write(this, "   "); }

// ---------------------------------------------------------------- properties

Dictionary* XCAsObject::getDict() const {
    // Made on first use, even by a method that only reads, which is why the member is mutable.
    // Callers can rely on a dictionary being there.
    if (!_dict) _dict = RefPtr<Dictionary>::adopt(new Dictionary);
    return _dict;
}

Ref* XCAsObject::getProperty(PropertyName name) const {
    // A property that is present but null looks the same as a missing one from here on, so
    // hasProperty is false for both.
    Ref* value = name.isNull ? nullptr : XCReflection::getPropertyFromObject(this, name);
    return value == NullBox::null() ? nullptr : value;
}

const char* XCAsObject::getPropertyStr(PropertyName name) const {
    String* text = getPropertyCCStr(name);
    return text ? text->getCString() : nullptr;
}

std::string XCAsObject::getPropertyStdStr(PropertyName name) const {
    String* text = getPropertyCCStr(name);
    return text ? text->getText() : std::string();
}

template <class T>
static T unboxed(Ref* object) {
    auto* number = as<NumberBox<T>>(object);
    return number ? number->getValue() : T();
}

int XCAsObject::getPropertyInt(PropertyName name) const { return unboxed<int>(getProperty(name)); }

// Numbers that fit into 32 bits were boxed as int, so both kinds have to be tried: 7 is found as
// an int, 3000000000 as a long long.
long long XCAsObject::getPropertyLongLong(PropertyName name) const {
    Ref* value = getProperty(name);
    return as<NumberBox<long long>>(value) ? unboxed<long long>(value) : unboxed<int>(value);
}

bool XCAsObject::getPropertyBool(PropertyName name) const { return unboxed<bool>(getProperty(name)); }

float XCAsObject::getPropertyFloat(PropertyName name) const { return unboxed<float>(getProperty(name)); }

// To store a null under a name, pass NullBox::null(); a null pointer is ignored.
void XCAsObject::setProperty(PropertyName name, Ref* value) {
    if (value && !name.isNull) XCReflection::setPropertyToObject(this, name, value);
}

void XCAsObject::setProperty(PropertyName name, const char* value) {
    if (value) setProperty(name, String::create(value));
}
