/*
 * Spells types as text and keeps the described classes so that they can be found by name. A class
 * descriptor sorts its methods as it is constructed and then enters itself in the single
 * repository, which chains it into a hash bucket and into a list of all entries. Methods and
 * fields are found by binary search, classes by hash. The chains run through the descriptors
 * themselves, so a registered one has to stay alive as long as the repository is searched.
 */
#include "xlib/reflect/RTTI.h"

#include <algorithm>
#include <cstring>

// Other files register their classes before this one may be initialised, so all of this is constant.
constinit const RTTIType RTTIType::unknownType{Unknown}, RTTIType::voidType{Void}, RTTIType::intType{Int},
    RTTIType::floatType{Float}, RTTIType::boolType{Bool}, RTTIType::strType{Text}, RTTIType::longlongType{LongLong},
    RTTIType::engineObjectType{EngineObject}, RTTIType::engineArrayType{EngineArray},
    RTTIType::engineDictionaryType{EngineDictionary};
constinit RTTIRepository RTTIRepository::theRepository;

std::string RTTIType::getTypeName() const {
    switch (_tag) {
        case Unknown: return "<?>";
        case Void: return "void";
        case Int: return "int";
        case Float: return "float";
        case Bool: return "bool";
        case Text: return "std::string";
        case LongLong: return "long long";
        case EngineObject: return "Ref*";
        case EngineArray: return "Array*";
        case EngineDictionary: return "Dictionary*";
        default: return "???";
    }
}

std::string RTTIPtrType::getTypeName() const { return std::string(_target->getName()) + "*"; }

std::string RTTIDerivedType::getTypeName() const { return _base->getName(); }

// A field goes by the name of its type's base class, so findField is asked for a base class by
// name.
const char* RTTIFieldDescriptor::getName() const { return _type.getBaseClass()->getName(); }

std::string RTTIMethodType::getTypeName() const {
    // For a method of class A that takes an int and returns nothing this gives "void(A::*)(int)";
    // getMethodDeclaration gives "void A::f(int);" for the name f.
    return _result->getTypeName() + "(" + _owner->getName() + "::*)(" + (_parameter ? _parameter->getTypeName() : "") + ")";
}

std::string RTTIMethodType::getMethodDeclaration(const std::string& name) const {
    return _result->getTypeName() + " " + _owner->getName() + "::" + name + "(" + (_parameter ? _parameter->getTypeName() : "") +
           ");";
}

namespace {

struct ByName {
    // The search uses this form and the sort the other. Both have to order names alike, or the
    // binary search would miss entries.
    bool operator()(const auto* entry, std::string_view name) const { return entry->getName() < name; }
    bool operator()(const auto* left, const auto* right) const { return std::strcmp(left->getName(), right->getName()) < 0; }
};

template <class Entry>
const Entry* findByName(const std::vector<Entry*>& sorted, std::string_view name) {
    auto place = std::lower_bound(sorted.begin(), sorted.end(), name, ByName());
    // lower_bound stops at the first name that is not smaller, which is a different one when the
    // name is absent, hence the comparison.
    return place != sorted.end() && (*place)->getName() == name ? *place : nullptr;
}

}  // namespace

RTTIClassDescriptor::RTTIClassDescriptor(const char* name, size_t size, const RTTIClassDescriptor* base, Describe describe,
                                         Create create)
    : RTTIType(Class), _name(name), _size(size), _base(base), _create(create) {
    *_methods = describe();
    // Methods of the same name keep the order in which describe listed them, and findMethod
    // returns the first.
    std::stable_sort(_methods->begin(), _methods->end(), ByName());
    // This is the one field added here, so the list needs no sorting for findField.
    if (base) _fields->push_back(new RTTIFieldDescriptor(base));
    RTTIRepository::getInstance()->addClass(this);
}

// A class counts as derived from itself. For null the walk runs off the end and the answer is
// false.
bool RTTIClassDescriptor::isDerivedFrom(const RTTIClassDescriptor* other) const {
    const RTTIClassDescriptor* level = this;
    while (level && level != other) level = level->_base;
    return level != nullptr;
}

const RTTIMethodDescriptor* RTTIClassDescriptor::findMethod(std::string_view name) const { return findByName(*_methods, name); }

const RTTIFieldDescriptor* RTTIClassDescriptor::findField(std::string_view name) const { return findByName(*_fields, name); }

unsigned RTTIRepository::hashFunction(std::string_view name) {
    unsigned hash = 0;
    // Each character enters at the low byte, and the byte pushed out at the top is merged back in
    // there: "AB" gives 0x4142. The unsigned char keeps characters above 127 from spreading into
    // the higher bits.
    for (unsigned char c : name) hash = ((hash << 8) ^ c) | (hash >> 24);
    return hash;
}

bool RTTIRepository::addClass(RTTIClassDescriptor* descriptor) {
    // The first class of a name stays; a later one is not linked in and cannot be found.
    if (findClass(descriptor->getName())) return false;
    descriptor->_hash = hashFunction(descriptor->getName());
    const RTTIClassDescriptor*& bucket = _buckets[descriptor->_hash % bucketCount];
    // The new entry becomes the head of its bucket and the old head its successor; the list of all
    // classes grows the same way.
    descriptor->_nextInBucket = std::exchange(bucket, descriptor);
    descriptor->_next = std::exchange(_first, descriptor);
    return true;
}

const RTTIClassDescriptor* RTTIRepository::findClass(std::string_view name) const {
    // Different names can share a bucket or even a hash, so the name decides in the end; comparing
    // the stored hashes first spares most string comparisons.
    unsigned hash = hashFunction(name);
    const RTTIClassDescriptor* entry = _buckets[hash % bucketCount];
    while (entry && (entry->_hash != hash || entry->getName() != name)) entry = entry->_nextInBucket;
    return entry;
}
