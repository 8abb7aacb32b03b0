#pragma once

#include "game/ui/legion/pay/PayPlan.h"
#include "game/ui/legion/pay/XUIJTPayPoolPanel.h"
#include "xlib/layout/XLXUINode.h"

#include <optional>

// The leader sets the week's pay. A tier's rows are numbered: 1 contribution, 2 silver, 3 tokens, 4 gold, 5 crop.
class XUIJTTaskSetCtrl : public XUIJTPayPoolPanel {
    XL_PANEL(XUIJTTaskSetCtrl, XUIJTPayPoolPanel, "jt_task_set")
    void viewDidLoad() override;
    // The page that reloads once the pay is set.
    XL_LIVE(XLXUINode, Opener)

    XL_NODE(XLLabelTTF, DLaberNum1)
    XL_NODE(XLLabelTTF, DLaberNum2)
    XL_NODE(XLLabelTTF, DLaberNum3)
    XL_NODE(XLLabelTTF, DLaberNum4)
    XL_NODE(XLLabelTTF, DLaberNum5)
    XL_NODE(XLLabelTTF, GLaberNum1)
    XL_NODE(XLLabelTTF, GLaberNum2)
    XL_NODE(XLLabelTTF, GLaberNum3)
    XL_NODE(XLLabelTTF, GLaberNum4)
    XL_NODE(XLLabelTTF, GLaberNum5)
    XL_NODE(XLNode, DSliderContainer1)
    XL_NODE(XLNode, DSliderContainer2)
    XL_NODE(XLNode, DSliderContainer3)
    XL_NODE(XLNode, DSliderContainer4)
    XL_NODE(XLNode, DSliderContainer5)
    XL_NODE(XLNode, GSliderContainer1)
    XL_NODE(XLNode, GSliderContainer2)
    XL_NODE(XLNode, GSliderContainer3)
    XL_NODE(XLNode, GSliderContainer4)
    XL_NODE(XLNode, GSliderContainer5)
    XL_NODE(XLMenuItem, DBtnMax1)
    XL_NODE(XLMenuItem, DBtnMax2)
    XL_NODE(XLMenuItem, DBtnMax3)
    XL_NODE(XLMenuItem, DBtnMax4)
    XL_NODE(XLMenuItem, DBtnMax5)
    XL_NODE(XLMenuItem, GBtnMax1)
    XL_NODE(XLMenuItem, GBtnMax2)
    XL_NODE(XLMenuItem, GBtnMax3)
    XL_NODE(XLMenuItem, GBtnMax4)
    XL_NODE(XLMenuItem, GBtnMax5)
    XL_NODE(XLMenuItem, SetButton)

    XL_HANDLER(dOpenClick)
    XL_HANDLER(gOpenClick)
    XL_HANDLER(dBtnMaxClick1)
    XL_HANDLER(dBtnMaxClick2)
    XL_HANDLER(dBtnMaxClick3)
    XL_HANDLER(dBtnMaxClick4)
    XL_HANDLER(dBtnMaxClick5)
    XL_HANDLER(gBtnMaxClick1)
    XL_HANDLER(gBtnMaxClick2)
    XL_HANDLER(gBtnMaxClick3)
    XL_HANDLER(gBtnMaxClick4)
    XL_HANDLER(gBtnMaxClick5)
    XL_HANDLER(setClick)
    XL_HANDLER(btnShowInfoClick)

private:
    struct TierRows {
        Node* area = nullptr;  // shown while the tier is on
        Row contribution;
        std::array<Row, 4> amounts;
    };

    void showPay(const LegionPay& pay) override;
    void addSliders(PayTier tier);
    // Shows the plan, after every change of it.
    void refresh();
    void toggle(PayTier tier, Ref* sender);
    void chooseHighestContribution(PayTier tier);
    void setComfirm(bool confirmed, int tag);
    void handleS(XActionDefault* action);

    std::optional<PayPlan> _plan;  // none before the server's answer
    std::array<TierRows, 2> _tierRows;
    std::array<bool, 2> _hasPaid{};  // at any press of the set button so far
};
