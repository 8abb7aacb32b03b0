/*
 * Registers the friend record; it has no other logic here.
 */
#include "game/model/friend/XCPFriend.h"

XL_REGISTER(XCPFriend)
