/*
 * Creates an owned item by class name through the reflection and gives it its item id.
 */
#include "service/model/XCModelBaseManager.h"

#include "xlib/reflect/XLReflection.h"

XCOwnedItem* XCModelBaseManager::createModelItem(const std::string& className, const std::string& itemId) {
    auto* item = XLReflection::create<XCOwnedItem>(className);
    if (item) item->setItemId(itemId);
    return item;
}
