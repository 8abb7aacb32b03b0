/*
 * Runs the button bar of the private mines scene, at home and on visits. A theft first asks the
 * server for the player's own mines and opens the stealing window only if the answer passes the
 * check, while the next mine button fetches another player and visits him through a badge built
 * from the answer. The remaining buttons change the scene, open the rules or slide the bar away.
 * On creation the bar registers itself with XUILogicManager.
 */
#include "game/ui/mine/XNodePersonalMine_bottom.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/Visits.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/XUIPersonalMineHelp.h"
#include "game/ui/mine/XUIPersonalMine_stolenMain.h"
#include "game/world/XWorld.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodePersonalMine_bottom)

bool XNodePersonalMine_bottom::init() {
    if (!initWithLayout("mine_personal_bottom")) return false;
    XUILogicManager::sharedManger()->setXNodePersonalMine_bottom(this);
    // The bar starts in view, so the button that brings it back is hidden until slideAway shows
    // it.
    getShow()->setVisible(false);
    return true;
}

void XNodePersonalMine_bottom::showButtons(bool isVisit) {
    setAllVisible({getHelp(), getReturnCity()}, !isVisit);
    setAllVisible({getNextMine(), getMyMine()}, isVisit);
}

void XNodePersonalMine_bottom::helpClicked(Ref*) { XUIPersonalMineHelp::create()->showByDefaultAnim(); }

void XNodePersonalMine_bottom::returnClicked(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::Home); }

void XNodePersonalMine_bottom::returnMyMineClicked(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::PersonalMine); }

// ---------------------------------------------------------------- to other players

void XNodePersonalMine_bottom::stealMineClicked(Ref*) {
    // Below the required level no request goes out.
    if (!checkStealingLevel(XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getPersonalMineSearchLevelUp()))
        return;
    auto* action = XActionDefault::create<XCRInitPersonalMine>();
    action->setOnlyOnStage(this);
    action->send(this, &XNodePersonalMine_bottom::checkStolenClicked);
}

void XNodePersonalMine_bottom::checkStolenClicked(XActionDefault* answer) {
    if (checkOwnMineIsWorked(answer->getData())) XUIPersonalMine_stolenMain::create()->showByDefaultAnim();
}

void XNodePersonalMine_bottom::nextMineClicked(Ref*) {
    // Repeated taps while an answer is pending are ignored, so one search runs at a time.
    if (isRequestInFlight()) return;
    auto* action = XActionDefault::create<XCRGetUserPersonalMine>();
    action->setOnlyOnStage(this);
    action->send(this, &XNodePersonalMine_bottom::getUserFinesh);
}

void XNodePersonalMine_bottom::getUserFinesh(XActionDefault* answer) {
    // Only the first entry of the list counts. Where no badge can be made from it, the player is
    // told that nobody matched.
    XCAsObject* owner = objectAt<XCAsObject>(answer->getData()->getPropertyArray("userlist2"), 0);
    if (auto* badge = XNodePersonalMine_userNode::create(owner)) badge->visitOwner();
    else XLPostMessage("没有符合条件的玩家～～");
}

// ---------------------------------------------------------------- out of view

void XNodePersonalMine_bottom::shouClicked(Ref*) { slideAway(true); }

void XNodePersonalMine_bottom::fangClicked(Ref*) { slideAway(false); }

// The shift is relative: 330 on the way out and -330 on the way back for the pieces tagged 30 to
// 39. The two calls must therefore alternate, which the swap of the two buttons ensures by showing
// one at a time.
void XNodePersonalMine_bottom::slideAway(bool away) {
    constexpr int firstPiece = 30, lastPiece = 39;
    constexpr float distance = 330;
    getNoShow()->setVisible(!away);
    getShow()->setVisible(away);
    slide(firstPiece, lastPiece, away ? distance : -distance);
}
