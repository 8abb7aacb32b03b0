// An element of an answer's "stolenRecord" in the mark-up of the chat. The thief's name is a link to "uid,name", unless
// it is the player himself.
#pragma once

#include <string>

class XCAsObject;

std::string farmTheftLine(const XCAsObject& theft);
// Only their owner reads of the pearls that his mines have brought.
std::string mineTheftLine(const XCAsObject& theft, bool isOwner);
