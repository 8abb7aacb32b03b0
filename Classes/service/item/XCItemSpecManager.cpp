/*
 * Reads the item specifications into two dictionaries, one by item id and one with a list for each
 * group id. The reading happens in init, when the shared manager is made, so it sees the database
 * recorded in the settings at that moment.
 */
#include "service/item/XCItemSpecManager.h"

#include "service/item/XCDbAssitant.h"

static RefPtr<XCItemSpecManager>& theManager() {
    // The pointer is never deleted, so the manager is not destroyed with the static objects at
    // exit.
    static auto* manager = new RefPtr<XCItemSpecManager>;
    return *manager;
}

XCItemSpecManager* XCItemSpecManager::sharedManager() {
    if (!theManager()) theManager() = make<XCItemSpecManager>();
    return theManager();
}

void XCItemSpecManager::purgeSharedTextureCache() { theManager() = nullptr; }

bool XCItemSpecManager::init() {
    _items = Dictionary::create();
    _groups = Dictionary::create();
    loadToCache();
    return true;
}

void XCItemSpecManager::loadToCache() {
    XCDbAssitant database;
    database.init();
    for (Ref* entry : *database.getAllItems()) {
        // readItems adds nothing but XCItemSpec objects, so no checked cast is needed.
        auto* item = static_cast<XCItemSpec*>(entry);
        getGroupWithGroupID(item->getGroupID())->addObject(item);
        _items->setObject(item, item->getId());
    }
}

// Makes the empty list when a group is first met, so that the loader can add to it at once.
Array* XCItemSpecManager::getGroupWithGroupID(const std::string& groupId) {
    if (!getItemsForGroupID(groupId)) _groups->setObject(Array::create(), groupId);
    return getItemsForGroupID(groupId);
}
