#include "game/scene/campaign/XControllerTroop.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/campaign/XUITroopController.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerTroop)

static XCustomProfile* campaign() { return XUserProfileManager::sharedManager()->getCustomProfile(); }

bool XControllerTroop::init(XLScene* scene) {
    if (!XController::init(scene)) return false;
    setEnabled(true);
    return true;
}

// Elite troops and those of a hero look different.
static int lookOf(const XCITroop* troop) {
    const XCGBattleDefinition* settings = XGlobalDefinition::sharedInstance()->getBattleDefinition();
    if (troop->getType() == settings->getTroopTypeEquip()) return 2;
    return troop->getType() == settings->getTroopTypeHero() ? 0 : 1;
}

void XControllerTroop::ready() {
    XController::ready();
    XLSpritePro* sprite = getNodeSpritePro();
    const std::string id = "Troop-" + std::to_string(sprite->getParameter(0));
    setTroop(as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID(id)));
    setIndex(campaign() && getTroop() ? campaign()->getITroopIndex(getTroop()) : -1);

    _flag = XLSpritePro::createWithAnimName("fb_qi");
    _flag->setPosition(sprite->getPointCenter() + Vec2{0, 10});
    _flag->runAction(XLFrameAction::create());
    sprite->addChild(_flag);
    if (!getTroop()) return;
    sprite->setCurAction(lookOf(getTroop()), false);
    // The tutorial points at it by this name.
    sprite->setCustomName(XLLocal::text_f("副本部队_%s", getTroop()->getCnname().c_str()));
}

XControllerTroop::State XControllerTroop::findState() const {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!getTroop() || !profile || !campaign()) return Hidden;
    const std::string& last = profile->getTroopChallenge();
    if (last.empty()) return getTroop() == campaign()->getFirstTroop() ? Next : Hidden;
    if (campaign()->getITroopIndex(last) >= campaign()->getITroopIndex(getTroop()->getId())) return Beaten;
    const auto* beaten = as<XCITroop>(XCItemSpecManager::sharedManager()->getItemForID(last));
    return beaten && beaten->getNextTroop() == getTroop()->getId() ? Next : Hidden;
}

void XControllerTroop::refresh() {
    const State state = findState();
    getNode()->setVisible(state != Hidden);
    if (!getTroop()) setEnabled(false);
    if (state != Hidden && _flag) _flag->setCurAction(state, true);
}

void XControllerTroop::clicked() {
    XUITroopController* window = getTroop() ? XUITroopController::create() : nullptr;
    if (!window) return;
    window->setITroop(getTroop());
    window->showByDefaultAnim();
}

float XControllerTroop::startShowAnim(float delay) {
    constexpr float fading = 0.5f;
    for (Node* node : {getNode(), static_cast<Node*>(_flag)}) {
        if (!node) continue;
        node->setOpacity(0);
        node->runAction(Sequence::create(Delay::create(delay), FadeIn::create(fading)));
    }
    return fading;
}
