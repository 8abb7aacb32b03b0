/*
 * Builds the player's collections from the one list XC_PLAYER_COLLECTIONS: init first creates
 * each, then createItemCollection adds it by name with its record class. A new collection needs
 * only a line in that list.
 */
#include "game/model/user/XCUserProfile.h"

#include "xlib/reflect/XLReflection.h"

XL_REGISTER(XCUserProfile)

bool XCUserProfile::init() {
    if (!XCAbstractUserProfile::init()) return false;
#define CREATE(Key, Record) set##Key(XCItemsCollection::create());
    XC_PLAYER_COLLECTIONS(CREATE)
    createItemCollection();
    return true;
}

void XCUserProfile::createItemCollection() {
    XCAbstractUserProfile::createItemCollection();
// The name is derived from the getter's, so renaming a key also changes the name under which its
// collection is added.
#define ADD(Key, Record) addCollection(XLReflection::funcNameToSub("get" #Key).c_str(), #Record);
    XC_PLAYER_COLLECTIONS(ADD)
}
