/*
 * Fills the column with a scaled chat view, makes it known to the legion manager, and adds or
 * clears the lines of the fights.
 */
#include "game/ui/chat/XNodeJTChatLayer.h"

#include "game/model/chat/ChatRecords.h"
#include "game/ui/common/legion/XJTManager.h"

XL_REGISTER(XNodeJTChatLayer)

bool XNodeJTChatLayer::init() {
    if (!XLXUINode::init()) return false;
    // In small letters, since only a corner of the screen is free of lanes.
    static constexpr float scale = 0.7f;
    const Size room = getContainerChat()->getContentSize();
    // Enlarged by as much as the scale shrinks it, so the view still fills the container: 210 wide
    // becomes 300, drawn as 210.
    _chatView = XChatScrollView::create({room.width / scale, room.height / scale});
    _chatView->setScale(scale);
    getContainerChat()->addChild(_chatView);
    XJTManager::sharedManager()->setJTChat(this);
    return true;
}

void XNodeJTChatLayer::addJTBattleChat(XCPChat* chat) {
    if (chat) _chatView->addZDChatContents(Array::createWith(chat), static_cast<int>(_chatView->getViewSize().width));
}

void XNodeJTChatLayer::removeAllChats() {
    _chatView->getChatLayer()->removeAllChats();
    _chatView->getChatLayer()->alignItems();
    _chatView->refreshNode();
}
