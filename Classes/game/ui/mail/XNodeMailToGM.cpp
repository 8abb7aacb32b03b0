/*
 * Shows a question to customer service together with its answer, if one has come, and opens the
 * composer in its customer service mode.
 */
#include "game/ui/mail/XNodeMailToGM.h"

#include "game/ui/mail/XMailScrollView.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeMailToGM)

bool XNodeMailToGM::init() {
    if (!initWithMailbox(Mailbox::Service)) return false;
    addComposer(true);
    return true;
}

void XNodeMailToGM::showMail(XCPMail* mail) {
    std::string text = XMailManager::getMailDecodeContent(mail);
    // Question and answer are decoded separately and joined into one text, with a line of 29
    // underscores and a heading between them.
    if (mail->getReply()) {
        text += "\n" + std::string(29, '_') + "\n" + XLLocal::localized("客服回复：") + "\n" +
                XMailManager::getMailDecodeContentFromStr(mail->getReplyContent());
    }
    _body->setContentStr1(text);
    getMailReceiverLabel()->setString(XLLocal::localized_f("收件人：客服 (%s)", XMailManager::getSendDate(mail).c_str()));
}

void XNodeMailToGM::setMailVisible(bool visible) {
    XNodeMailList::setMailVisible(visible);
    getMailReceiverLabel()->setVisible(visible);
}

void XNodeMailToGM::btnSendToGMClick(Ref*) { showComposer(); }
