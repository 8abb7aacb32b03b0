#include "xlib/reflect/XLReflection.h"

#include "xlib/util/XLStringUtil.h"

#include <cctype>
#include <climits>
#include <cmath>

namespace {

// The accessor's name, put together without touching the heap for any name that the game has.
class AccessorName {
public:
    AccessorName(std::string_view sub, int flags) {
        std::string_view prefix = flags & RTTIMethodDescriptor::setter   ? "set"
                                  : flags & RTTIMethodDescriptor::getter ? "get"
                                                                         : "";
        _length = prefix.size() + sub.size();
        char* name = _length <= sizeof _short ? _short : (_long.resize(_length), _long.data());
        std::copy(prefix.begin(), prefix.end(), name);
        std::copy(sub.begin(), sub.end(), name + prefix.size());
        if (!sub.empty()) name[prefix.size()] = static_cast<char>(std::toupper(static_cast<unsigned char>(sub[0])));
    }
    operator std::string_view() const { return {_long.empty() ? _short : _long.data(), _length}; }

private:
    char _short[64];
    std::string _long;
    size_t _length;
};

template <class T>
void call(Ref* object, const RTTIMethodDescriptor* method, T value) {
    void* arguments[] = {&value};
    method->invoke(nullptr, object, arguments);
}

template <class T>
T result(Ref* object, const RTTIMethodDescriptor* method) {
    T value{};
    method->invoke(&value, object, nullptr);
    return value;
}

void callWithNothing(Ref* object, const RTTIMethodDescriptor* method) {
    switch (method->getType()->getParameterType()->getTag()) {
        case RTTIType::Int: return call(object, method, 0);
        case RTTIType::LongLong: return call(object, method, 0LL);
        case RTTIType::Float: return call(object, method, 0.0f);
        case RTTIType::Bool: return call(object, method, false);
        case RTTIType::Text: return call(object, method, std::string());
        default: return call<Ref*>(object, method, nullptr);
    }
}

// Toward zero; what an int cannot hold ends at its border.
template <class Integer>
Integer truncated(float value) {
    if (std::isnan(value)) return 0;
    if (value >= static_cast<float>(std::numeric_limits<Integer>::max())) return std::numeric_limits<Integer>::max();
    if (value <= static_cast<float>(std::numeric_limits<Integer>::min())) return std::numeric_limits<Integer>::min();
    return static_cast<Integer>(value);
}

template <class Number>
void callWithNumber(Ref* object, const RTTIMethodDescriptor* method, Number value) {
    switch (method->getType()->getParameterType()->getTag()) {
        case RTTIType::Int:
            if constexpr (std::is_same_v<Number, float>) return call(object, method, truncated<int>(value));
            else return call(object, method, static_cast<int>(value));  // the low 32 bits
        case RTTIType::LongLong:
            if constexpr (std::is_same_v<Number, float>) return call(object, method, truncated<long long>(value));
            else return call(object, method, static_cast<long long>(value));
        case RTTIType::Float: return call(object, method, static_cast<float>(value));
        default: return;
    }
}

bool takesObjects(int tag) {
    return tag == RTTIType::Pointer || tag == RTTIType::EngineObject || tag == RTTIType::EngineArray ||
           tag == RTTIType::EngineDictionary;
}

void collect(const RTTIClassDescriptor* descriptor, int flag, XLReflection::Methods& methods) {
    if (!descriptor) return;
    collect(descriptor->getBaseClass(), flag, methods);
    for (const RTTIMethodDescriptor* method : descriptor->getMethods())
        if (method->getFlags() & flag) methods.push_back(method);
}

}  // namespace

XLReflection* XLReflection::sharedInstance() {
    static auto* instance = new XLReflection;
    return instance;
}

const RTTIClassDescriptor* XLReflection::findClass(const Ref* object) {
    auto* reflectable = dynamic_cast<const XLReflectable*>(object);
    return reflectable ? reflectable->getClassDescriptor() : nullptr;
}

RefPtr<Ref> XLReflection::newInstance(std::string_view name) {
    const RTTIClassDescriptor* descriptor = findClass(name);
    return descriptor ? RefPtr<Ref>::adopt(descriptor->newInstance()) : nullptr;
}

std::string XLReflection::funcNameToSub(std::string_view name) {
    if (name.size() < 4) return std::string(name);
    std::string sub(name.substr(3));
    sub[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(sub[0])));
    return sub;
}

std::string XLReflection::funcNameSubToName(std::string_view sub, int flags) { return std::string(AccessorName(sub, flags)); }

const RTTIMethodDescriptor* XLReflection::findMethodWithFunName(const RTTIClassDescriptor* descriptor, std::string_view name) {
    for (; descriptor; descriptor = descriptor->getBaseClass())
        if (const RTTIMethodDescriptor* method = descriptor->findMethod(name)) return method;
    return nullptr;
}

const RTTIMethodDescriptor* XLReflection::findMethodWithSubName(const RTTIClassDescriptor* descriptor, std::string_view sub,
                                                                int flags) {
    return descriptor ? findMethodWithFunName(descriptor, AccessorName(sub, flags)) : nullptr;
}

