#pragma once

#include <string>

// What the player has done often enough, and how many pearls it has brought.
std::string mailedPearlsText(const char* milestone, int pearls);

// After many searches or observations the server mails pearls. The player is told once he has had a look at what this one has
// brought, wherever he has gone by then.
void tellOfMailedPearls(const char* milestone, int pearls);
