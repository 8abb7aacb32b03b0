#pragma once

#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"

#include <map>

class XActionDefault;

// Sells crop for silver and buys it, within the day's limit or on the black market.
class XNodeTrade : public XNodeProfilePage {
    XL_LAYOUT(XNodeTrade, XNodeProfilePage, "trade_trade")
    XL_NODE(XLLabelTTF, LabelCropPrice)
    XL_NODE(XLLabelTTF, LabelCropBMPrice)
    XL_NODE(XLLabelTTF, LabelSellCropLimit)
    XL_NODE(XLLabelTTF, LabelHasBuy)

    XL_NODE(XLLabelTTF, LabelSellCrop)
    XL_NODE(XLLabelTTF, LabelSellCropMoney)
    XL_NODE(XLNode, SellCropSliderContainer)
    XL_HANDLER(buttonSellCropMinClicked)
    XL_HANDLER(buttonSellCropMaxClicked)
    XL_HANDLER(buttonSellCropClicked)

    XL_NODE(XLLabelTTF, LabelBuyCrop)
    XL_NODE(XLLabelTTF, LabelBuyCropMoney)
    XL_NODE(XLNode, BuyCropSliderContainer)
    XL_HANDLER(buttonBuyCropMinClicked)
    XL_HANDLER(buttonBuyCropMaxClicked)
    XL_HANDLER(buttonBuyCropClicked)

    XL_NODE(XLLabelTTF, LabelBMCrop)
    XL_NODE(XLLabelTTF, LabelBMMoney)
    XL_NODE(XLNode, BMCropSliderContainer)
    XL_HANDLER(buttonBMMinClicked)
    XL_HANDLER(buttonBMMaxClicked)
    XL_HANDLER(buttonBMBuyCropClicked)

    bool init() override;

protected:
    void profileChanged() override { refreshData(); }

private:
    // Also the tags of their sliders.
    enum Deal { BlackMarket = 1, Sell, Buy };
    struct Row {
        RefPtr<XWq3SimpleSlider> slider;
        int amount = 0;
    };

    void addRow(Deal deal, Node* container);
    int getMost(Deal deal) const;
    void choose(Deal deal, int amount);
    void sliderBMCropChanged(Ref* sender);
    void dealOpenly(Deal deal, int typeId);
    void send(XActionDefault* action);

    // Fits the amounts and the sliders to what can be traded now.
    void refreshData();
    void refreshUI();

    std::map<Deal, Row> _rows;
};
