#pragma once

#include "game/ui/workshop/XNodeWorkshopPage.h"

// The workshop's page on which goods are exchanged for gems.
class XNodeWorkshopExchange : public XNodeWorkshopPage {
    XL_LAYOUT(XNodeWorkshopExchange, XNodeWorkshopPage, "workshop_exchange_background")
    XL_NODE(XLNode, Conta)
    XL_HANDLER(btnShowExchangeInfo)
    XL_OPTIONAL_HANDLER(btnExchangeClick)  // for buttons outside the rows, tagged from 10 in the order of the goods

    using XNodeWorkshopPage::init;
    bool init() override;

private:
    XModelGoodsUnit* createRow() override;
};
