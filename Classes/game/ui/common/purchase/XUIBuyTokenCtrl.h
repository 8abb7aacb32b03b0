#pragma once

#include "game/ui/common/purchase/XUIPurchasePanel.h"

// Sells tokens for gold, up to the number that a player may hold.
class XUIBuyTokenCtrl : public XUIPurchasePanel {
    XL_PANEL(XUIBuyTokenCtrl, XUIPurchasePanel, "buy_token", dimmed)

protected:
    Offer getOffer() const override;
    XActionDefault* createPurchase(int count) const override;
};
