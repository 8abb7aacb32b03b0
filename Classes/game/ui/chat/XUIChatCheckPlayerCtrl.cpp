#include "game/ui/chat/XUIChatCheckPlayerCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIChatCheckPlayerCtrl)

bool XUIChatCheckPlayerCtrl::init(XCPChat* chat) {
    if (!chat || chat->getSenderUid().empty() || !XLUIViewController::init()) return false;
    setPChat(chat);
    setTitle(chat->getSenderName());
    return true;
}

void XUIChatCheckPlayerCtrl::viewDidLoad() {
    XLUIViewController::viewDidLoad();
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
    if (XUIChatController* chat = XUIChatController::getSChat()) chat->showPriChat(getPChat()->getSenderName());
}

// ---------------------------------------------------------------- invitations

void XUIChatCheckPlayerCtrl::showInvitations(bool visible) {
    getBtnShiTu1()->setVisible(visible);
    getBtnShiTu2()->setVisible(visible);
    getLabelNoInvitation()->setVisible(!visible);
}

void XUIChatCheckPlayerCtrl::getDates(XActionDefault* answer) {
    showInvitations(answer->getData() && answer->getData()->getPropertyInt(XLLocal::text("师徒按钮状态")) != 0);
}

void XUIChatCheckPlayerCtrl::btnShiTuClick1(Ref*) { invite(0); }
void XUIChatCheckPlayerCtrl::btnShiTuClick2(Ref*) { invite(1); }

void XUIChatCheckPlayerCtrl::invite(int type) {
    auto* action = XActionDefault::create<XCRShiTuInvitedName>();
    action->request()->setInvitedId(getPChat()->getSenderUid());
    action->request()->setInvitedType(type);
    action->setOnlyOnStage(this);
    action->send(this, &XUIChatCheckPlayerCtrl::handle);
}

void XUIChatCheckPlayerCtrl::handle(XActionDefault* answer) {
    hideByDefaultAnim();
    if (answer->getData() && answer->getData()->getPropertyBool(XLLocal::text("是否在队伍中了")))
        return XLPostMessage(XLLocal::localized("您已经加入师门，操作无效"));
    XWq3PopUpLabel::showReward(XLLocal::localized("邀请玩家成功!"));
}
