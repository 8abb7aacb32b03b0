#pragma once

#include "game/model/hero/HeroRecords.h"

// What a hero's record says that he is doing.
namespace HeroStatus {
inline constexpr int idle = 0, mining = 1, farming = 2, hunting = 3, deployed = 4;
}

// At work outside the city: he can neither fight nor be dismissed.
inline bool isAway(const XCPHero& hero) {
    return hero.getStatus() != HeroStatus::idle && hero.getStatus() != HeroStatus::deployed;
}
