// The last lines of the chat.
#include "game/model/chat/ChatRecords.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/XChatLayer.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"

static constexpr int maxLines = 2;

// Those that the layout has.
static std::vector<Node*> piecesOfChat(const XMenuStatus& menu) {
    // Missing pieces are dropped, so callers can use each pointer without a check.
    std::vector<Node*> pieces{menu.getChatSmallNode(), menu.getChatNodeBgLayer(), menu.getChatBtnLong()};
    std::erase(pieces, nullptr);
    return pieces;
}

// Without these two nodes neither layer nor timer is made. chatsObserverNotif() then stops at the
// null layer, and updateChat() never runs on the null list.
void XMenuStatus::addChatLayer() {
    if (!getChatSmallNode() || !getChatNodeBgLayer()) return;
    _pendingChats = Array::create();
    _chatLayer = XChatLayer::create();
    _chatLayer->setFrame(getChatSmallNode());
    getChatSmallNode()->addChild(_chatLayer);
    hideChatSmallNode(0);
    // New chats are gathered and shown every 3 seconds, so a burst causes one rebuild and not one
    // for each message.
    schedule(&XMenuStatus::updateChat, 3);
}

void XMenuStatus::endChatAt(float right) {
    for (Node* piece : piecesOfChat(*this)) {
        const Size size = piece->getContentSize();
        // Only shortens. With right at 300, a piece at x 40 that is 400 wide becomes 260 wide; one
        // that ends earlier keeps its width.
        piece->setContentSize({std::min(size.width, right - piece->getPositionX()), size.height});
    }
}

void XMenuStatus::moveChatIntoCorner(Size corner) {
    endChatAt(corner.width);
    if (!getChatSmallNode()) return;
    // Measured before the loop, which changes this very node. All pieces sink by the same amount
    // and keep their places to each other.
    const float drop = getChatSmallNode()->getBoundingBox().getMinY();
    for (Node* piece : piecesOfChat(*this)) {
        const float growth = corner.height - piece->getContentSize().height;
        piece->setContentSize({piece->getContentSize().width, corner.height});
        // The growth times the anchor keeps the lower edge in place: from height 40 to 60 with the
        // anchor at 0.5, the position rises by 10.
        piece->setPositionY(piece->getPositionY() - drop + growth * piece->getAnchorPoint().y);
    }
}

void XMenuStatus::chatsObserverNotif(XUserProfileNotif* notif) {
    const auto* change = as<XUserProfileItemsNotif>(notif);
    if (!_chatLayer || !change || change->getOperation() != XUserProfileItemsNotif::Added) return;
    _pendingChats->addObject(change->getItem());
}

void XMenuStatus::updateChat(float) {
    if (_pendingChats->empty()) return;
    XUILogicManager::getSortChats(_pendingChats);
    std::vector<RefPtr<XCPChat>> chats;  // the newest first
    // The sorted list ends with the newest. Of five waiting chats, those at 4 and 3 are taken and
    // the older three are never shown.
    for (int i = _pendingChats->count() - 1; i >= 0 && chats.size() < maxLines; --i)
        chats.emplace_back(_pendingChats->at<XCPChat>(i));
    // A single new line leaves the newest of those before it on the screen.
    if (chats.size() < maxLines && _chatLayer->getChildrenCount() > 0)
        chats.emplace_back(as<XCPChat>(_chatLayer->getChildren().front()->getUserObject()));
    // The chosen chats survive this and the clearing of the layer, because the vector holds
    // references to them.
    _pendingChats->removeAllObjects();

    _chatLayer->removeAllChats();
    const int lineWidth = static_cast<int>(getChatSmallNode()->getContentSize().width);
    for (const auto& chat : chats) {
        XHtmlParser* line = XHtmlParser::parserWithContent(chatLineOf(chat.get()), lineWidth);
        // The next update gets the chat back from its line through this.
        line->setUserObject(chat.get());
        _chatLayer->addChild(line);
    }
    _chatLayer->alignItems();
    placeChatLines();
    for (Node* piece : piecesOfChat(*this)) show(piece, true);
    scheduleOnce(&XMenuStatus::hideChatSmallNode, 20);
}

// What does not fit leaves at the top, but never the beginning of the newest line.
void XMenuStatus::placeChatLines() {
    static constexpr float margin = 3;
    const float room = getChatSmallNode()->getContentSize().height;
    const auto isWrapped = [&](const Node* line) { return _chatLayer->getCellSize(line).height > room / 2; };
    // Beside a wrapped line there is no room for a whole one, and the rest of an older one would not tell who speaks.
    if (std::ranges::any_of(_chatLayer->getChildren(), isWrapped)) {
        while (_chatLayer->getChildrenCount() > 1) _chatLayer->getChildren().back()->removeFromParent();
        _chatLayer->alignItems();
    }
    const Rect lines = _chatLayer->getContentRect();
    // With room for 60, lines up to 30 high take a ground of 30, and higher ones take all 60.
    const float height = lines.size.height <= room / 2 ? room / 2 : room;
    getChatNodeBgLayer()->setScaleY(height / room);
    if (getChatBtnLong()) getChatBtnLong()->setContentSize({getChatBtnLong()->getContentSize().width, height});

    const float top = lines.origin.y + lines.size.height, newestTop = _chatLayer->getChildren().front()->getPositionY();
    const float fromTop = height - margin - top, fromBottom = -lines.origin.y;
    _chatLayer->setPositionY(std::min(std::max(fromTop, fromBottom), height - margin - newestTop));
}

void XMenuStatus::hideChatSmallNode(float) {
    for (Node* piece : piecesOfChat(*this)) show(piece, false);
    // Emptied as well as hidden, so that a single new line later does not bring an old one back.
    if (_chatLayer) _chatLayer->removeAllChats();
}
