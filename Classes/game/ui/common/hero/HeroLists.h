#pragma once

#include "game/model/view/XPHero.h"

// The player's heroes as his profile has them, XCPHero: those in his service, or the free ones. Empty while nobody plays.
Array* heroRecords(bool hired);

// The same for a list: new XPHero, the best first.
Array* sortedHiredHeroes();
Array* sortedFreeHeroes();

// All of them as new XPHero, in the order of the profile; and the one with this uid, or null.
Array* ownedHeroes();
XPHero* ownedHero(const std::string& uid);
// The first who does this (HeroStatus), or null.
XPHero* firstHeroWithStatus(int status);
