#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

// Gems drawn for silver or gold, once or five times. Each currency has a free draw when its countdown is over.
class XNodeShopActivityInlayLuckeyRightCtrl : public XLXUINode {
    XL_LAYOUT(XNodeShopActivityInlayLuckeyRightCtrl, XLXUINode, "shop_mall_shop_activity_inlayluckey_right")
    using XLXUINode::init;
    virtual bool init(XCAsObject* data);
    virtual void refreshUI(const XCAsObject* data);

    // Of each pair the first is for silver and the second for gold.
    XL_NODE(XLLabelTTF, LabelLeftTimes1)
    XL_NODE(XLLabelTTF, LabelLeftTimes2)
    XL_NODE(XLLabelTTF, LabelMustDrop1)
    XL_NODE(XLLabelTTF, LabelMustDrop2)
    XL_NODE(XLLabelTTF, LabelTime1)
    XL_NODE(XLLabelTTF, LabelTime2)
    // The prices of one draw and of five.
    XL_NODE(XLLabelTTF, LabelCoin1)
    XL_NODE(XLLabelTTF, LabelCoin2)
    XL_NODE(XLLabelTTF, LabelGold1)
    XL_NODE(XLLabelTTF, LabelGold2)
    XL_NODE(XLMenuItem, ButtonFree)  // once for silver
    XL_NODE(XLMenuItem, Button2)     // five times
    XL_NODE(XLMenuItem, Button3)     // once for gold
    XL_NODE(XLMenuItem, Button4)     // five times
    XL_HANDLER(buttonCoinOneClicked)
    XL_HANDLER(buttonCoinMoreClicked)
    XL_HANDLER(buttonGoldOneClicked)
    XL_HANDLER(buttonGoldMoreClicked)

private:
    enum Draw { CoinOnce, CoinFivefold, GoldOnce, GoldFivefold, drawKinds };

    // The single draw of one currency.
    struct SingleDraw {
        XLLabelTTF* label = nullptr;
        XLMenuItem* button = nullptr;
        XTickedCountdown countdown{};  // until it is free
        bool isFree = false;

        void offerFree(const std::string& text);
        // It may cost from now on.
        void charge();
        // False when the wait has ended.
        bool tick();
    };

    void updateCD1(float);
    void updateCD2(float);
    void ask(Draw kind, const std::string& question);
    void Confirm(bool yes);
    void sendDraw(Draw kind);

    SingleDraw _forCoin, _forGold;
    int _prices[drawKinds] = {};
    Draw _asked = CoinOnce;
};
