#pragma once

#include "service/model/XCOwnedItem.h"

// Makes the records of what a player owns.
class XCModelBaseManager : public Ref {
public:
    static XCModelBaseManager* sharedManager() { return shared<XCModelBaseManager>(); }
    bool init() { return true; }

    // Null when the name is none of an owned item.
    XCOwnedItem* createModelItem(const std::string& className, const std::string& itemId);
};
