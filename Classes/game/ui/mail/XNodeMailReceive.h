#pragma once

#include "game/ui/mail/XNodeMailList.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;

// The mails that the player has received. It selects none by itself, because a mail that is shown counts as read.
class XNodeMailReceive : public XNodeMailList {
    XL_LAYOUT(XNodeMailReceive, XNodeMailList, "mail_receive")
    XL_NODE(XLLabelTTF, MailSenderLabel)
    XL_NODE(XLLabelTTF, SenderDateLabel)
    XL_NODE(XLNode, MailConstStr)
    XL_NODE(Node, BtnDeletOne)
    XL_NODE(Node, FastReplyButton)
    XL_NODE(Node, CheckOutButton)
    XL_HANDLER(btnFilterClick)
    XL_HANDLER(btnNewMailClick)
    XL_HANDLER(btnReplyClick)
    XL_HANDLER(btnDeleteOneClick)
    XL_HANDLER(btnCheckOutClick)
    XL_HANDLER(clickMail)

    bool init() override;
    // All kinds again, whatever was hidden before.
    void refreshNode() override;
    void setMailVisible(bool visible) override;
    void mailSent() override { setMailVisible(_selectedMail); }
    // Shows the first report of an attack on the player that he has not read.
    void clickBattleMail();

protected:
    void showMail(XCPMail* mail) override;
    void handleDeleteMailAll() override;

private:
    bool isSelected(int type) const { return _selectedMail && _selectedMail->getTypeId() == type; }
    void ask(XActionDefault* action, void (XNodeMailReceive::*answered)(XActionDefault*));
    void handelJTS(XActionDefault* answer);
    void handleWar(XActionDefault* answer);
    void handleWarLog(XActionDefault* answer);

    bool _isFiltered = false;  // he has tapped a filter, which also hides the kinds that have none
};
