/*
 * Registers the two chat request records, one fetching messages and one sending them.
 */
#include "game/request/chat/ChatRequests.h"

XL_REGISTER(XCRChatRequest)
XL_REGISTER(XCRChatSend)
