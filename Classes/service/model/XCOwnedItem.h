#pragma once

#include "service/model/XCItemSpec.h"

class XCItemsCollection;

// Something that a player owns. It stands in a collection of his profile.
class XCOwnedItem : public XCModelBase {
    XL_CLASS(XCOwnedItem, XCModelBase)
    XL_FIELD(std::string, ItemId)  // of its specification
    XL_FIELD(std::string, OwnerId)
    XL_FIELD(std::string, OwnerProperty)
    XL_VALUE(std::string, UniqueIdentifierString)
    XL_VALUE(bool, Active)

    XCItemsCollection* getCollection() const { return _collection; }
    void setCollection(XCItemsCollection* collection) { _collection = collection; }

    // Null while the store has no specification of this id. Once found it stays, whatever becomes of the id.
    XCItemSpec* getItemSpec();

private:
    WeakPtr<XCItemsCollection> _collection;
    RefPtr<XCItemSpec> _itemSpec;
};

// Begins the record of something that a player owns, with the property of the profile that collects it.
#define XL_OWNED(Self, Base, package, collection) \
    XL_RECORD(Self, Base, package)                \
    bool init() override {                        \
        if (!Base::init()) return false;          \
        setOwnerProperty(collection);             \
        return true;                              \
    }
