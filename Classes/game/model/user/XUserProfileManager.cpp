/*
 * Keeps the player's profiles in step with the server's answers and reckons time on the server's
 * clock. An answer enters through handleActionResult: first the attributes of the user, then the
 * collections of the custom profile, then the item lists, whose records find their collection by
 * name through reflection. Changed items are noted in the event and told to observers through the
 * notification center. enterMainGame and leaveMainGame bracket a session; after leaving, answers
 * are ignored until a user profile is set again.
 */
#include "game/model/user/XUserProfileManager.h"

#include "game/model/definition/XCGServerDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/XNewHandUtil.h"
#include "game/model/user/PerPlayer.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "service/direct/XCJava2Cpp.h"
#include "service/event/XCZazaCloudEvent.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLTimeUtil.h"

bool XUserProfileManager::init() {
    setCustomProfile(XCustomProfile::create());
    return true;
}

// ---------------------------------------------------------------- the main game

void XUserProfileManager::enterMainGame() {
    // Created by its class name, which can yield null; hence the checks wherever the scheduler is
    // used.
    setUserScheduler(XLReflection::create<MainGameClock>("XUserScheduler"));
    if (getUserScheduler()) getUserScheduler()->start();
}

void XUserProfileManager::leaveMainGame() {
    // The clock is cleaned while the manager still holds it and before the profiles go.
    if (getUserScheduler()) getUserScheduler()->clean();
    setUserScheduler(nullptr);
    setClientProfile(nullptr);
    // Replaced by a new one rather than by null, so there is a custom profile outside the main
    // game too, as after init.
    setCustomProfile(XCustomProfile::create());
    setUserProfile(nullptr);
    dropPerPlayerState();
    XNewHandUtil::sharedXNewHandUtil()->updateNewHandNum(XNewHandUtil::Nothing);
    XUserProfileNotifCenter::sharedCenter()->removeALLObserver();
}

void XUserProfileManager::applicationWillEnterForeground() {
    if (getUserScheduler()) getUserScheduler()->setEnterForgroundTag(true);
}

// ---------------------------------------------------------------- answers

namespace {

using Notif = XUserProfileItemsNotif;

// The lists of an answer in the order in which they count, and where the event notes their items.
constexpr struct {
    // The order matters when one answer names an item twice: added and updated, the update finds
    // the new item; added and removed, it ends up gone.
    const char* list;
    int operation;
    Array* (XCZazaCloudEvent::*items)() const;
} changes[] = {
    {"added", Notif::Added, &XCZazaCloudEvent::getItemsAdd},
    {"updated", Notif::Updated, &XCZazaCloudEvent::getItemsUpdate},
    {"removed", Notif::Removed, &XCZazaCloudEvent::getItemsRemove},
};

void forEachRecord(XCAsObject* lists, const char* name, auto work) {
    const Array* records = lists->getPropertyArray(name);
    for (int i = 0; records && i < records->count(); ++i)
        if (XCAsObject* record = records->at<XCAsObject>(i)) work(record);
}

RefPtr<XCOwnedItem> createItem(const RTTIClassDescriptor* type, XCAsObject* record) {
    // The new instance is adopted, so an object that turns out to be no owned item, or whose init
    // fails, is released on return.
    auto object = RefPtr<Ref>::adopt(type->newInstance());
    auto* item = as<XCOwnedItem>(object);
    if (!item || !item->init()) return nullptr;
    item->parseFromObject(record);
    return item;
}

bool isWhole(Ref* value) { return as<NumberBox<int>>(value) || as<NumberBox<long long>>(value); }

// Whether a value of an answer is what was there. A field keeps whole numbers in its own size.
bool isSame(Ref* known, Ref* told) {
    if (known == told) return true;
    // Compared by value, not by class: an int 5 in the item equals a long long 5 in the answer.
    if (isWhole(told)) return isWhole(known) && asLong(known) == asLong(told);
    // Once the dynamic classes are equal, the casts of the known value below cannot fail.
    if (!known || typeid(*known) != typeid(*told)) return false;
    if (const auto* list = as<Array>(told)) return std::ranges::equal(*as<Array>(known), *list, isSame);
    if (const auto* object = as<XCAsObject>(told)) {
        const Dictionary *members = object->getDict(), *former = as<XCAsObject>(known)->getDict();
        // Equal counts and a match for each new member suffice, since keys are unique: {a, b}
        // against {a} already fails on the count.
        return former->count() == members->count() && std::ranges::all_of(*members, [former](const Dictionary::Entry& member) {
                   return isSame(former->objectForKey(member.key), member.object);
               });
    }
    return asText(known) == asText(told);
}

// Whether an update tells nothing new of its item: a heartbeat repeats what other answers have told.
bool isKnown(XCItemsCollection* collection, XCAsObject* record) {
    const XCOwnedItem* item = collection->getItemByUID(record->getPropertyStdStr("uid"));
    // Looks just at the properties the record carries; those it leaves out do not make it new.
    return item && std::ranges::all_of(*record->getDict(), [item](const Dictionary::Entry& property) {
               return isSame(item->getProperty(property.key), property.object);
           });
}

// The item that has changed; null when there was nothing to change. An item that is updated stays the same object, since screens
// hold it.
RefPtr<XCOwnedItem> change(XCItemsCollection* collection, XCAsObject* record, int operation) {
    const RTTIClassDescriptor* type = XCJava2Cpp::getClassFromJavaClassName(record->getPropertyStdStr("className"));
    if (!type) return nullptr;
    // The strong reference keeps a removed item alive after its collection lets go of it, so the
    // caller can still note and post it.
    RefPtr<XCOwnedItem> item = collection->getItemByUID(record->getPropertyStdStr("uid"));
    if (operation == Notif::Added) {
        // A second addition of the same uid is dropped: the object already there stays as it is
        // and nothing is posted.
        if (item) return nullptr;
        item = createItem(type, record);
        if (item) collection->addItem(item);
    } else if (item && operation == Notif::Updated) {
        // Parsed in place. An update or removal whose uid is not in the collection falls through
        // all branches and returns null.
        item->parseFromObject(record);
    } else if (item) {
        collection->removeItem(item);
    }
    return item;
}

}  // namespace

