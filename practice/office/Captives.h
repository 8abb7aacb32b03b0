// Captives, "PSlave": other players who pay their lord a tribute every hour.
#pragma once
#include "practice/kit/Player.h"

namespace practice {

bool hasRoomForCaptive(const Player& lord);
// Takes him from the lord that he has had, and gives his record. Refuses when there is no room for him.
Record takeCaptive(Player& lord, Player& captive);
// Nothing happens to one who has no lord.
void freeCaptive(Player& captive);

}  // namespace practice
