#include "game/ui/chat/XChatCatcheManager.h"

#include "game/model/chat/ChatRecords.h"
#include "game/ui/chat/XHtmlParser.h"
#include "game/ui/chat/XUIChatController.h"

static constexpr int lineWidth = 700;

bool XChatCatcheManager::init() {
    _lines = Dictionary::create();
    return true;
}

std::string XChatCatcheManager::getChatKey(const XCPChat* chat) {
    return chat->getUid() + "+" + std::to_string(chat->getTypeId());
}

XHtmlParser* XChatCatcheManager::getNodeFromPChat(const XCPChat* chat, XHtmlParserDelegator* delegate) {
    const std::string key = getChatKey(chat);
    auto* line = _lines->at<XHtmlParser>(key);
    if (!line) {
        line = XHtmlParser::parserWithContent(XUIChatController::getChatContentByType(chat), lineWidth);
        _lines->setObject(line, key);
    }
    line->setDelegate(delegate);
    return line;
}
