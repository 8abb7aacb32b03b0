#pragma once

#include "game/model/view/XPHero.h"

// Shows a hero in a picture of a layout, in the frame of his quality. Without one the picture hides.
void showHeroHead(XLGraph* head, XPHero* hero);

// The same as a new picture of 80 points, perhaps with his name. Null without a hero.
XLGraph* createHeroHead(XPHero* hero, bool named = false);
