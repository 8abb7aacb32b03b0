/*
 * Carries the values of fights with players and of the tower in one row type, so a reader picks
 * the field that its ranking needs.
 */
#pragma once

#include "service/object/XCAsObject.h"

// A player's row in a ranking.
class XCTop : public XCAsObject {
    // The package is spelled out here, while the other records name a constant from
    // ServerPackages.h.
    XL_RECORD(XCTop, XCAsObject, "game.server.item.cn.tolvek.top")
    XL_FIELD(int, RankingIndex)
    XL_FIELD(int, PkValue)
    XL_FIELD(int, PvpWinTimes)
    XL_FIELD(int, PvpLoss)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, Country)
    XL_FIELD(int, Prestige)
    XL_FIELD(std::string, Uid)
    XL_FIELD(std::string, TitleId)
    XL_FIELD(int, Level)
    XL_FIELD(int, TowerChallengeLevel)
    XL_FIELD(std::string, Description)
};
