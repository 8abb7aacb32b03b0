#pragma once

#include "game/model/user/XCUserProfile.h"

// Something of the player's state has changed. His profile holds the new state already.
class XUserProfileNotif : public Ref {
public:
    virtual bool init() { return true; }

    XL_VALUE(std::string, Name)  // of the attribute or collection
    XL_VALUE(XCUserProfile*, UserProfile)
    XL_VALUE(Ref*, UserData)  // what the observer who is called now gave along
};

// An attribute, which may have kept its value.
class XUserProfileAttNotif : public XUserProfileNotif {
public:
    static XUserProfileAttNotif* create() { return make<XUserProfileAttNotif>(); }

    XL_VALUE(Ref*, ValueOld)
    XL_VALUE(Ref*, ValueNew)  // as the server sent it
};

// One record of a collection.
class XUserProfileItemsNotif : public XUserProfileNotif {
public:
    static XUserProfileItemsNotif* create() { return make<XUserProfileItemsNotif>(); }
    enum : int { Added, Updated, Removed };

    XL_VALUE(XCItemsCollection*, Items)
    XL_VALUE(XCOwnedItem*, Item)
    XL_VALUE(int, Operation)
};
