/*
 * Runs a tappable figure that glows according to the profile and turns a tap into a chain of
 * requests. init() hands the figure to XShiTuManager, from which getOldMan() fetches it back.
 * clicked() sends the first request, and getData() picks a window from its answer. Only for a
 * player with the paired standing does getData() send a second request, after which loadData()
 * opens the info window.
 */
#include "game/scene/home/XControllerOldMan.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/picture/Glow.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIOldManDisappearController.h"
#include "game/ui/sect/XUIOldManInvitedController.h"
#include "game/ui/sect/XUIOldManOpenController.h"
#include "game/ui/sect/XUIShiTuSecurityMoneyAdd.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "xlib/sprite/XLSpritePro.h"

XL_REGISTER(XControllerOldMan)

static constexpr int glowTag = 100;

XControllerOldMan* XControllerOldMan::getOldMan() { return as<XControllerOldMan>(XShiTuManager::sharedManager()->getOldMan()); }

bool XControllerOldMan::init() {
    if (!XController::init()) return false;
    // Taps stay off until ready() has run, so nobody can start the requests on a half-built
    // figure.
    setEnabled(false);
    XShiTuManager::sharedManager()->setOldMan(this);
    return true;
}

void XControllerOldMan::ready() {
    XController::ready();
    setEnabled(true);
    getNode()->setVisible(true);
    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
    center->addNodeObserver(this, &XControllerOldMan::changeObserverNotif, "isInShiTu");
    center->addNodeObserver(this, &XControllerOldMan::shiTuObserverNotif, "isOldManLight");
    refresh();
}

// ---------------------------------------------------------------- the figure

void XControllerOldMan::refresh() {
    // The sprite is fetched anew at each refresh and held weakly, which is why standStill() tests
    // it before use.
    _oldManSprite = getNodeSpritePro();
    // The handler never reads its argument, so null is enough to bring the glow up to date without
    // a notification.
    shiTuObserverNotif(nullptr);
}

void XControllerOldMan::standStill() {
    if (_oldManSprite) _oldManSprite->setCurAction(0, false);
}

void XControllerOldMan::shiTuObserverNotif(XUserProfileNotif*) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    // A figure has no content size, by which the glow would find its middle.
    if (Node* glow = showGlow(_oldManSprite, glowTag, !profile->getIsOldManLight(), {.large = 0.9f, .small = 0.7f}))
        glow->setPosition(_oldManSprite->getPointCenter());
}

// ---------------------------------------------------------------- the tap

void XControllerOldMan::clicked() {
    auto* action = XActionDefault::create<XCRShiTuTool>();
    action->setOnlyOnStage(this);
    action->send(this, &XControllerOldMan::getData);
}

static XLUIViewController* windowWithoutPartner(const XCAsObject* standing) {
    if (standing->getPropertyBool("神秘老叟是否消失")) return XUIOldManDisappearController::create();
    // The order decides: a vanished old man comes before the money, and the money before the
    // invitation. With security money 0 the window for adding it opens; with 1 the invited window
    // does.
    if (XUILogicManager::getUserFast()->getSecurityMoney() < 1) return XUIShiTuSecurityMoneyAdd::create();
    return XUIOldManInvitedController::create();
}

void XControllerOldMan::getData(XActionDefault* answer) {
    const XCAsObject* standing = answer->getData();
    // This must be asked first, since the later windows are meant for players who have already
    // opened the feature. Here the chain ends without a second request.
    if (!standing->getPropertyBool("玩家是否已经开启师门")) return XUIOldManOpenController::create()->showByDefaultAnim();
    // Any standing other than the paired one gets its window straight from this answer, so the
    // info request is sent for paired players only.
    if (standing->getPropertyInt("玩家是否已经进入师门") != pairedStanding)
        return windowWithoutPartner(standing)->showByDefaultAnim();
    auto* action = XActionDefault::create<XCRShiTuInfo>();
    action->setOnlyOnStage(this);
    action->send(this, &XControllerOldMan::loadData);
}

// The answer itself is not read here; its arrival is merely the signal to open the window.
void XControllerOldMan::loadData(XActionDefault*) { XUIShiTuInfoCtrl::create()->showByDefaultAnim(); }
