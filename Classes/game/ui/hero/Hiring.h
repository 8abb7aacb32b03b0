#pragma once

#include "game/model/view/XPHero.h"

#include <functional>

// The hero is one with a record. `done` follows a success, unless the page has left the stage by then.
void hireHero(XPHero* hero, Node* page, std::function<void()> done);
// Asks the player first.
void dismissHero(XPHero* hero, Node* page, std::function<void()> done);
