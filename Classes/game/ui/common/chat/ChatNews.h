#pragma once

#include "engine/base/Containers.h"

using namespace eng;

class XCPChat;
class XChatScrollView;
class XUserProfileNotif;

// The chats that have come and gone since a window last showed them. It hears of one after the other, and draws them in one pass:
//
//     void XUIChatController::chatObserverNotif(XUserProfileNotif* notif) { _news.hear(notif, belongsHere); }
//     void XUIChatController::updateChat(float) { _news.showIn(_chatView, _filterTypeId); }
class ChatNews {
public:
    void hear(XUserProfileNotif* notif, bool (*belongs)(const XCPChat* chat));
    void add(XCPChat* chat);
    // The view shows the lines of one ChatType, or all.
    void showIn(XChatScrollView* view, int typeId);
    void showIn(XChatScrollView* view, int typeId, int lineWidth);

private:
    RefPtr<Array> _added = Array::create(), _removed = Array::create();
};
