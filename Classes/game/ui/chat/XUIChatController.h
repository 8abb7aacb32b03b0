#pragma once

#include <string>

class XCPChat;

// How the chat writes its lines.
class XUIChatController {
public:
    // The mark-up (XHtmlParser) of a line: its channel, who says it to whom, and what he says.
    static std::string getChatContentByType(const XCPChat* chat);
    // "5月3日 9:07:00", here.
    static std::string getTimeStringByTimeStamp(long long seconds);
};
