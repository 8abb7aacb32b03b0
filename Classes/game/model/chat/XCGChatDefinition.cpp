/*
 * Registers XCGChatDefinition, so that reflection can create it by name.
 */
#include "game/model/chat/XCGChatDefinition.h"

XL_REGISTER(XCGChatDefinition)
