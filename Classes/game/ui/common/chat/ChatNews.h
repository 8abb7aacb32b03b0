#pragma once

#include "engine/base/Containers.h"

using namespace eng;

class XCPChat;
class XChatScrollView;
class XUserProfileNotif;

// The chats that have come and gone since a window last showed them. It hears of one after the other, and draws them in one pass:
//
//     void XUIChatController::chatObserverNotif(XUserProfileNotif* notif) { _news.hear(notif, belongsHere); }
//     void XUIChatController::updateChat(float) {
//         if (_news.showIn(_chatView)) _chatView->refreshByChatTypeID(_filterTypeId);
//     }
class ChatNews {
public:
    void hear(XUserProfileNotif* notif, bool (*belongs)(const XCPChat* chat));
    void add(XCPChat* chat);
    // False when there are none. The column is yet to be aligned.
    bool showIn(XChatScrollView* view);
    bool showIn(XChatScrollView* view, int lineWidth);

private:
    RefPtr<Array> _added = Array::create(), _removed = Array::create();
};
