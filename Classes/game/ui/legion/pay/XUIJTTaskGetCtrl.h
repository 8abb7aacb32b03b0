/*
 * Shows a member both tiers of the pay next to the pool, with a button to collect each. Whether a
 * button can be pressed isn't stored: showButton derives it from _pay and the user's collected
 * flags, before the answer, after it and when the profile changes.
 */
#pragma once

#include "game/ui/legion/pay/XUIJTPayPanel.h"
#include "xlib/widget/XLMenuItem.h"

// A member collects the week's pay. A tier's labels are numbered: 1 contribution, 2 silver, 3 tokens, 4 gold, 5 crop.
class XUIJTTaskGetCtrl : public XUIJTPayPanel {
    XL_PANEL(XUIJTTaskGetCtrl, XUIJTPayPanel, "jt_task")
    void viewDidLoad() override;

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
    XL_NODE(XLLabelTTF, PContribution)
    XL_NODE(XLLabelTTF, LabelLeftCoin)
    XL_NODE(XLLabelTTF, LabelLeftToken)
    XL_NODE(XLLabelTTF, LabelLeftGold)
    XL_NODE(XLLabelTTF, LabelLeftCrop)
    XL_NODE(XLNode, ContentContainer)
    XL_NODE(XLMenuItem, DBtnGet)
    XL_NODE(XLMenuItem, GBtnGet)

    XL_HANDLER(dBtnGetClick)
    XL_HANDLER(gBtnGetClick)

private:
    XLMenuItem* buttonOf(PayTier tier) const { return tier == LowTier ? getDBtnGet() : getGBtnGet(); }
    void showPay(const LegionPay& pay) override;
    void profileChanged() override;
    void showButton(PayTier tier);
    void leaveOut(PayTier tier);
    void collect(PayTier tier);
    void collected(PayTier tier);

    // The last answer. Until it comes the tiers are empty, which keeps the buttons disabled, and
    // viewDidLoad fills in isLeader alone.
    LegionPay _pay;
};
