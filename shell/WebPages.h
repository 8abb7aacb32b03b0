#pragma once

#include "engine/platform/JavaShell.h"

// Opens the web pages that the game names in the player's browser, or tells him that it can't. On phones the Java side does.
eng::JavaShell::Result openWebPage(const eng::JavaShell::Call& call);
