// Which seeds the player may buy, and what he is told about them.
#pragma once

#include "game/model/farm/FarmRecords.h"

#include <optional>

struct SeedRights {
    static SeedRights ofPlayer();

    int farmLevel = 1;
    bool hasCard = false;
    // Ids with & between them. Without a record of his farm there are none, and nothing is locked.
    std::optional<std::string> unlocked{};

    bool operator==(const SeedRights&) const = default;
};

enum class SeedLock { None, FarmLevel, Card, Gold };

bool isOnSale(const XCISeed& seed);
SeedLock seedLock(const XCISeed& seed, const SeedRights& rights);
// On its tile. Until anything has been unlocked, a seed of an unknown kind shows one too, though it can be bought.
bool showsPadlock(const XCISeed& seed, const SeedRights& rights);
// The conditions of a seed, also of one that has been unlocked; empty when it has none.
std::string unlockNote(const XCISeed& seed, const SeedRights& rights);

std::string seedDescription(const XCISeed& seed);
std::string fruitDescription(const XCISeed& seed);
