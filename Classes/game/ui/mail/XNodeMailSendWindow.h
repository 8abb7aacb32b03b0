#pragma once

#include "xlib/layout/XLXUINode.h"

class XLTextFieldTTF;

// Where a mail is written, to a player or to customer service. It lies over the reading area of its tab.
class XNodeMailSendWindow : public XLXUINode {
    XL_LAYOUT(XNodeMailSendWindow, XLXUINode, "mail_sendCell")
    XL_NODE(XLNode, ReceiverLabel)
    XL_NODE(XLNode, MailContentContainer)
    XL_HANDLER(btnDefaultClick)
    XL_HANDLER(btnSendMailClick)
    XL_LIVE(XNodeMailList, FatherNode)

    using XLXUINode::init;
    virtual bool init(bool toCustomerService);
    // It shows empty: name the receiver afterwards.
    void setVisible(bool visible) override;
    void setReceiver(const std::string& nick);

private:
    void handleSendMail();

    bool _toCustomerService = false;
    XLTextFieldTTF *_receiverField = nullptr, *_textField = nullptr;
};
