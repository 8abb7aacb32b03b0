#pragma once

#include "game/ui/common/purchase/XUIPurchasePanel.h"

// Sells edicts, which commissions cost, for tokens.
class XUIBuyEdictCtrl : public XUIPurchasePanel {
    XL_PANEL(XUIBuyEdictCtrl, XUIPurchasePanel, "buy_talentedict")

protected:
    Offer getOffer() const override;
    XActionDefault* createPurchase(int count) const override;
    void handleS() override;
};
