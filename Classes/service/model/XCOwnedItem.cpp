#include "service/model/XCOwnedItem.h"

#include "service/item/XCItemSpecManager.h"
#include "service/profile/XCItemsCollection.h"

XL_REGISTER(XCOwnedItem)

XCItemSpec* XCOwnedItem::getItemSpec() {
    if (!_itemSpec && !getItemId().empty()) _itemSpec = XCItemSpecManager::sharedManager()->getItemForID(getItemId());
    return _itemSpec;
}
