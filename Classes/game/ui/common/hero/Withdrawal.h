#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/common/hero/HeroProjects.h"

#include <functional>

// Takes a hero out of the formations before he goes to this project, if the player says yes to its question. `done` follows a
// success, unless the page has left the stage by then.
void withdrawHero(XPHero* hero, HeroProject::Index project, Node* page, std::function<void()> done);
