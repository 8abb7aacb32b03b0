#pragma once
#include "practice/kit/Player.h"

namespace practice {

// What a player has to wait for. Each use adds to its time; when that exceeds a limit, it locks until all has run out.
enum class CoolDown {
    Taxes,
    Crop,
    Enhancing,
    FastTraining,
    Production,
    Battle,
    Tower,
    Observing,
    HeroSearch,
    EquipmentSearch,
    ArenaReward,
    ArenaChallenge,
    Building,  // all his queues, free, paid and VIP: the one that is done first takes the time
};

// Adds the time, and locks when more than `limit` is left; with a limit of 0 every use locks. While it is locked the
// action is refused, unless the player `pays` (the request's "isClearTime") to clear it first.
void useCoolDown(Player& player, CoolDown kind, Number time, Number limit = 0, bool pays = false);
bool isLocked(Player& player, CoolDown kind);

}  // namespace practice
