#pragma once

#include "engine/base/Containers.h"

#include <string>
#include <string_view>
#include <vector>

using namespace eng;

class RTTIClassDescriptor;

// The mix-in of every class that the registry knows.
class XLReflectable {
public:
    virtual ~XLReflectable() = default;
    // The registered name, by which everything else about the class is found.
    virtual const char* getClassName() const = 0;
    virtual const RTTIClassDescriptor* getClassDescriptor() const = 0;
};

// What kind of value a member takes or gives. Entries live as long as the process and are never retained.
class RTTIType : public Ref {
public:
    enum Tag {
        Unknown = 0,
        Void = 1,
        Int = 7,
        Float = 11,
        Bool = 13,
        Class = 15,
        Pointer = 16,
        Derived = 17,
        Method = 18,
        Text = 19,
        LongLong = 20,
        EngineObject = 21,
        EngineArray = 22,
        EngineDictionary = 23,
    };

    constexpr explicit RTTIType(int tag) : _tag(tag) {}
    int getTag() const { return _tag; }
    bool isBuiltin() const { return _tag < 14; }
    virtual std::string getTypeName() const;

    // Usable from any static initialiser.
    static const RTTIType unknownType, voidType, intType, floatType, boolType, strType, longlongType, engineObjectType,
        engineArrayType, engineDictionaryType;

private:
    int _tag;
};

// A pointer to a registered class.
class RTTIPtrType : public RTTIType {
public:
    explicit RTTIPtrType(const RTTIClassDescriptor* target) : RTTIType(Pointer), _target(target) {}
    const RTTIClassDescriptor* getTarget() const { return _target; }
    std::string getTypeName() const override;

private:
    const RTTIClassDescriptor* _target;
};

// A base class, as the type of the field that stands for it.
class RTTIDerivedType : public RTTIType {
public:
    explicit RTTIDerivedType(const RTTIClassDescriptor* base) : RTTIType(Derived), _base(base) {}
    const RTTIClassDescriptor* getBaseClass() const { return _base; }
    std::string getTypeName() const override;

private:
    const RTTIClassDescriptor* _base;
};

// A member function: at most one parameter, or a result.
class RTTIMethodType : public RTTIType {
public:
    RTTIMethodType(const RTTIClassDescriptor* owner, const RTTIType* result, const RTTIType* parameter)
        : RTTIType(Method), _owner(owner), _result(result), _parameter(parameter) {}

    const RTTIType* getReturnType() const { return _result; }
    // Null for a member without parameter.
    const RTTIType* getParameterType() const { return _parameter; }
    std::string getTypeName() const override;
    std::string getMethodDeclaration(const std::string& name) const;

    // The result is written to the given storage of the result's type; arguments hold a pointer to the value of the parameter.
    // Pointers travel as Ref*. Nothing happens when the object, or an object that is passed, is of another class.
    virtual void invoke(void* result, Ref* object, void** arguments) const = 0;

private:
    const RTTIClassDescriptor* _owner;
    const RTTIType* _result;
    const RTTIType* _parameter;
};

// The only field that a class describes: the one that stands for its registered base, named after it.
class RTTIFieldDescriptor : public Ref {
public:
    explicit RTTIFieldDescriptor(const RTTIClassDescriptor* base) : _type(base) {}
    const char* getName() const;
    const RTTIType* getType() const { return &_type; }

private:
    RTTIDerivedType _type;
};

class RTTIMethodDescriptor : public Ref {
public:
    static constexpr int getter = 0x1000, setter = 0x2000;            // what operations test
    static constexpr int getterFlags = 0x1110, setterFlags = 0x2110;  // what entries carry; handlers carry 0

    RTTIMethodDescriptor(const char* name, int flags, const RTTIMethodType* type) : _name(name), _flags(flags), _type(type) {}
    const char* getName() const { return _name; }
    int getFlags() const { return _flags; }
    const RTTIMethodType* getType() const { return _type; }
    void invoke(void* result, Ref* object, void** arguments) const { _type->invoke(result, object, arguments); }
    std::string getMethodDeclaration() const { return _type->getMethodDeclaration(_name); }

private:
    const char* _name;
    int _flags;
    const RTTIMethodType* _type;
};

// The registry's entry of one class. Classes make theirs with XL_REGISTER (Reflect.h), while the library loads and in any order:
// a base is only pointed to then.
class RTTIClassDescriptor : public RTTIType {
public:
    using Describe = std::vector<RTTIMethodDescriptor*> (*)();
    using Create = Ref* (*)();

    // Builds the entry and adds it to the registry.
    RTTIClassDescriptor(const char* name, size_t size, const RTTIClassDescriptor* base, Describe describe, Create create);
    // An empty entry that is not registered.
    RTTIClassDescriptor(const char* name, size_t size) : RTTIType(Class), _name(name), _size(size) {}

    const char* getName() const { return _name; }
    size_t getSize() const { return _size; }
    std::string getTypeName() const override { return _name; }
    // Null when the class has no registered base.
    const RTTIClassDescriptor* getBaseClass() const { return _base; }
    // The class itself counts.
    bool isDerivedFrom(const RTTIClassDescriptor* other) const;

    // A new object on which init has not run, owned by the caller; null for an abstract class.
    Ref* newInstance() const { return _create ? _create() : nullptr; }

    // By exact name, in this class only.
    const RTTIMethodDescriptor* findMethod(std::string_view name) const;
    const RTTIFieldDescriptor* findField(std::string_view name) const;
    // Sorted by name.
    const std::vector<RTTIMethodDescriptor*>& getMethods() const { return *_methods; }
    const std::vector<RTTIFieldDescriptor*>& getFields() const { return *_fields; }

    const RTTIClassDescriptor* getNext() const { return _next; }

private:
    friend class RTTIRepository;

    const char* _name;
    size_t _size;
    const RTTIClassDescriptor* _base = nullptr;
    Create _create = nullptr;
    // Never freed: objects that end with the process may still be asked for their members.
    std::vector<RTTIMethodDescriptor*>* _methods = new std::vector<RTTIMethodDescriptor*>;
    std::vector<RTTIFieldDescriptor*>* _fields = new std::vector<RTTIFieldDescriptor*>;
    const RTTIClassDescriptor* _next = nullptr;
    const RTTIClassDescriptor* _nextInBucket = nullptr;
    unsigned _hash = 0;
};

// All registered classes by name.
class RTTIRepository {
public:
    static RTTIRepository* getInstance() { return &theRepository; }

    // False when the name is taken; the first class keeps it.
    bool addClass(RTTIClassDescriptor* descriptor);
    const RTTIClassDescriptor* findClass(std::string_view name) const;
    // The class registered last; the others follow by getNext().
    const RTTIClassDescriptor* getFirstClass() const { return _first; }

    static unsigned hashFunction(std::string_view name);

private:
    static constexpr unsigned bucketCount = 1013;
    static RTTIRepository theRepository;

    const RTTIClassDescriptor* _first = nullptr;
    const RTTIClassDescriptor* _buckets[bucketCount] = {};
};
