/*
 * Shows the card of the owned hero whose id is stored in the settings. Confirming sets the current
 * hunting ground's walking interval, if there is one, and closes the panel.
 */
#include "game/ui/hunt/XUIHuntingHeroInfo.h"

#include "game/ui/common/hero/HeroCard.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/hunt/HuntGround.h"
#include "xlib/config/XGameConfig.h"

XL_REGISTER(XUIHuntingHeroInfo)

void XUIHuntingHeroInfo::viewDidLoad() {
    showHeroCard(getXuiNode(), ownedHero(Settings::get().getText(XGameConfig::UD_KEY_GAMEPHEROID)));
}

void XUIHuntingHeroInfo::yesClicked(Ref*) {
    if (HuntGround* ground = HuntGround::current()) ground->setWalkingInterval(0.1f);
    hideByDefaultAnim();
}