void XUserProfileManager::handleActionResult(XCZazaCloudEvent* event) {
    XCAsObject* data = event->getData();
    if (!getUserProfile() || !data) return;

    // Attributes are posted just for the owner's profile; the collections and items below are
    // applied for another player's profile too.
    XCAsObject* attributes = data->getPropertyAsObj("user");
    if (attributes && getUserProfile()->getIsOwner())
        XUserProfileNotifCenter::sharedCenter()->parseAndPostWithUserProfile(getUserProfile(), attributes);

    // The server definition gives the name under which an answer carries the custom collections.
    const std::string synchronization = XGlobalDefinition::sharedInstance()->getServerDefinition()->getSynchronizationserver();
    if (XCAsObject* collections = data->getPropertyAsObj(synchronization)) applyCustomProfile(collections);
    if (XCAsObject* items = data->getPropertyAsObj("items")) applyItems(items, event);
}

// These collections always arrive whole.
void XUserProfileManager::applyCustomProfile(XCAsObject* collections) {
    for (const auto& [name, lists] : *collections->getDict()) {
        XCItemsCollection* collection = searchItemsCollection(getCustomProfile(), name);
        if (!collection) continue;
        // Emptied first, or items missing from the answer would linger and known uids would be
        // refused as additions. A value that is no object therefore leaves the collection empty.
        collection->removeAllItems();
        if (!as<XCAsObject>(lists)) continue;
        // Unlike the items of the user, these changes are neither noted in the event nor posted.
        for (const auto& [list, operation, items] : changes)
            forEachRecord(as<XCAsObject>(lists), list, [&](XCAsObject* record) { change(collection, record, operation); });
    }
}

void XUserProfileManager::applyItems(XCAsObject* lists, XCZazaCloudEvent* event) {
    const Array* cleared = lists->getPropertyArray("clearCollections");
    // Clearing precedes the lists, so one answer can empty a collection and fill it again with its
    // additions.
    for (int i = 0; cleared && i < cleared->count(); ++i) clearCollection(textAt(cleared, i), event);

    for (const auto& [list, operation, items] : changes) {
        forEachRecord(lists, list, [&](XCAsObject* record) {
            // The collection follows from the class of the record, so one list can mix items of
            // several collections.
            const std::string name = XCJava2Cpp::getVarNameFromJavaClassName(record->getPropertyStdStr("className"));
            XCItemsCollection* collection = searchItemsCollection(getUserProfile(), name);
            if (!collection) return;
            // Must be asked before the change: once the record is parsed into the item, the two
            // would agree anyway.
            const bool isRepeated = operation == Notif::Updated && isKnown(collection, record);
            RefPtr<XCOwnedItem> item = change(collection, record, operation);
            if (!item) return;
            (event->*items)()->addObject(item);
            // A repeated update still appears in the event, but observers are not called for it.
            if (isRepeated) return;
            XUserProfileNotifCenter::sharedCenter()->postItemsCollectionChanged(getUserProfile(), name, collection, item,
                                                                                operation);
        });
    }
}

void XUserProfileManager::clearCollection(const std::string& name, XCZazaCloudEvent* event) {
    XCItemsCollection* collection = searchItemsCollection(getUserProfile(), name);
    if (!collection) return;
    Array* items = Array::create();
    // The copy keeps the items alive and listed after the collection is emptied, for the event and
    // the notices below.
    items->addObjectsFromArray(collection->getSource());
    collection->removeAllItems();
    event->getItemsRemove()->addObjectsFromArray(items);
    // Posted after the whole collection is empty, so at the first notice the other items are gone
    // as well.
    for (int i = 0; i < items->count(); ++i)
        XUserProfileNotifCenter::sharedCenter()->postItemsCollectionChanged(getUserProfile(), name, collection,
                                                                            items->at<XCOwnedItem>(i), Notif::Removed);
}

XCItemsCollection* XUserProfileManager::searchItemsCollection(Ref* profile, std::string_view name) {
    // A getter that returns something other than a collection gives null here, and the callers
    // skip that name.
    return as<XCItemsCollection>(XLReflection::invokeGetterFuncWithSubName(profile, name));
}

// ---------------------------------------------------------------- the server's clock

float XUserProfileManager::restTimeWithSeconds(double serverSeconds) {
    // A moment already past gives 0: at 1000, 1090 leaves 90 and 950 leaves 0. The subtraction is
    // done in double, because a float near today's epoch seconds moves in steps of 128.
    return static_cast<float>(std::max(0.0, serverSeconds - getCurrentTimeSeconds()));
}

double XUserProfileManager::getCurrentTimeSeconds() {
    // The difference is server time minus local time in seconds, positive when the device's clock
    // is behind.
    return XLTimeUtil::currentTimeInSec() + sharedManager()->getTimeDifference();
}

long long XUserProfileManager::getDay() {
    constexpr double daySeconds = 86400;
    // The offset, in seconds, moves the change of day to midnight in the server's zone: with
    // 28800, second 57599 falls in day 0 and 57600 in day 1.
    return static_cast<long long>(std::floor((getCurrentTimeSeconds() + sharedManager()->getServerRawOffset()) / daySeconds));
}
