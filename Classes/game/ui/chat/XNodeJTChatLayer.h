#pragma once

#include "game/ui/common/chat/XChatScrollView.h"
#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"

// The column beside a battle of legions, with one line for each fight.
class XNodeJTChatLayer : public XLXUINode {
    XL_LAYOUT(XNodeJTChatLayer, XLXUINode, "jt_battle_chat")
    XL_NODE(XLNode, ContainerChat)
    XL_VALUE(XCAsObject*, DataObj)

    using XLXUINode::init;
    bool init() override;
    void addJTBattleChat(XCPChat* chat);
    void removeAllChats();
    XChatScrollView* getChatView() const { return _chatView; }

private:
    XChatScrollView* _chatView = nullptr;
};
