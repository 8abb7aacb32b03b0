#pragma once

#include "engine/platform/JavaShell.h"

// Lets the channel "practice" pay in play money. The desktop has no Java side and no SDK, so this takes their place: it asks the
// player, and tells the game server's notify address as a channel's server would. All other calls go to `others`.
void usePracticePayment(eng::JavaShell::Result (*others)(const eng::JavaShell::Call& call) = nullptr);
