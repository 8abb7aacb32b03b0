/*
 * Declares the chat of the pair's window, which keeps its view, its input field and the news
 * waiting to be shown.
 */
#pragma once

#include "game/ui/common/chat/ChatNews.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLTextFieldTTF.h"

class XActionDefault;
class XChatScrollView;
class XUserProfileNotif;

// What master and apprentice write to each other, below the pages of their window.
class XUIShiTuInfoChatCtrl : public XLXUINode {
    XL_LAYOUT(XUIShiTuInfoChatCtrl, XLXUINode, "shitu_info_chat")
    XL_NODE(XLNode, ChatFieldContainer)
    XL_NODE(XLNode, ChatLayerContainer)
    XL_NODE(Node, ChatSendBtn)
    XL_NODE(XLLabelTTF, LabelAlive)
    XL_HANDLER(btnSendClick)

    using XLXUINode::init;
    bool init() override;

private:
    // Fills the view with the stored lines; later ones come through updateChat.
    void refreshUI();
    void chatObserverNotif(XUserProfileNotif* notif);
    void aliveObserverNotif();
    void updateChat(float);
    // sentText is the line as typed, before encoding.
    void handleChat(XActionDefault* action, const std::string& sentText);

    // Created in init, like the view below, inside the containers of the layout.
    XLTextFieldTTF* _chatField = nullptr;
    XChatScrollView* _chatView = nullptr;
    // Taken once from the chat layer in init, and passed along with the lines whenever some are
    // shown.
    int _chatWidth = 0;
    ChatNews _news;
};
