/*
 * Rebuilds a row of star pictures from a hero's advancement count; no hero or no record gives an
 * empty row.
 */
#include "game/ui/hero/XNodeHeroLevelStar.h"

#include "game/ui/common/picture/CellParts.h"

static constexpr int starPicture = 550, halfStarPicture = 551;

void XNodeHeroLevelStar::update(XPHero* hero) {
    removeAllChildren();
    const int advancements = hero && hero->getPHero() ? hero->getPHero()->getUpgradeTimes() : 0;
    // Five runs through 5, 3 and 1: two whole stars, then a half.
    for (int left = advancements; left > 0; left -= 2) {
        if (XLGraph* star = commonPicture(left > 1 ? starPicture : halfStarPicture)) addChild(star);
    }
    alignItemsHorizontallyWithPadding(0, true);
}
