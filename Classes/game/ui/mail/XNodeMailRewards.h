#pragma once

#include "game/ui/mail/XNodeMailList.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;

// The mails that bring something. One can be deleted by itself only after that has been collected.
class XNodeMailRewards : public XNodeMailList {
    XL_LAYOUT(XNodeMailRewards, XNodeMailList, "mail_rewards")
    XL_NODE(XLLabelTTF, MailReceiverLabel)
    XL_NODE(Node, BtnDeletOne)
    XL_NODE(Node, BtnRewardButton)
    XL_HANDLER(btnToRewardClick)
    XL_HANDLER(btnRewardDelClick)

    bool init() override { return initWithMailbox(Mailbox::Rewards); }
    void setMailVisible(bool visible) override;

protected:
    void showMail(XCPMail* mail) override;

private:
    void showButton(bool canCollect);
    void handleReward(const XCPMail* mail, const XActionDefault* answer);
};
