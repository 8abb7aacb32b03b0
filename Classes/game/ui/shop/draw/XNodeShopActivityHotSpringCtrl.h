#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

// The heroes' daily bath: it is paid, waited out and rewarded, all by one button.
class XNodeShopActivityHotSpringCtrl : public XLXUINode {
    XL_LAYOUT(XNodeShopActivityHotSpringCtrl, XLXUINode, "shop_mall_shop_activity_hotspring")
    using XLXUINode::init;
    bool init() override;
    // Asks the server how things stand.
    virtual void refreshUI();

    XL_NODE(XLLabelTTF, Label1)
    XL_NODE(XLLabelTTF, Label2)
    XL_NODE(XLLabelTTF, Label3)
    XL_NODE(XLLabelTTF, Label4)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLMenuItem, ButttonBuy)
    XL_HANDLER(buttonBuyClicked)
    XL_HANDLER(buttonHelpClicked)

private:
    void handle(const XCAsObject* answer);
    void showStory(bool isCollected);
    void showLines(const std::vector<std::string>& lines);
    void showTime();
    void updateCD(float);

    XTickedCountdown _countdown;
    bool _hasBathed = false;
    float _firstLineX = 0;
};
