/*
 * Opens the windows that concern the sender of a chat line, and sends him an invitation as master
 * or apprentice. The line given to init supplies his uid and name for all of it. The buttons for
 * inviting wait for an answer of the server.
 */
#include "game/ui/chat/XUIChatCheckPlayerCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIChatCheckPlayerCtrl)
XL_WINDOW(XUIChatCheckPlayerCtrl, XCPChat*)

bool XUIChatCheckPlayerCtrl::init(XCPChat* chat) {
    // A line without a sender, such as one with an empty uid, gets no card, since the requests
    // below need that uid.
    if (!chat || chat->getSenderUid().empty() || !XLUIViewController::init()) return false;
    setPChat(chat);
    setTitle(chat->getSenderName());
    return true;
}

void XUIChatCheckPlayerCtrl::viewDidLoad() {
    // Hidden until getDates has the answer, so they stay hidden if none comes.
    showInvitations(false);
    auto* action = XActionDefault::create<XCRShiTuGetUserLevel>();
    action->request()->setUid(getPChat()->getSenderUid());
    action->setOnlyOnStage(this);
    action->send(this, &XUIChatCheckPlayerCtrl::getDates);
}

void XUIChatCheckPlayerCtrl::btnShowPlayerInfoClick(Ref*) {
    XWindows::open("XUIPlayerInfoController", getPChat()->getSenderUid());
}

void XUIChatCheckPlayerCtrl::btnMailClick(Ref*) { XWindows::open("XUIMailController", getPChat()->getSenderName()); }

void XUIChatCheckPlayerCtrl::btnChatClick(Ref*) {
    hideByDefaultAnim();
    // If the chat window was closed meanwhile, the card just goes away.
    if (XUIChatController* chat = XUIChatController::getSChat()) chat->showPriChat(getPChat()->getSenderName());
}

// ---------------------------------------------------------------- invitations

void XUIChatCheckPlayerCtrl::showInvitations(bool visible) {
    getBtnShiTu1()->setVisible(visible);
    getBtnShiTu2()->setVisible(visible);
}

void XUIChatCheckPlayerCtrl::getDates(XActionDefault* answer) {
    // Zero, the state in which he can't be asked, keeps both buttons hidden.
    showInvitations(answer->getData()->getPropertyInt(XLLocal::text("师徒按钮状态")) != 0);
}

void XUIChatCheckPlayerCtrl::btnShiTuClick1(Ref*) { invite(SoughtMaster); }
void XUIChatCheckPlayerCtrl::btnShiTuClick2(Ref*) { invite(SoughtApprentice); }

void XUIChatCheckPlayerCtrl::invite(int type) {
    XActionDefault* action = createInvitation(getPChat()->getSenderUid(), type);
    action->setOnlyOnStage(this);
    action->send(this, &XUIChatCheckPlayerCtrl::handle);
}

void XUIChatCheckPlayerCtrl::handle(XActionDefault* answer) {
    hideByDefaultAnim();
    reportInvitation(answer, this);
}
