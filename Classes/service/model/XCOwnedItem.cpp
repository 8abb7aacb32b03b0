/*
 * Looks up an owned item's specification on first use and caches it; a failed lookup is repeated
 * at the next call.
 */
#include "service/model/XCOwnedItem.h"

#include "service/item/XCItemSpecManager.h"

XL_REGISTER(XCOwnedItem)

XCItemSpec* XCOwnedItem::getItemSpec() {
    if (!_itemSpec && !getItemId().empty()) _itemSpec = XCItemSpecManager::sharedManager()->getItemForID(getItemId());
    return _itemSpec;
}
