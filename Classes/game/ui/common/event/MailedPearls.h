#pragma once

#include "engine/engine.h"

#include <string>

// What the player has done often enough, and how many pearls it has brought.
std::string mailedPearlsText(const char* milestone, int pearls);

// After many searches or observations the server mails pearls. The player is told once he has had a look at what this one has
// brought, if he is still on the page.
void tellOfMailedPearls(eng::Node* page, const char* milestone, int pearls);
