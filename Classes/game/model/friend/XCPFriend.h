/*
 * Declares the record of one friend, plain data without logic, which is tied to the player's
 * collection "pFriends".
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// One of the player's friends.
class XCPFriend : public XCOwnedItem {
    // Class and base repeat the line above, so a rename has to change both.
    XL_OWNED(XCPFriend, XCOwnedItem, playerPackage, "pFriends")
    XL_FIELD(std::string, FriendId)
    XL_FIELD(std::string, Name)
    XL_FIELD(std::string, Icon)
    XL_FIELD(std::string, Country)
    XL_FIELD(long long, ProtectionTime)
    XL_FIELD(int, AttackedStatus)
    XL_FIELD(Array*, Order)
    XL_FIELD(std::string, ControlPlayerName)
    XL_FIELD(std::string, Signature)
    XL_FIELD(int, Title)
    XL_FIELD(int, Level)
};
