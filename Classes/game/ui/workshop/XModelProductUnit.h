#pragma once

#include "game/ui/workshop/XModelGoodsUnit.h"
#include "game/ui/workshop/XNodeWorkshopProduct.h"

class XActionDefault;

// A row of the production page: makes one kind of goods, and sells the whole stock.
class XModelProductUnit : public XModelGoodsUnit {
    XL_LAYOUT(XModelProductUnit, XModelGoodsUnit, "workshop_product_unit")
    XL_NODE(XLLabelTTF, ShellLabel)  // what the stock sells for
    XL_NODE(XLMenuItem, ProductOne)
    XL_OPTIONAL_NODE(XLMenuItem, forceProduct)  // no layout can name a key that begins with a small letter
    XL_NODE(XLMenuItem, Sell)
    XL_HANDLER(btnProductClick)
    XL_HANDLER(btnForceProductClick)
    XL_HANDLER(btnSellOutClick)

    using XModelGoodsUnit::init;
    bool init(XNodeWorkshopProduct* page);
    void refreshUnit() override;

private:
    enum ProductionType { Free, Forced };
    void produce(ProductionType type, Ref* button);
    void refreshNodeCallbackBuy(XActionDefault* action, int stockBefore);

    WeakPtr<XNodeWorkshopProduct> _page;
};
