#pragma once

#include "game/model/view/XPHero.h"

// Fills the children of a layout that the template "herocard" gives it. Without an owned hero they are empty.
void showHeroCard(XLNode* layout, XPHero* hero);
