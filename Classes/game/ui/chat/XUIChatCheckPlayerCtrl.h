#pragma once

#include "game/model/chat/ChatRecords.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The card of a player whose name was tapped in the chat: all that one can do with him.
class XUIChatCheckPlayerCtrl : public XLUIViewController {
    XL_PANEL(XUIChatCheckPlayerCtrl, XLUIViewController, "chat_checkInfo")
    using XLUIViewController::init;
    // Something that he has said. There is no card without it.
    virtual bool init(XCPChat* chat);
    XL_VALUE(XCPChat*, PChat)

    void viewDidLoad() override;
    XL_HANDLER(btnShowPlayerInfoClick)
    XL_HANDLER(btnChatClick)
    XL_HANDLER(btnMailClick)

    // --- To be the player's master, or his apprentice. The server says whether he can be asked.
    XL_NODE(XLMenuItem, BtnShiTu1)
    XL_NODE(XLMenuItem, BtnShiTu2)
    XL_HANDLER(btnShiTuClick1)
    XL_HANDLER(btnShiTuClick2)

private:
    void showInvitations(bool visible);
    void getDates(XActionDefault* answer);
    void invite(int type);
    void handle(XActionDefault* answer);
};
