/*
 * Keeps each laid-out chat line under a key, so that a record shown again is not parsed a second
 * time.
 */
#include "game/ui/chat/XChatCatcheManager.h"

#include "game/model/chat/ChatRecords.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/XHtmlParser.h"

static constexpr int lineWidth = 700;

bool XChatCatcheManager::init() {
    _lines = Dictionary::create();
    return true;
}

// Uid "a7" with type 3 gives "a7+3".
std::string XChatCatcheManager::getChatKey(const XCPChat* chat) {
    return chat->getUid() + "+" + std::to_string(chat->getTypeId());
}

XHtmlParser* XChatCatcheManager::getNodeFromPChat(const XCPChat* chat, XHtmlParserDelegator* delegate) {
    const std::string key = getChatKey(chat);
    auto* line = _lines->at<XHtmlParser>(key);
    if (!line) {
        line = XHtmlParser::parserWithContent(chatLineOf(chat), lineWidth);
        _lines->setObject(line, key);
    }
    // Set on a kept line too, since another screen may be asking now.
    line->setDelegate(delegate);
    return line;
}
