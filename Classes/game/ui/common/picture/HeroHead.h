#pragma once

#include "game/model/view/XPHero.h"

// Shows a hero in a picture of a layout, in the frame of his quality. Without one the picture hides.
void showHeroHead(XLGraph* head, XPHero* hero);

// The same as a new picture of 80 points, perhaps with his name. Null without a hero.
XLGraph* createHeroHead(XPHero* hero, bool named = false);

// Fills a place of a layout with such a picture, instead of what it held. Without a hero it is empty.
void showHeroBadge(Node* place, XPHero* hero, bool named);
