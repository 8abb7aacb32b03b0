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
