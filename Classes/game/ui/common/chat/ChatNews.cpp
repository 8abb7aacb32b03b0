#include "game/ui/common/chat/ChatNews.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotif.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/picture/XChatLabelCache.h"
#include "xlib/util/XLArrayUtil.h"

void ChatNews::hear(XUserProfileNotif* notif, bool (*belongs)(const XCPChat* chat)) {
    const auto* change = as<XUserProfileItemsNotif>(notif);
    auto* chat = change ? as<XCPChat>(change->getItem()) : nullptr;
    if (!chat || !belongs(chat)) return;
    if (change->getOperation() == XUserProfileItemsNotif::Added) _added->addObject(chat);
    if (change->getOperation() == XUserProfileItemsNotif::Removed) _removed->addObject(chat);
}

void ChatNews::add(XCPChat* chat) { _added->addObject(chat); }

// An answer may remove a record and bring it again, and the next one may remove what nobody has seen yet.
static bool isKept(const XCPChat* chat) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile && profile->getPChats()->getItemByUID(chat->getUid());
}

void ChatNews::showIn(XChatScrollView* view, int typeId) { showIn(view, typeId, XChatScrollView::chatWidth); }

void ChatNews::showIn(XChatScrollView* view, int typeId, int lineWidth) {
    if (_added->empty() && _removed->empty()) return;
    for (const XCPChat* chat : objectsOf<XCPChat>(_removed)) {
        if (!isKept(chat)) view->removeChatContent(chat);
    }
    if (!_removed->empty()) XChatLabelCache::sharedCache()->removeUnusedObject();
    // A record is in the collection a moment before it is told of, so the opening may have shown it already.
    for (XCPChat* chat : objectsOf<XCPChat>(_added)) {
        if (isKept(chat) && !view->getChatLayer()->hasPChat(chat)) view->addZDChatContent(chat, lineWidth);
    }
    view->refreshByChatTypeID(typeId);
    _added->removeAllObjects();
    _removed->removeAllObjects();
}
