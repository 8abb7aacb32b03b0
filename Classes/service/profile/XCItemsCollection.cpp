/*
 * Keeps a player's items in a list and in an index by uid, and replaces them with what the server
 * sends. startLoading asks for them by the owner's uid and the property name; dataUpdateEvent
 * takes the answer, empties both containers and passes each record to addRecord, which makes an
 * item and adds it. insertItem and removeItem also look after the item's owner id and its pointer
 * to the collection.
 */
#include "service/profile/XCItemsCollection.h"

#include "service/model/XCModelBaseManager.h"
#include "service/profile/XCAbstractUserProfile.h"
#include "service/remote/XCRemoting.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XCItemsCollection)

bool XCItemsCollection::init() {
    setOwnerProperty("ownedItems");
    setSource(Array::create());
    setItemsMap(Dictionary::create());
    return XCEventDispatcher::init();
}

// ---------------------------------------------------------------- items

void XCItemsCollection::adopt(XCOwnedItem* item) {
    // In a collection without an owner the item keeps the owner id it has.
    if (getOwner()) item->setOwnerId(getOwner()->getUid());
    item->setCollection(this);
}

void XCItemsCollection::insertItem(XCOwnedItem* item, int index) {
    adopt(item);
    if (!item->getUid().empty()) getItemsMap()->setObject(item, item->getUid());
    getSource()->insertObject(item, index);
}

XCOwnedItem* XCItemsCollection::removeItem(XCOwnedItem* item) {
    if (!getSource()->containsObject(item)) return nullptr;
    item->setOwnerId("");
    item->setCollection(nullptr);
    // The uid may lead to a newer item by now.
    if (getItemByUID(item->getUid()) == item) getItemsMap()->removeObjectForKey(item->getUid());
    // The list may hold the last reference, so the item has to be kept before it is taken out, or
    // the returned pointer would lead nowhere.
    keepForFrame(item);
    getSource()->removeObject(item);
    return item;
}

void XCItemsCollection::updateItem(XCOwnedItem* item) {
    if (!getSource()->containsObject(item)) return addItem(item);
    adopt(item);
    getItemsMap()->setObject(item, item->getUid());
}

void XCItemsCollection::removeAllItems() {
    getSource()->removeAllObjects();
    getItemsMap()->removeAllObjects();
}

// ---------------------------------------------------------------- loading

void XCItemsCollection::startLoading() {
    XCAsObject* params = XCAsObject::create();
    params->setProperty("user_uid", getOwner()->getUid());
    params->setProperty("property", getOwnerProperty());
    XCRemoting* remoting = XCRemoting::create();
    remoting->setCommand(XC_ITEMSLOAD_SERVICE);
    remoting->setParams(params);
    remoting->addTaskListener(this, &XCItemsCollection::dataUpdateEvent);
    remoting->execute();
}

void XCItemsCollection::dataUpdateEvent(XCZazaCloudEvent* event) {
    // Comes first, so that no later event of this task reaches the collection.
    event->getTarget()->removeTaskListener(this);
    const XCResponse* answer = event->getTarget()->getResponse();
    // Only a completed task with data counts as success. An answer with no records in it does
    // count, and empties the collection.
    const XCAsObject* records = event->getType() == XC_TASK_COMPLETE ? answer->getData() : nullptr;
    if (!records) return _loadListener.tell(false, event);

    removeAllItems();
    for (const auto& [name, record] : *records->getDict())
        if (auto* properties = as<XCAsObject>(record)) addRecord(properties, answer->getMapping());
    // Told last, so the listener already finds the new items.
    _loadListener.tell(true, event);
}

// The server may shorten the names of properties. The mapping leads from the short name to the real one.
static void restoreNames(Dictionary* properties, const Dictionary* mapping) {
    for (const auto& [shortName, name] : *mapping) {
        // Held here because removing the short name may drop the last reference. Removal comes
        // before insertion, so a name mapped to itself keeps its value. With "n" mapped to "name",
        // the entry n: 5 becomes name: 5.
        RefPtr<Ref> value = properties->objectForKey(shortName);
        if (!value || !as<String>(name)) continue;
        properties->removeObjectForKey(shortName);
        properties->setObject(value, as<String>(name)->getText());
    }
}

void XCItemsCollection::addRecord(XCAsObject* record, const XCAsObject* mapping) {
    // Has to come first, since uid and itemId are read below by their real names.
    if (mapping) restoreNames(record->getDict(), mapping->getDict());
    // A record whose uid is empty or blank is skipped.
    if (XLStringUtil::isEmpty(XLStringUtil::trim(record->getPropertyStdStr("uid")))) return;
    XCOwnedItem* item = XCModelBaseManager::sharedManager()->createModelItem(getItemType(), record->getPropertyStdStr("itemId"));
    if (!item) return;
    // The uid must be in the item before addItem, which indexes by it. The owner id from the
    // record is then replaced by that of the owner.
    item->parseFromObject(record);
    addItem(item);
}
