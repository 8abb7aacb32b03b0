#pragma once

#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// Sells as many pieces of one thing as the player chooses on a slider, at a fixed price in one currency.
class XUIPurchasePanel : public XUIPanelContoller {
    XL_CLASS(XUIPurchasePanel, XUIPanelContoller)
    XL_NODE(XLLabelTTF, BuyNumLabel)
    XL_NODE(XLLabelTTF, BuyGoldNumLabel)  // the cost, in whatever currency
    XL_NODE(XLNode, SliderContainer)
    XL_NODE(XLLabelTTF, LabelShow)
    XL_HANDLER(btnBuyClick)
    XL_HANDLER(btnMaxClick)

    void viewDidLoad() override;

protected:
    void profileChanged() override;
    struct Offer {
        int price = 0, purse = 0;
        int room = std::numeric_limits<int>::max();  // how many more he may hold
        std::string hint{}, tooPoor{};
    };
    virtual Offer getOffer() const { return {}; }
    virtual XActionDefault* createPurchase(int /*count*/) const { return nullptr; }
    // The purchase has succeeded.
    virtual void handleS();

private:
    // As it is now, and this many chosen as far as it goes.
    void showOffer(int chosen);
    void sliderChange(Ref* sender);

    Offer _offer;
    RefPtr<XWq3SimpleSlider> _slider;
};
