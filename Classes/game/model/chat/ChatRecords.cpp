/*
 * Registers the two records for chat lines and messages.
 */
#include "game/model/chat/ChatRecords.h"

XL_REGISTER(XCPChat)
XL_REGISTER(XCPMessage)
