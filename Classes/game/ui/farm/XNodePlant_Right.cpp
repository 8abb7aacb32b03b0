/*
 * Opens the farm's windows, leads to other places and switches what a tap on a plot does. The ways
 * do nothing while a plot request is in flight, and those to other players first fetch the
 * player's own plots, because checkOwnFarmIsSown must agree. enterMode stores the mode and sets
 * the buttons; the handlers then tell FarmToolbar, if there is one, to change its picture.
 */
#include "game/ui/farm/XNodePlant_Right.h"

#include "engine/action/Actions.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/Visits.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XUIPlant_help.h"
#include "game/ui/farm/XUIPlant_stolen.h"
#include "game/ui/farm/seeds/XUIPlant_shop.h"
#include "game/ui/farm/seeds/XUIPlant_sow.h"
#include "game/ui/farm/seeds/XUIPlant_warehouse.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodePlant_Right)

bool XNodePlant_Right::init() {
    if (!initWithLayout("plant_toolbarRight")) return false;
    XUILogicManager::sharedManger()->setXNodePlant_Right(this);
    // These two are the counterparts of CloseClick and DeleteClick: the bar starts slid in and not
    // digging. The stored mode is not read here; enterMode sets the switches for it.
    getOpenClick()->setVisible(false);
    getNoDeleteClick()->setVisible(false);
    return true;
}

void XNodePlant_Right::helpClicked(Ref*) { XUIPlant_help::create()->showByDefaultAnim(); }

void XNodePlant_Right::warehouseClicked(Ref*) { XUIPlant_warehouse::create()->showByDefaultAnim(); }

void XNodePlant_Right::shopClicked(Ref*) { XUIPlant_shop::create()->showByDefaultAnim(); }

// ---------------------------------------------------------------- the ways

void XNodePlant_Right::outClicked(Ref*) {
    if (!isRequestInFlight()) XWorld::sharedWorld()->replaceScene(XSceneType::Home);
}

void XNodePlant_Right::homeClicked(Ref*) {
    if (!isRequestInFlight()) XWorld::sharedWorld()->replaceScene(XSceneType::Plant);
}

// The request type cannot be deduced from the argument, so callers must name it.
template <class Request>
void XNodePlant_Right::ask(void (XNodePlant_Right::*answered)(XActionDefault*)) {
    auto* action = XActionDefault::create<Request>();
    action->setOnlyOnStage(this);
    action->send(this, answered);
}

void XNodePlant_Right::nextClicked(Ref*) {
    if (!isRequestInFlight()) ask<XCRPlantInit>(&XNodePlant_Right::checknextClicked);
}

// Second of three steps: the tap asks for the own plots, this check asks for a user, and
// getUserFinesh visits him.
void XNodePlant_Right::checknextClicked(XActionDefault* answer) {
    if (checkOwnFarmIsSown(answer->getData())) ask<XCRPlantGetUser>(&XNodePlant_Right::getUserFinesh);
}

void XNodePlant_Right::getUserFinesh(XActionDefault* answer) {
    // Only the first user of the list matters. If no badge can be made for him, the player is told
    // that there is nobody.
    auto* owner = objectAt<XCAsObject>(answer->getData()->getPropertyArray("userlist2"), 0);
    if (XNodePlant_userNode* badge = XNodePlant_userNode::create(owner)) badge->visitOwner();
    else XUIPlant_stolen::tellNobody();
}

void XNodePlant_Right::stolenClicked(Ref*) {
    // The running request is tested first, so the level is not checked while the plots are busy.
    // The level is the same from which sowing needs a hero.
    if (!isRequestInFlight() && checkStealingLevel(farmSettings().getPlantSearchLevelUp()))
        ask<XCRPlantInit>(&XNodePlant_Right::checkStolenClicked);
}

void XNodePlant_Right::checkStolenClicked(XActionDefault* answer) {
    if (checkOwnFarmIsSown(answer->getData())) XUIPlant_stolen::create()->showByDefaultAnim();
}

// ---------------------------------------------------------------- the modes

void XNodePlant_Right::enterMode(const std::string& mode) {
    setFarmMode(mode);
    const bool isDigging = mode == diggingMode;
    getDeleteClick()->setVisible(!isDigging);
    getNoDeleteClick()->setVisible(isDigging);
    // Only a stored seed id gives the caption for cancelling: with "ISeed-9" it reads "取消播种", with
    // an empty mode or "delete" it reads "播 种".
    getSowClick()->setString(XLLocal::localized(mode.empty() || isDigging ? "播 种" : "取消播种"));
}

// Does one of three things: without a mode it opens the seed window, while digging it ends the
// digging, and otherwise it drops the chosen seed. Digging must be tested before the last case,
// which takes any other text for a seed id.
void XNodePlant_Right::sowClicked(Ref* sender) {
    const std::string mode = farmMode();
    if (mode.empty()) return XUIPlant_sow::create()->showByDefaultAnim();
    if (mode == diggingMode) return noDeleteClicked(sender);
    enterMode("");
    if (FarmToolbar* toolbar = FarmToolbar::current()) toolbar->deleteSow();
}

void XNodePlant_Right::deleteClicked(Ref*) {
    // This overwrites a chosen seed, as both share one stored string.
    enterMode(diggingMode);
    if (FarmToolbar* toolbar = FarmToolbar::current()) toolbar->addDelete();
}

void XNodePlant_Right::noDeleteClicked(Ref*) {
    enterMode("");
    if (FarmToolbar* toolbar = FarmToolbar::current()) toolbar->removeDelete();
}

// ---------------------------------------------------------------- sliding

static constexpr float slideDistance = 320;

void XNodePlant_Right::closeClicked(Ref*) { slideAndSwap(slideDistance, getCloseClick(), getOpenClick()); }

void XNodePlant_Right::openClicked(Ref*) { slideAndSwap(-slideDistance, getOpenClick(), getCloseClick()); }

// Closing passes 320 and opening -320, so the two slides cancel out. The buttons swap at once, but
// the new one stays disabled for slideSeconds; otherwise a tap could start the way back before
// this slide has ended.
void XNodePlant_Right::slideAndSwap(float distance, XLMenuItem* pressed, XLMenuItem* reverse) {
    constexpr int firstTag = 31, lastTag = 40;
    slide(firstTag, lastTag, distance);
    pressed->setVisible(false);
    reverse->setVisible(true);
    reverse->setEnabled(false);
    runAction(Sequence::create(Delay::create(slideSeconds), Call::create([reverse] { reverse->setEnabled(true); })));
}
