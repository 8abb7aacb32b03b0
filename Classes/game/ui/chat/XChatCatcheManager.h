#pragma once

#include "engine/base/Containers.h"
#include "game/model/user/PerPlayer.h"

using namespace eng;

class XCPChat;
class XHtmlParser;
class XHtmlParserDelegator;

// Lines of the chat that were laid out before, for screens that show them again.
class XChatCatcheManager : public Ref {
public:
    static XChatCatcheManager* sharedManager() { return perPlayer<XChatCatcheManager>(); }
    bool init();

    XHtmlParser* getNodeFromPChat(const XCPChat* chat, XHtmlParserDelegator* delegate);
    static std::string getChatKey(const XCPChat* chat);

private:
    RefPtr<Dictionary> _lines;
};
