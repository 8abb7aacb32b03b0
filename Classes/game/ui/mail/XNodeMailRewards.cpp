/*
 * Shows a mail that may carry rewards, and lets the player collect them first and delete the mail
 * afterwards. Selecting a mail and receiving a collected reward both end in showButton, which
 * offers one of the two buttons or, with nothing selected, neither. The collect request remembers
 * the mail it was made for, so its answer is applied to that mail and not to whichever one is
 * selected by then.
 */
#include "game/ui/mail/XNodeMailRewards.h"

#include "game/request/XActionDefault.h"
#include "game/request/mail/MailRequests.h"
#include "game/ui/mail/XMailCellItem.h"
#include "game/ui/mail/XMailScrollView.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeMailRewards)

void XNodeMailRewards::showMail(XCPMail* mail) {
    _body->setContentStr(mail->getContent());
    getMailReceiverLabel()->setString(XLLocal::localized_f("收件人：GM (%s)", XMailManager::getSendDate(mail).c_str()));
}

void XNodeMailRewards::setMailVisible(bool visible) {
    XNodeMailList::setMailVisible(visible);
    getMailReceiverLabel()->setVisible(visible);
    showButton(_selectedMail && _selectedMail->getHaveAtta());
}

void XNodeMailRewards::showButton(bool canCollect) {
    getBtnRewardButton()->setVisible(canCollect);
    getBtnDeletOne()->setVisible(_selectedMail && !canCollect);
}

void XNodeMailRewards::btnToRewardClick(Ref*) {
    if (!_selectedMail) return;
    auto* action = XActionDefault::create<XCRMailRewards>();
    action->request()->setMailId(_selectedMail->getUid());
    action->send(this, [this, mail = _selectedMail](XActionDefault* answer) { handleReward(mail, answer); });
}

void XNodeMailRewards::handleReward(const XCPMail* mail, const XActionDefault* answer) {
    XWq3PopUpLabel::showReward(answer->getData()->getPropertyStdStr("rewardsMessage"));
    if (XMailCellItem* row = getRowOf(mail)) row->refAtta();
    // The player may have selected another mail while waiting; the buttons of that one must stay.
    if (mail == _selectedMail) showButton(false);
}

void XNodeMailRewards::btnRewardDelClick(Ref*) { deleteSelectedMail(); }
