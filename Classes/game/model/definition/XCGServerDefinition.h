/*
 * Describes the current game server in plain fields: its identity, its state, and the client
 * versions and addresses that go with it.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The game server that the player is logged into.
class XCGServerDefinition : public XCAsObject {
    // UcServerId is a number and ServerId a text; they are separate fields and do not stand in for
    // each other. Synchronizationserver holds a name, not the changes: if it is "sync", the
    // changes are in the member "sync" of the answer.
    XL_RECORD(XCGServerDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, UcServerId)
    XL_FIELD(bool, CanPay)
    XL_FIELD(std::string, Synchronizationserver)  // member of an answer that carries changes of the custom profile
    XL_FIELD(bool, Debug)
    XL_FIELD(bool, LoadedSuccess)
    XL_FIELD(bool, ConnServerList)
    XL_FIELD(int, DelayTime)
    XL_FIELD(int, LowestClientVersion)
    XL_FIELD(int, CurClientVersion)
    XL_FIELD(std::string, OldVersionTitle)
    XL_FIELD(std::string, CurClientAddress)
    XL_FIELD(std::string, CurClientPage)
    XL_FIELD(int, LatestClientVersion)
    XL_FIELD(std::string, LatestClientVersionAddress)
    XL_FIELD(std::string, ServerListAddr)
    XL_FIELD(std::string, ServerId)
    XL_FIELD(std::string, ServerName)
    XL_FIELD(int, AreaId)
    XL_FIELD(std::string, AreaName)
    XL_FIELD(std::string, LocalServerAddr)
    XL_FIELD(bool, CanLogin)
    XL_FIELD(bool, CanRegister)
    XL_FIELD(int, ServerStatus)
    XL_FIELD(std::string, ServerInfo)
    XL_FIELD(bool, Isnew)
    XL_FIELD(bool, Push)
    XL_FIELD(bool, Out)
};
