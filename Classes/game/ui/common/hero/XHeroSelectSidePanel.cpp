/*
 * Remembers the worker's uid and draws the badge of the owned hero it belongs to, or passes null
 * for an unknown one.
 */
#include "game/ui/common/hero/XHeroSelectSidePanel.h"

#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/picture/HeroHead.h"

XL_REGISTER(XHeroSelectSidePanel)

void XHeroSelectSidePanel::showWorker(const std::string& heroUid) {
    setHeroUid(heroUid);
    showHeroBadge(getHeroHead(), ownedHero(heroUid), true);
}
