/*
 * Declares a player-owned record that links two people by text ids, with an id and start time of
 * its own.
 */
#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A master and his apprentice.
class XCPShiTu : public XCOwnedItem {
    XL_OWNED(XCPShiTu, XCOwnedItem, playerPackage, "pShiTus")
    XL_FIELD(std::string, ShiTuId)
    XL_FIELD(long long, StartTime)
    XL_FIELD(std::string, TeacherId)
    XL_FIELD(std::string, ApprenticeId)
};
