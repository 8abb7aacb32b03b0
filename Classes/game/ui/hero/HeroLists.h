#pragma once

#include "game/model/view/XPHero.h"

// The player's heroes as his profile has them, XCPHero: those in his service, or the free ones. Empty while nobody plays.
Array* heroRecords(bool hired);

// The same for a list: new XPHero, the best first.
Array* sortedHiredHeroes();
Array* sortedFreeHeroes();
