#pragma once

#include <string>

class XCPChat;

// A record as a line of mark-up (XHtmlParser): its channel, who says it to whom, and what he says.
std::string chatLineOf(const XCPChat* chat);
// "5月3日 9:07:00", here.
std::string chatTimeOf(long long seconds);
