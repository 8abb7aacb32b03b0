/*
 * Stacks the lines of a chat by sending time and draws those that meet the frame. Lines join and
 * leave as plain children; stack() then sorts them, sets their positions from the top down and
 * leaves the depth in _height, from which the scroll view takes its content height. After a
 * change, positions and height are stale until alignItems or refreshLayerByFilterID has run.
 */
#include "game/ui/common/chat/XChatLayer.h"

#include "game/model/chat/ChatRecords.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLScreen.h"

static XCPChat* chatOf(const Node* line) { return as<XCPChat>(line->getUserObject()); }

// A line without a chat counts as sent at 0.
static bool compareChatBigDate(Ref* a, Ref* b) {
    auto sendTime = [](Ref* line) {
        const XCPChat* chat = chatOf(as<Node>(line));
        return chat ? chat->getSendTime() : 0;
    };
    return sendTime(a) < sendTime(b);
}

// It hangs down from its position.
static Rect boundsOf(const Node* line) {
    const auto* parsed = dynamic_cast<const XHtmlParser*>(line);
    const Size size = parsed ? parsed->getDrawnSize() : line->getContentSize();
    // A line at y = -30 that is 64 high covers -94 to -30.
    return {line->getPosition() - Vec2{0, size.height}, size};
}

bool XChatLayer::init() {
    if (!XLNode::init()) return false;
    setAnchorPoint(XL_LEFT_BOTTOM);
    return true;
}

Size XChatLayer::getCellSize(const Node* line) const { return boundsOf(line).size; }

Rect XChatLayer::getContentRect() const {
    Rect bounds;
    for (const Node* line : getChildren()) bounds = bounds.unionWith(boundsOf(line));
    return bounds;
}

bool XChatLayer::isPointInView(Vec2 worldPoint) const {
    return !_frame || isHit(*_frame, Rect({}, _frame->getContentSize()), worldPoint);
}

// Every character is a sprite, and the column has no limit.
void XChatLayer::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (!_frame || !isVisible()) return XLNode::visit(renderer, parentToWorld);
    // Brings the frame's box into this layer's coordinates, the ones boundsOf uses, so the test
    // holds however far the view is scrolled.
    const Rect sight = (nodeToWorld().inverted() * _frame->nodeToWorld()).apply(Rect({}, _frame->getContentSize()));
    const Transform toWorld = parentToWorld * nodeToParent();
    for (Node* line : getChildren()) {
        if (sight.intersectsRect(boundsOf(line))) line->visit(renderer, toWorld);
    }
}

void XChatLayer::stack(bool onlyVisible) {
    Array* lines = Array::create();
    for (Node* line : getChildren()) lines->addObject(line);
    XLArrayUtil::sort(lines, compareChatBigDate);
    _height = lines->count() > 1 ? 2 : 0;
    for (Ref* each : *lines) {
        Node* line = as<Node>(each);
        if (onlyVisible && !line->isVisible()) continue;
        line->setPosition(0, static_cast<float>(_height));
        _height -= static_cast<int>(getCellSize(line).height);
    }
}

void XChatLayer::refreshLayerByFilterID(int typeId) {
    for (Node* line : getChildren()) {
        const XCPChat* chat = chatOf(line);
        line->setVisible(typeId == ChatType::All || (chat && chat->getTypeId() == typeId));
    }
    // Hidden lines get no place, so the visible ones close up.
    stack(true);
}

bool XChatLayer::hasPChat(const XCPChat* chat) const {
    return std::ranges::any_of(getChildren(), [&](const Node* line) {
        const XCPChat* shown = chatOf(line);
        return shown && shown->getUid() == chat->getUid();
    });
}

void XChatLayer::removePChat(const XCPChat* chat) {
    if (!chat) return;
    // Walks a list of its own, as removeFromParent changes the children.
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