void XLReflection::invokeSetterFunc(Ref* object, const RTTIMethodDescriptor* method, Ref* value) {
    if (!method || !method->getType()->getParameterType()) return;
    if (!value || value == NullBox::null()) return callWithNothing(object, method);

    int tag = method->getType()->getParameterType()->getTag();
    if (auto* text = as<String>(value)) {
        if (tag == RTTIType::Text) call(object, method, text->getText());
    } else if (auto* number = as<NumberBox<int>>(value)) {
        callWithNumber(object, method, number->getValue());
    } else if (auto* flag = as<NumberBox<bool>>(value)) {
        if (tag == RTTIType::Bool) call(object, method, flag->getValue());
    } else if (auto* real = as<NumberBox<float>>(value)) {
        callWithNumber(object, method, real->getValue());
    } else if (auto* large = as<NumberBox<long long>>(value)) {
        callWithNumber(object, method, large->getValue());
    } else if (takesObjects(tag)) {
        call<Ref*>(object, method, value);
    }
}

bool XLReflection::invokeSetterFuncWithSubName(Ref* object, std::string_view sub, Ref* value) {
    const RTTIMethodDescriptor* method = findMethodWithSubName(object, sub, RTTIMethodDescriptor::setter);
    invokeSetterFunc(object, method, value);
    return method;
}

Ref* XLReflection::getValueFromMethod(Ref* object, const RTTIMethodDescriptor* method) {
    if (!method) return nullptr;
    int tag = method->getType()->getReturnType()->getTag();
    switch (tag) {
        case RTTIType::Int: return box(result<int>(object, method));
        case RTTIType::Float: return box(result<float>(object, method));
        case RTTIType::Bool: return box(result<bool>(object, method));
        case RTTIType::LongLong: return box(result<long long>(object, method));
        case RTTIType::Text: return String::create(result<std::string>(object, method));
        default: return takesObjects(tag) ? result<Ref*>(object, method) : nullptr;
    }
}

Ref* XLReflection::invokeGetterFuncWithSubName(Ref* object, std::string_view sub, bool* found) {
    const RTTIMethodDescriptor* method = findMethodWithSubName(object, sub, RTTIMethodDescriptor::getter);
    if (found) *found = method;
    return getValueFromMethod(object, method);
}

bool XLReflection::invokeHandler(Ref* object, std::string_view name, Ref* sender) {
    const RTTIMethodDescriptor* method = findMethodWithFunName(findClass(object), name);
    if (!method || !method->getType()->getParameterType() || !takesObjects(method->getType()->getParameterType()->getTag()))
        return false;
    RefPtr<Ref> owner = object, from = sender;  // the handler may let go of both
    call<Ref*>(object, method, sender);
    return true;
}

Ref* XLReflection::createValueFromStringAndGetterFunName(Ref* object, const std::string& text, std::string_view sub) {
    String* string = String::create(text);
    const RTTIMethodDescriptor* method = findMethodWithSubName(object, sub, RTTIMethodDescriptor::getter);
    if (!method) return string;
    switch (method->getType()->getReturnType()->getTag()) {
        case RTTIType::Int: return box(string->intValue());
        case RTTIType::Float: return box(string->floatValue());
        case RTTIType::Bool: return box(string->boolValue());
        case RTTIType::Text: return string;
        case RTTIType::LongLong: return box(XLStringUtil::str2longlong(text));
        default: return NullBox::null();
    }
}

XLReflection::Methods XLReflection::getGetterFuncs(const RTTIClassDescriptor* descriptor) {
    Methods methods;
    collect(descriptor, RTTIMethodDescriptor::getter, methods);
    return methods;
}

XLReflection::Methods XLReflection::getSetterFuncs(const RTTIClassDescriptor* descriptor) {
    Methods methods;
    collect(descriptor, RTTIMethodDescriptor::setter, methods);
    return methods;
}

XLReflection::Methods XLReflection::getFuncsWithFlag(const RTTIClassDescriptor* descriptor, int mask) {
    Methods methods;
    for (const RTTIMethodDescriptor* method : descriptor->getMethods())
        if (method->getFlags() & mask) methods.push_back(method);
    return methods;
}

Dictionary* XLReflection::getGetterFuncsDict(Ref* object, Dictionary* values) {
    if (!values) values = Dictionary::create();
    for (const RTTIMethodDescriptor* method : getGetterFuncs(findClass(object)))
        if (Ref* value = getValueFromMethod(object, method)) values->setObject(value, funcNameToSub(method->getName()));
    return values;
}

std::string XLReflection::showAllClass() {
    std::string text;
    for (auto* entry = RTTIRepository::getInstance()->getFirstClass(); entry; entry = entry->getNext()) {
        text += entry->getTypeName();
        for (const RTTIFieldDescriptor* field : entry->getFields()) text += " : " + field->getType()->getTypeName();
        text += "\n";
        for (const RTTIMethodDescriptor* method : entry->getMethods()) text += "    " + method->getMethodDeclaration() + "\n";
    }
    return text;
}
