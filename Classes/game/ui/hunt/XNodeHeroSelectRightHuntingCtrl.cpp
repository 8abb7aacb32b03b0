/*
 * Keeps the side panel in step with the server's view of who hunts, and starts the three modes.
 * refreshUI() sends the chosen uid, and handleEnd() takes over the one in the answer before it
 * redraws prices and badge. The hunting buttons go through startHunt(), as in the main window.
 */
#include "game/ui/hunt/XNodeHeroSelectRightHuntingCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/hunt/HuntModes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeHeroSelectRightHuntingCtrl)

bool XNodeHeroSelectRightHuntingCtrl::init() {
    if (!XHeroSelectSidePanel::init()) return false;
    // Registers the panel so that it can be reached through the manager.
    XTalentManager::sharedManager()->setHeroSelectRightHuntingCtrl(this);
    // Sends the first request with an empty uid, so the panel learns from the answer whom to show.
    refreshUI("");
    return true;
}

void XNodeHeroSelectRightHuntingCtrl::refreshUI(const std::string& heroUid) {
    // Holds only until the answer, which overwrites it in handleEnd().
    setHeroUid(heroUid);
    auto* action = XActionDefault::create<XCRHeroSelect>();
    action->request()->setType(HeroProject::Hunting);
    action->request()->setHeroId(heroUid);
    action->request()->setHeroUpOrDown(0);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroSelectRightHuntingCtrl::handleEnd);
}

void XNodeHeroSelectRightHuntingCtrl::handleEnd(XActionDefault* answer) {
    // Set before the badge is drawn, which looks the hero up by this uid.
    setHeroUid(answer->getData()->getPropertyStdStr("武将id"));
    profileChanged();
    showHeroBadge(getHeroHead(), ownedHero(getHeroUid()), true);
}

void XNodeHeroSelectRightHuntingCtrl::profileChanged() {
    HuntPriceLabels{getLabelNomal(), getLabelDouble(), getLabelDoubleToken(), getLabelTriple(), getLabelTripleToken()}.refresh();
}

void XNodeHeroSelectRightHuntingCtrl::chooseHeroClicked(Ref*) { HeroPicker::showHeroIfOpen(getHeroUid()); }

void XNodeHeroSelectRightHuntingCtrl::start(int multiple) {
    // The picker is already open around this panel, so a missing archer brings a message and not
    // another picker.
    startHunt(multiple, this, [] { XLPostMessage(XLLocal::localized("请先派遣弓将，再进行打猎")); });
}

void XNodeHeroSelectRightHuntingCtrl::startHuntingClicked(Ref*) { start(1); }

void XNodeHeroSelectRightHuntingCtrl::oneKeyHuntingClicked(Ref*) { start(2); }

void XNodeHeroSelectRightHuntingCtrl::doubleHuntingClicked(Ref*) { start(3); }
