#pragma once

#include "game/ui/workshop/XModelGoodsUnit.h"

class XActionDefault;

// A row of the exchange page: trades one kind of goods for the gem of their level.
class XModelExchangeUnit : public XModelGoodsUnit {
    XL_LAYOUT(XModelExchangeUnit, XModelGoodsUnit, "workshop_exchange_unit")
    XL_NODE(XLLabelTTF, FunctionNameLabel)  // what the gem does
    XL_OPTIONAL_NODE(XLLabelTTF, ShellLabel)
    XL_HANDLER(btnExchangeClick)

    void refreshUnit() override;

    // Lets the name of the gem that an exchange has brought rise from a node, or posts that it has brought none.
    static void tellGem(const XActionDefault* exchange, Node* place);

private:
    void showGem(int grade);
};
