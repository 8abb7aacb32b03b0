// An element of an answer's "stolenRecord" in the mark-up of the chat. The thief's name is a link to "uid,name".
#pragma once

#include <string>

class XCAsObject;

// "您" is the owner, so a visitor reads it otherwise.
std::string farmTheftLine(const XCAsObject& theft, bool isOwner);
std::string mineTheftLine(const XCAsObject& theft, bool isOwner);
