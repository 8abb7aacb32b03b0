#pragma once

#include "service/object/XCAsObject.h"

#include <set>

// A record with an identifier of its own.
class XCModelBase : public XCAsObject {
    XL_CLASS(XCModelBase, XCAsObject)
    XL_FIELD(std::string, Uid)

    // Takes over all properties of another property object, but those named in exclude. Any other object changes nothing.
    virtual void parseFromObject(Ref* source, const std::set<std::string>* exclude = nullptr);
};

// Begins a record that mirrors a class of the server: the one of the same name without the leading "XC", in the given package.
#define XL_RECORD(Self, Base, package)                                         \
    XL_CLASS(Self, Base)                                                       \
    virtual const char* javaClass() const { return #Self + 2; }                \
    virtual const char* javaPackage() const { return package; }
