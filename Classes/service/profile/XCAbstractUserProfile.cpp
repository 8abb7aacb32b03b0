/*
 * Takes over the login answer of a player, loads his collections and reports the outcome to the
 * listeners. updateUserData copies the properties and, when items load automatically, goes on to
 * updateUserItems, which starts a load for each collection; the callbacks count the successes.
 * Collections must be entered with addCollection before that, because loading, counting and the
 * exclusions in parseFromObject all go by _collections.
 */
#include "service/profile/XCAbstractUserProfile.h"

#include "service/XCZazaCloud.h"
#include "service/event/XCEventTypes.h"
#include "service/event/XCZazaCloudEvent.h"
#include "xlib/text/XLLocal.h"

#include <SDL_log.h>

XL_REGISTER(XCAbstractUserProfile)

bool XCAbstractUserProfile::init() {
    // Must be there before createItemCollection runs, since addCollection finds the collection by
    // its property name.
    setOwnedItems(XCItemsCollection::create());
    return XCModelBase::init();
}

void XCAbstractUserProfile::createItemCollection() { addCollection("ownedItems", "XCOwnedItem"); }

void XCAbstractUserProfile::addCollection(const char* propertyName, const char* itemClass) {
    auto* collection = as<XCItemsCollection>(getProperty(propertyName));
    if (!collection) return SDL_Log("[error] the profile has no collection %s", propertyName);
    // The type is the class that loaded records become, the owner supplies the uid for the
    // request, and the property name tells the server which collection is meant.
    collection->setItemType(itemClass);
    collection->setOwner(this);
    collection->setOwnerProperty(propertyName);
    _collections.emplace_back(collection);
}

void XCAbstractUserProfile::parseFromObject(Ref* source, const std::set<std::string>* exclude) {
    // A copy, so that the caller's exclusions stay in force and his set is not changed.
    std::set<std::string> kept;
    if (exclude) kept = *exclude;
    for (const auto& collection : _collections) kept.insert(collection->getOwnerProperty());
    XCModelBase::parseFromObject(source, &kept);
}

void XCAbstractUserProfile::updateUserData(XCAsObject* data) {
    if (!data) return tell(XC_ITEMS_LOADED_ERROR, XLLocal::localized("服务器错误 (login data = NULL)"));
    parseFromObject(data);
    if (XCZazaCloud::sharedInstance()->getAutoLoadItems()) updateUserItems();
    else tell(XC_ITEMS_LOADED);
}

void XCAbstractUserProfile::updateUserItems() {
    // Each round counts from zero. With no collection entered, no callback comes and no event is
    // sent.
    _loadedCount = 0;
    for (const auto& collection : _collections)
        collection->load(this, &XCAbstractUserProfile::updateUserItemsSuccessed, &XCAbstractUserProfile::updateUserItemsFailed);
}

void XCAbstractUserProfile::updateUserItemsSuccessed(XCZazaCloudEvent*) {
    // With three collections, the third success sends the event.
    if (++_loadedCount == static_cast<int>(_collections.size())) tell(XC_ITEMS_LOADED);
}

// It does not count, so after any failure "items_loaded" stays out.
void XCAbstractUserProfile::updateUserItemsFailed(XCZazaCloudEvent* event) { tell(XC_ITEMS_LOADED_ERROR, event->getMessage()); }

void XCAbstractUserProfile::tell(const char* type, const std::string& message) {
    XCZazaCloudEvent* event = XCZazaCloudEvent::createWithType(type);
    event->setMessage(message);
    event->setCurrentTarget(this);
    dispatchEvent(event);
}
