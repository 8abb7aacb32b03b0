/*
 * Ties a sprite of the home city to the player's building at its site and raises that building's
 * level. refresh goes from the sprite's ids to the location, from there to the building, then to
 * its look, and each step needs the one before. A tap opens the panel, which calls doLevelUp; up
 * to two questions may follow before requestLevelUp sends the request, and levelUpActionFinished
 * shows the outcome. _isClearTime carries the panel's choice across those questions.
 */
#include "game/scene/home/XControllerBuilding.h"

#include "game/channel/StoreChannels.h"
#include "game/model/building/XBuildingModelUtil.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/building/XUIBuildingContollerFactory.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUIBindingCtrl.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XControllerBuilding)

bool XControllerBuilding::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

void XControllerBuilding::ready() {
    XController::ready();
    // isFarm compares the location, so that has to be found first. The farm looks at its picture
    // again each second, because the profile's flag can change without a refresh.
    refreshLocationID();
    if (isFarm()) schedule(&XControllerBuilding::scheduleRefreshAction, 1);
}

// ---------------------------------------------------------------- how it looks

void XControllerBuilding::refresh() {
    refreshLocationID();
    refreshPlayerBuilding();
    replaceToBuilding(getPBuilding());
    refreshAction();
}

int XControllerBuilding::refreshLocationID() {
    const XLSpritePro* sprite = getNodeSpritePro();
    setLocationID(XBuildingModelUtil::getLocationIDFromClassID(sprite->getIndexID(), sprite->getClassID()));
    return getLocationID();
}

void XControllerBuilding::refreshPlayerBuilding() {
    // A sprite without a valid location gets no building, and replaceToBuilding then hides it.
    setPBuilding(getLocationID() == Array::invalidIndex ? nullptr : XBuildingModelUtil::getPlayerBuilding(getLocationID()));
}

void XControllerBuilding::replaceToBuilding(XCPBuilding* building) {
    XLSpritePro* sprite = getNodeSpritePro();
    // The pointer serves as the condition: null disables and hides the sprite.
    setEnabled(building);
    sprite->setVisible(building);
    // Emptied first, so that a site without a building, or one of unknown kind, doesn't keep an
    // old name.
    sprite->setCustomName("");
    if (!building) return;
    getLevelLabel()->setNumber(building->getLevel());
    // The tutorial points at it by this name.
    const auto* spec = as<XCIBuilding>(building->getItemSpec());
    if (spec) sprite->setCustomName(XLLocal::text_f("建筑物_%s", spec->getCnname().c_str()));
}

bool XControllerBuilding::isFarm() const {
    return getLocationID() == XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingLocalFarm();
}

void XControllerBuilding::refreshAction() {
    XLSpritePro* sprite = getNodeSpritePro();
    // The timer can call this before a refresh has found the building, or while the sprite has no
    // data yet.
    if (!getPBuilding() || !sprite->getSpriteData()) return;
    // Actions count from 0. With four of them best is 3: level 2 shows action 1, and level 10
    // stays at 3.
    const int best = static_cast<int>(sprite->getSpriteData()->getActions().size()) - 1;
    const XCUserProfile* profile = XBuildingModelUtil::getUserProfile();
    // For the farm the flag itself is the action, 1 when there is something to get and 0
    // otherwise, also without a profile. Its level has no effect here.
    const int action = isFarm() ? profile && profile->getIsFarmCanGet() : std::min(getPBuilding()->getLevel() - 1, best);
    sprite->setCurAction(action, false);
}

XLLabelNumber* XControllerBuilding::getLevelLabel() {
    // Created on first use and kept as a child of the node; later calls return the same label, so
    // a refresh only changes its number.
    if (_levelLabel) return _levelLabel;
    _levelLabel = XLLabelNumber::create("", 20.0f);
    _levelLabel->setPosition(getNodeSpritePro()->getFirstFPoint());
    _levelLabel->setShadowVisible(true);
    _levelLabel->setColor(static_cast<int>(0xfff3e9b3));
    _levelLabel->setFormat("%d");
    getNode()->addChild(_levelLabel);
    return _levelLabel;
}

