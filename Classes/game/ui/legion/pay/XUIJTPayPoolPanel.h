#pragma once

#include "game/ui/legion/pay/XUIJTPayPanel.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/widget/XLSlider.h"

#include <functional>
#include <map>

// A window in which the pay's pool is filled, with a row for each resource.
class XUIJTPayPoolPanel : public XUIJTPayPanel {
    XL_CLASS(XUIJTPayPoolPanel, XUIJTPayPanel)

    XL_NODE(XLLabelTTF, DNum)
    XL_NODE(XLLabelTTF, GNum)
    XL_NODE(XLLabelTTF, LaberCoinNum)
    XL_NODE(XLLabelTTF, LaberTokenNum)
    XL_NODE(XLLabelTTF, LaberGoldNum)
    XL_NODE(XLLabelTTF, LaberCropNum)
    XL_NODE(XLNode, CoinSliderContainer)
    XL_NODE(XLNode, TokenSliderContainer)
    XL_NODE(XLNode, GoldSliderContainer)
    XL_NODE(XLNode, CropSliderContainer)
    XL_NODE(XLMenuItem, CoinMax)
    XL_NODE(XLMenuItem, TokenMax)
    XL_NODE(XLMenuItem, GoldMax)
    XL_NODE(XLMenuItem, CropMax)

    XL_HANDLER(coinMaxClick)
    XL_HANDLER(tokenMaxClick)
    XL_HANDLER(goldMaxClick)
    XL_HANDLER(cropMaxClick)
    XL_HANDLER(contentClick)

    void viewDidLoad() override;

protected:
    // Where one number is chosen.
    struct Row {
        XLLabelTTF* label = nullptr;
        XLNode* container = nullptr;
        XLMenuItem* maxButton = nullptr;
        WeakPtr<XLSlider> slider = nullptr;  // none before the server's answer
    };
    using Chosen = std::function<void(int steps)>;

    void addSlider(Row& row, Vec2 scale, Chosen chosen);
    // As if the player had dragged it there.
    void slideToMax(const Row& row);
    void showPlaces(const LegionPay& pay);
    // Rises, with a line for each resource of which something has gone into the pool.
    static void announce(const char* headline, const PayAmounts& added);

    std::array<Row, 4> _poolRows;

private:
    void sliderChange(Ref* slider);

    std::map<const Ref*, Chosen> _listeners;  // by slider
};
