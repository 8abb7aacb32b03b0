#include "game/ui/chat/XNodeJTChatLayer.h"

#include "game/model/chat/ChatRecords.h"
#include "game/ui/common/legion/XJTManager.h"

XL_REGISTER(XNodeJTChatLayer)

bool XNodeJTChatLayer::init() {
    if (!XLXUINode::init()) return false;
    _chatView = XChatScrollView::createIn(getContainerChat());
    XJTManager::sharedManager()->setJTChat(this);
    return true;
}

void XNodeJTChatLayer::addJTBattleChat(XCPChat* chat) {
    if (chat) _chatView->addChatContents(Array::createWith(chat));
}
