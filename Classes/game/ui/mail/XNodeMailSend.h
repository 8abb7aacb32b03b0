#pragma once

#include "game/ui/mail/XNodeMailList.h"
#include "xlib/widget/XLLabelTTF.h"

// The mails that the player has sent to others.
class XNodeMailSend : public XNodeMailList {
    XL_LAYOUT(XNodeMailSend, XNodeMailList, "mail_send")
    XL_NODE(XLLabelTTF, MailConstStr)  // to whom, and when
    XL_NODE(XLLabelTTF, MailContentRectLabel)
    XL_NODE(XLLabelTTF, MailReceiverLabel)
    XL_NODE(XLLabelTTF, SenderDateLabel)
    XL_NODE(Node, BtnDeletOne)
    XL_NODE(XLMenuItem, BtnNewMail)
    XL_HANDLER(btnNewMailClick)
    XL_HANDLER(btnDeleteOneClick)

    bool init() override;
    void setMailVisible(bool visible) override;
    // Begins a mail to this player.
    virtual void setNewMail(const std::string& nick);

protected:
    void showMail(XCPMail* mail) override;
};
