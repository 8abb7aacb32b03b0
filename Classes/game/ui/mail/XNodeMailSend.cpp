/*
 * Shows a sent mail with its receiver and date, and opens the composer for a new letter, either
 * blank or already addressed.
 */
#include "game/ui/mail/XNodeMailSend.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/mail/XMailScrollView.h"
#include "game/ui/mail/XNodeMailSendWindow.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeMailSend)

bool XNodeMailSend::init() {
    if (!initWithMailbox(Mailbox::Sent)) return false;
    addComposer(false);
    return true;
}

void XNodeMailSend::showMail(XCPMail* mail) {
    _body->setContentStr1(XMailManager::getMailDecodeContent(mail));
    getMailConstStr()->setString(
        XLLocal::localized_f("收件人:%s(%s)", mail->getReceiverName().c_str(), XMailManager::getSendDate(mail).c_str()));
}

void XNodeMailSend::setMailVisible(bool visible) {
    XNodeMailList::setMailVisible(visible);
    setAllVisible({getMailReceiverLabel(), getSenderDateLabel(), getMailConstStr(), getBtnDeletOne()}, visible);
}

void XNodeMailSend::setNewMail(const std::string& nick) {
    // Showing comes first because the composer empties its fields whenever it becomes visible; a
    // nick set before that would be lost.
    showComposer();
    _composer->setReceiver(nick);
}

void XNodeMailSend::btnNewMailClick(Ref*) { showComposer(); }
void XNodeMailSend::btnDeleteOneClick(Ref*) { deleteSelectedMail(); }
