#pragma once

#include "game/ui/mail/XNodeMailList.h"
#include "xlib/widget/XLLabelTTF.h"

// The player's questions to customer service, each with its answer.
class XNodeMailToGM : public XNodeMailList {
    XL_LAYOUT(XNodeMailToGM, XNodeMailList, "mail_gm")
    XL_NODE(XLLabelTTF, MailReceiverLabel)
    XL_HANDLER(btnSendToGMClick)

    bool init() override;
    void setMailVisible(bool visible) override;

protected:
    void showMail(XCPMail* mail) override;
};
