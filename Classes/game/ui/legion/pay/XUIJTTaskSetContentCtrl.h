#pragma once

#include "game/ui/legion/pay/XUIJTPayPanel.h"

class XLTextFieldTTF;

// The leader writes the remark that comes with the pay.
class XUIJTTaskSetContentCtrl : public XUIJTPayPanel {
    XL_PANEL(XUIJTTaskSetContentCtrl, XUIJTPayPanel, "jt_task_content")

    XL_NODE(XLNode, ContentContainer)     // the place of the input
    XL_NODE(XLNode, ContentGetContainer)  // shows the remark that stands

    XL_HANDLER(btnDefaultClick)
    XL_HANDLER(btnSendContentClick)

private:
    void showPay(const LegionPay& pay) override;
    void handleSendMail(const std::string& saved);

    WeakPtr<XLTextFieldTTF> _inputField;  // none before the server's answer
};