void XControllerBuilding::notifyClicked() {
    if (!getPBuilding()) return;
    XUIBuildingController* panel = XUIBuildingContollerFactory::create()->createController(getPBuilding());
    // The factory may have no panel for a building; the tap then does nothing.
    if (!panel) return;
    panel->setPBuilding(getPBuilding());
    // The way back: through this pointer the panel can call doLevelUp.
    panel->setCtrlBuilding(this);
    panel->showByDefaultAnim();
}

// ---------------------------------------------------------------- a higher level

bool XControllerBuilding::isMainCity() const { return getPBuilding()->getItemId() == "Building-1"; }

void XControllerBuilding::doLevelUp(bool isClearTime) {
    if (!getPBuilding()) return;
    // Kept in a field because the request may be sent only after the player has answered.
    _isClearTime = isClearTime;
    const int level = getPBuilding()->getLevel();
    // A channel's player has no account of ours to bind.
    const bool isGuest = XUILogicManager::getNormalLogin() && !XUILogicManager::getBind() &&
                         Settings::get().getBool(XGameConfig::UD_KEY_ISMAC_LOGIN, true);
    // Goes by the present level, not the next one: asked at 35, 40, 45 and so on, but not at 30.
    if (isMainCity() && level > 30 && level % 5 == 0 && isGuest) {
        XLPostConfirm(XLLocal::localized("您当前是游客模式，避免角色丢失，请尽快创建账号！"),
                      {this, &XControllerBuilding::bindConfirmBind}, -1);
        return;
    }
    confirmMilestone();
}

void XControllerBuilding::bindConfirmBind(bool yes, int) {
    // Declining doesn't give up the higher level; it goes on to the second question. Accepting
    // opens the panel for binding and sends no request from here.
    if (!yes) return confirmMilestone();
    XUIBindingCtrl* panel = XUIBindingCtrl::create();
    if (!panel) return;
    panel->showByDefaultAnim();
    panel->skipLoginOnClose = true;
}

void XControllerBuilding::confirmMilestone() {
    // The city may have changed while the player was asked.
    if (!getPBuilding()) return;
    const int next = getPBuilding()->getLevel() + 1;
    // Goes by the level to be reached: from 69 to 70 he is asked, from 59 to 60 he isn't. Other
    // buildings go straight to the request.
    if (!isMainCity() || next <= 60 || next % 10 != 0) return requestLevelUp();
    XLPostConfirm(XLLocal::localized_f("您确定要将主城升到%d级吗？", next), {this, &XControllerBuilding::bindConfirmLevelUp}, -1);
}

void XControllerBuilding::bindConfirmLevelUp(bool yes, int) {
    if (yes && getPBuilding()) requestLevelUp();
}

// Reads the building without a test, so callers have to make sure that there is one.
void XControllerBuilding::requestLevelUp() {
    setShowWaitNode(true);
    auto* action = XActionDefault::create<XCRBuildingLevelUp>();
    action->request()->setPBuildingUid(getPBuilding()->getUid());
    action->request()->setIsClearTime(_isClearTime);
    action->setPostWaitingMessage(false);
    action->sendForOutcome(this, &XControllerBuilding::levelUpActionFinished);
}

void XControllerBuilding::levelUpActionFinished(XActionDefault* action) {
    // Comes before the result is looked at, so the wait ends after a failure too.
    setShowWaitNode(false);
    if (!action->isSuccessed()) return showErrorNode(action->getErrorMsg());
    // The number on the label isn't touched here; replaceToBuilding writes it at the next refresh.
    XLSprite* shine = XLSprite::createWithAnimName("ui_shengjitexiao");
    getNode()->addChild(shine);
    shine->startAnimationOnce();
    XSoundEngine::playEffect("yx_shengji.mp3");
    XChannelGooglePlayUtil::sharedUtil()->eventJNI(XChannelGooglePlayUtil::LevelReached);
}
