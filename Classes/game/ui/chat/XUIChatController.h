#pragma once

#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/ChatNews.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/window/XUIPanelContoller.h"

class XCPChat;
class XChatScrollView;
class XLTextFieldTTF;
class XUserProfileNotif;

// The chat window: one column for all channels, tabs that filter it, and the place to speak. What is sent shows only when the
// server has made a record of it.
class XUIChatController : public XUIPanelContoller {
    XL_PANEL(XUIChatController, XUIPanelContoller, "chat_main", dimmed)
    using XUIPanelContoller::init;
    bool init() override;

    // Null while none is open.
    static XUIChatController* getSChat() { return _open.get(); }
    // Shows the private lines, and gets ready to speak to this player.
    void showPriChat(const std::string& name);

    static std::string getChatContentByType(const XCPChat* chat) { return chatLineOf(chat); }
    static std::string getTimeStringByTimeStamp(long long seconds) { return chatTimeOf(seconds); }

    void viewDidLoad() override;

    // --- The column
    XL_NODE(XLNode, ChatLayerContainer)
    XL_HANDLER(btnChatTypeClickBig)
    void refreshUI() override;
    virtual void chatObserverNotif(XUserProfileNotif* notif);
    virtual void updateChat(float);

    // --- Speaking: one long field, or for a private line one for the name and a short one
    XL_NODE(XLNode, ChatLongBlank)
    XL_NODE(XLNode, ChatFieldContainer)
    XL_NODE(XLNode, ChatShortBlank)
    XL_NODE(XLNode, PChatContainerName)
    XL_NODE(XLNode, PChatContainerContent)
    XL_NODE(XLNode, ChatSendBtn)
    XL_HANDLER(btnChatPopClick)
    XL_HANDLER(btnSelectChatType)
    XL_HANDLER(btnSendClick)

protected:
    // He may join a legion or a country, or leave it.
    void profileChanged() override { enableChannels(); }

private:
    void showChannels(bool visible);
    void enableChannels();
    void showFields();
    // It stands in its field until the server has it.
    struct SentLine {
        int typeId = 0;
        std::string nick, text;
    };
    void handleChat(const SentLine& line);
    XLTextFieldTTF* fieldOf(int typeId) const;

    inline static WeakPtr<XUIChatController> _open;
    XChatScrollView* _chatView = nullptr;
    XLTextFieldTTF *_chatField = nullptr, *_nickField = nullptr, *_privateContentField = nullptr;
    int _filterTypeId = ChatType::All, _sendTypeId = ChatType::World;
    ChatNews _news;
};
