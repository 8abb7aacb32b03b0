#pragma once

#include "xlib/reflect/RTTI.h"
#include "xlib/reflect/ValueBox.h"

// Properties by name. A property is called by its key, such as "num" for getNum and setNum; its value travels as an object:
// numbers in a NumberBox, texts in a String, other objects as themselves, and nothing as the NullBox.
class XLReflection : public Ref {
public:
    static XLReflection* sharedInstance();

    static const RTTIClassDescriptor* findClass(std::string_view name) { return RTTIRepository::getInstance()->findClass(name); }
    // Null for an object that is not reflectable.
    static const RTTIClassDescriptor* findClass(const Ref* object);
    // An object on which init has not run; null for a name that is not registered.
    static RefPtr<Ref> newInstance(std::string_view name);
    // The same, initialised and handed to the pool; null also when it is no T or its init fails.
    template <class T>
    static T* create(std::string_view name) {
        RefPtr<Ref> object = newInstance(name);
        T* made = as<T>(object);
        return made && made->init() ? keepForFrame(made) : nullptr;
    }

    // "getNum" and "num". Names of less than four letters stay as they are.
    static std::string funcNameToSub(std::string_view name);
    // With RTTIMethodDescriptor::setter or ::getter.
    static std::string funcNameSubToName(std::string_view sub, int flags);

    // In the class, then in its bases.
    static const RTTIMethodDescriptor* findMethodWithFunName(const RTTIClassDescriptor* descriptor, std::string_view name);
    static const RTTIMethodDescriptor* findMethodWithSubName(const RTTIClassDescriptor* descriptor, std::string_view sub,
                                                             int flags);
    static const RTTIMethodDescriptor* findMethodWithSubName(const Ref* object, std::string_view sub, int flags) {
        return findMethodWithSubName(findClass(object), sub, flags);
    }
    static bool hasSetterFuncWithSubName(const Ref* object, std::string_view sub) {
        return findMethodWithSubName(object, sub, RTTIMethodDescriptor::setter);
    }
    static bool hasGetterFuncWithSubName(const Ref* object, std::string_view sub) {
        return findMethodWithSubName(object, sub, RTTIMethodDescriptor::getter);
    }

    // Converts the value to what the setter takes; where that is not possible the property stays as it is.
    static void invokeSetterFunc(Ref* object, const RTTIMethodDescriptor* method, Ref* value);
    // False when there is no such setter.
    static bool invokeSetterFuncWithSubName(Ref* object, std::string_view sub, Ref* value);
    static Ref* getValueFromMethod(Ref* object, const RTTIMethodDescriptor* method);
    // found tells a missing getter from one that gives null.
    static Ref* invokeGetterFuncWithSubName(Ref* object, std::string_view sub, bool* found = nullptr);
    // Calls a handler with its sender. False when the class has none of that name.
    static bool invokeHandler(Ref* object, std::string_view name, Ref* sender);

    // The text as a value of the kind that the property's getter gives; a String when there is no getter.
    static Ref* createValueFromStringAndGetterFunName(Ref* object, const std::string& text, std::string_view sub);

    using Methods = std::vector<const RTTIMethodDescriptor*>;
    // Those of the bases first. One that a class declares again is listed twice.
    static Methods getGetterFuncs(const RTTIClassDescriptor* descriptor);
    static Methods getSetterFuncs(const RTTIClassDescriptor* descriptor);
    // Of the class alone, by a bit of the flags.
    static Methods getFuncsWithFlag(const RTTIClassDescriptor* descriptor, int mask);
    // The values of all getters by key, without those that are null; added to the dictionary when one is given.
    static Dictionary* getGetterFuncsDict(Ref* object, Dictionary* values = nullptr);

    // Every registered class with its members, for the log.
    static std::string showAllClass();
};
