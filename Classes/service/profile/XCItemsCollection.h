#pragma once

#include "service/event/XCOneShotDelegate.h"
#include "service/model/XCOwnedItem.h"

class XCAbstractUserProfile;

// What a player owns of one kind: a list, with an index by uid.
class XCItemsCollection : public XCEventDispatcher, public XLReflectable {
    XL_CLASS(XCItemsCollection, void)
    bool init() override;

    XL_VALUE(std::string, OwnerProperty)  // the property of the profile that holds this collection
    XL_VALUE(std::string, ItemType)       // the class of the items
    XL_VALUE(Array*, Source)
    XL_VALUE(Dictionary*, ItemsMap)
    XCAbstractUserProfile* getOwner() const { return _owner; }
    void setOwner(XCAbstractUserProfile* owner) { _owner = owner; }

    int count() const { return getSource()->count(); }
    XCOwnedItem* getItemAtIndex(int index) const { return getSource()->at<XCOwnedItem>(index); }
    XCOwnedItem* getItemByUID(const std::string& uid) const { return getItemsMap()->at<XCOwnedItem>(uid); }

    // Items without a uid are listed only. Of several with the same uid the last one is found by it.
    void addItem(XCOwnedItem* item) { insertItem(item, count()); }
    void insertItem(XCOwnedItem* item, int index);
    // Gives the item back, alive until the frame ends; null when it is not in the list.
    XCOwnedItem* removeItem(XCOwnedItem* item);
    // After its uid has changed; adds an item that is not in the list.
    void updateItem(XCOwnedItem* item);
    void removeAllItems();

    // Replaces the items by those that the server has. The listener hears of the end once; after a failure the items are the old
    // ones. False without an owner, whose items they would be.
    template <class T>
    bool load(T* listener, Member<T> succeeded, Member<T> failed) {
        if (!getOwner()) return false;
        _loadListener.set(listener, succeeded, failed);
        startLoading();
        return true;
    }

private:
    void adopt(XCOwnedItem* item);
    void startLoading();
    void dataUpdateEvent(XCZazaCloudEvent* event);
    void addRecord(XCAsObject* record, const XCAsObject* mapping);

    WeakPtr<XCAbstractUserProfile> _owner;
    XCOneShotDelegate<XCZazaCloudEvent*> _loadListener;
};

// A collection that a profile holds; whatever follows the key is for the reader. By name it can be read and not written: answers
// change it item by item, and a null among their values must not take it away.
#define XL_COLLECTION(Key, ...)                                                                           \
    XL_VALUE(XCItemsCollection*, Key)                                                                     \
    template <class Self = RTTISelf>                                                                      \
    static void rttiMember(RTTIMethods& methods, RTTIIndex<__COUNTER__ - rttiFirst>) {                    \
        const auto* type = new RTTIFuncType0<Self, XCItemsCollection*>(&Self::get##Key);                  \
        methods.push_back(new RTTIMethodDescriptor("get" #Key, RTTIMethodDescriptor::getterFlags, type)); \
    }
