#pragma once

#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/roulette/SellBox.h"
#include "game/ui/window/XUIPanelContoller.h"

// Sells as many boxes of one colour as the player chooses on a slider, for silver, gold or both.
class BuyNewBox : public XUIPanelContoller {
    XL_PANEL(BuyNewBox, XUIPanelContoller, "buyBox")
    // Opens the dialog, unless the server has named no price for this colour. The owner, if any, is redrawn when it closes.
    static void offer(int color, SellBox* owner);

    XL_NODE(XLLabelTTF, BuyNumLabel)
    XL_NODE(XLLabelTTF, BuyCoinNumLabel)
    XL_NODE(XLLabelTTF, BuyGoldNumLabel)
    XL_NODE(XLNode, SliderContainer)
    XL_HANDLER(btnBuyClick)
    XL_HANDLER(btnMaxClick)
    XL_HANDLER(buttonBackClicked)

    void viewDidLoad() override;

private:
    int countAffordable() const;
    void sliderChange(Ref* sender);
    void setCount(int count);
    void handleS(XActionDefault* action);

    int _color = 1, _coinPrice = 0, _goldPrice = 0;
    int _count = 0, _maximum = 0;
    RefPtr<SellBox> _owner;
    RefPtr<XWq3SimpleSlider> _slider;
};
