/*
 * Registers the product class and turns one list of the charge file into products, in the file's
 * order.
 */
#include "game/model/recharge/XPurchaseProduct.h"

XL_REGISTER(XPurchaseProduct)

Array* XPurchaseProduct::listOf(const XCAsObject* chargeFile, const std::string& chargeInfoKey) {
    // Made before the checks, so callers get an empty list instead of null.
    Array* products = Array::create();
    const Array* entries = chargeFile ? chargeFile->getPropertyArray(chargeInfoKey) : nullptr;
    if (!entries) return products;
    for (Ref* entry : *entries) {
        // Entries that are not objects are left out, so three entries with a text among them give
        // two products.
        if (!as<XCAsObject>(entry)) continue;
        XPurchaseProduct* product = create();
        product->parseFromObject(entry);
        products->addObject(product);
    }
    return products;
}
