#pragma once

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/item/XNodeItemInfo.h"

// The base of the panels that show goods with their price beside a list. The list has the button that buys.
class XNodePricedInfo : public XNodeItemInfo {
    XL_CLASS(XNodePricedInfo, XNodeItemInfo)
    XL_NODE(XLGraph, IconPrice)
    XL_NODE(XLLabelTTF, Price)

    // Some panels have a say in what the list's button reads.
    virtual void captionTradeButton(XLMenuItem*) const {}
    static void setTradeCaption(XLMenuItem* button, const char* caption, bool isEnabled);
    static void offerToBuy(XLMenuItem* button) { setTradeCaption(button, "购   买", true); }

protected:
    static constexpr int descriptionTag = 99;

    // The type is a CurrencyType.
    void showPrice(double price, int currencyType) { showPrice(price, currencyKeyOf(currencyType)); }
    void showPrice(double price, std::string_view currency);
    // Of a card, a tool or a gem, whose grades count from 0.
    void showItem(const XCIItem& spec, Node* icon, int grade);
};
