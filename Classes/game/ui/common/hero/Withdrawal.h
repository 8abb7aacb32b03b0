#pragma once

#include "game/model/view/XPHero.h"

#include <functional>

// Takes a hero out of the formations before he goes elsewhere, if the player says yes to the question, which takes his name.
// `done` follows a success, unless the page has left the stage by then.
void withdrawHero(XPHero* hero, const char* question, Node* page, std::function<void()> done);
