/*
 * Takes the receiver and the text from two fields, encodes the text and sends it by one of two
 * requests. The flag given to init decides between them: customer service has its own request
 * without a receiver, while a letter names the nick that was typed. After the answer the window
 * hides itself and tells its father node.
 */
#include "game/ui/mail/XNodeMailSendWindow.h"

#include "game/request/XActionDefault.h"
#include "game/request/mail/MailRequests.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mail/XNodeMailList.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XNodeMailSendWindow)

static constexpr const char* customerService = "客服";

bool XNodeMailSendWindow::init(bool toCustomerService) {
    static constexpr float fontSize = 20;
    if (!XLXUINode::init()) return false;
    _toCustomerService = toCustomerService;
    const std::string receiver = toCustomerService ? customerService : XLLocal::localized("请输入收件人昵称");
    _receiverField = XUILogicManager::getTextFieldFast(getReceiverLabel(), receiver, fontSize);
    _textField = XUILogicManager::getTextFieldFast(getMailContentContainer(), XLLocal::localized("请输入你想说的话"), fontSize);
    _textField->setAlignment(AlignX::Left, AlignY::Top);
    return true;
}

void XNodeMailSendWindow::setVisible(bool visible) {
    XLXUINode::setVisible(visible);
    // Both fields start empty at each showing, and are detached on hiding. A receiver therefore
    // has to be set after the window is shown.
    for (XLTextFieldTTF* field : {_textField, _receiverField}) {
        if (visible) field->setString("");
        else field->detach();
    }
}

void XNodeMailSendWindow::setReceiver(const std::string& nick) { _receiverField->setString(nick); }

void XNodeMailSendWindow::btnDefaultClick(Ref*) {
    setReceiver(_toCustomerService ? customerService : "");
    _textField->setString("");
}

static XActionDefault* letterTo(const std::string& nick, const std::string& content) {
    auto* action = XActionDefault::create<XCRSendMail>();
    action->request()->setReceiverNick(nick);
    action->request()->setContent(content);
    return action;
}

static XActionDefault* questionToService(const std::string& content) {
    auto* action = XActionDefault::create<XCRSendGMail>();
    action->request()->setContent(content);
    return action;
}

void XNodeMailSendWindow::btnSendMailClick(Ref*) {
    // The check needs the text as typed, so it runs before the encoding.
    if (!isTypedTextAllowed(_textField)) return;
    const std::string content = XLBase64::encode(_textField->getString());
    // In customer service mode the receiver field is only for show: whatever stands in it is not
    // sent.
    XActionDefault* action = _toCustomerService ? questionToService(content) : letterTo(_receiverField->getString(), content);
    action->setWaitingText(XLLocal::localized("发送"));
    action->send(this, &XNodeMailSendWindow::handleSendMail);
}

void XNodeMailSendWindow::handleSendMail() {
    XLPostMessage(XLLocal::localized("发送成功"));
    setVisible(false);
    // There may be no father node, and then nobody is told.
    if (getFatherNode()) getFatherNode()->mailSent();
}
