#pragma once

#include "game/ui/legion/pay/XUIJTPayPoolPanel.h"

// An officer puts into the pool what the week's pay still lacks.
class XUIJTTaskOfficerCtrl : public XUIJTPayPoolPanel {
    XL_PANEL(XUIJTTaskOfficerCtrl, XUIJTPayPoolPanel, "jt_task_officer")
    void viewDidLoad() override;

    XL_NODE(XLLabelTTF, LabelLeftCoin)
    XL_NODE(XLLabelTTF, LabelLeftToken)
    XL_NODE(XLLabelTTF, LabelLeftGold)
    XL_NODE(XLLabelTTF, LabelLeftCrop)

    XL_HANDLER(suppleClick)

private:
    void showPay(const LegionPay& pay) override;
    void offer(PayResource resource, int lack);
    void handleS(const PayAmounts& supplied);

    PayAmounts _supply{};
};
