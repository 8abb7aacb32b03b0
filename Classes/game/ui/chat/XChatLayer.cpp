/*
 * Stacks chat lines by the time they were sent, filters them by type and removes those of given
 * records. Each line carries its record as its user object, and sorting, filtering and removal
 * read it from there.
 */
#include "game/ui/chat/XChatLayer.h"

#include "game/model/chat/ChatRecords.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLScreen.h"

static XCPChat* chatOf(const Node* line) { return as<XCPChat>(line->getUserObject()); }

static bool compareChatBigDate(Ref* a, Ref* b) {
    auto sendTime = [](Ref* line) {
        // A line without a record counts as time 0 and so sorts before the dated ones.
        const XCPChat* chat = chatOf(as<Node>(line));
        return chat ? chat->getSendTime() : 0;
    };
    return sendTime(a) < sendTime(b);
}

static Rect boundsOf(const Node* node) {
    Rect bounds;
    for (const Node* child : node->getChildren()) bounds = bounds.unionWith({child->getPosition(), child->getContentSize()});
    return bounds;
}

bool XChatLayer::init() {
    if (!XLNode::init()) return false;
    setAnchorPoint(XL_LEFT_BOTTOM);
    return true;
}

Size XChatLayer::getCellSize(const Node* line) const { return boundsOf(line).size; }
Rect XChatLayer::getContentRect() const { return boundsOf(this); }

void XChatLayer::stack(bool onlyVisible) {
    Array* lines = Array::create();
    for (Node* line : getChildren()) lines->addObject(line);
    XLArrayUtil::sort(lines, compareChatBigDate);
    _height = lines->count() > 1 ? 2 : 0;
    for (Ref* each : *lines) {
        Node* line = as<Node>(each);
        if (onlyVisible && !line->isVisible()) continue;
        // Later lines go further down. Two lines of heights 30 and 20 stand at 2 and -28, and
        // _height ends at -48.
        line->setPosition(0, static_cast<float>(_height));
        _height -= static_cast<int>(getCellSize(line).height);
    }
}

void XChatLayer::refreshLayerByFilterID(int typeId) {
    for (Node* line : getChildren()) {
        const XCPChat* chat = chatOf(line);
        // Type -1 shows all lines. Any other type also hides a line without a record.
        line->setVisible(typeId == -1 || (chat && chat->getTypeId() == typeId));
    }
    stack(true);
}

void XChatLayer::removePChat(const XCPChat* chat) {
    if (!chat) return;
    // A copy, because removing a line changes the list of children during the loop.
    const auto lines = getChildren();
    for (Node* line : lines) {
        const XCPChat* shown = chatOf(line);
        if (shown && shown->getUid() == chat->getUid()) line->removeFromParent();
    }
}

void XChatLayer::removePChats(const Array* chats) {
    if (!chats) return;
    for (Ref* chat : *chats) removePChat(as<XCPChat>(chat));
}
