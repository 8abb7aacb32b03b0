/*
 * Sets up the maps of private mines and turns the rows of the server's answer into mine records.
 * Both scenes share the record format and the map's settings through their base. They differ in
 * the plots' controller, the keys of the answer, the load request and the victim's badge.
 */
#include "game/scene/mine/Scene_PersonalMine.h"

#include "game/model/mine/PersonalMineRecords.h"
#include "game/request/XActionDefault.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/TheftLines.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XScenePrivateMines)
XL_REGISTER(Scene_PersonalMine)
XL_REGISTER(Scene_PersonalMine_Stolen)

bool XScenePrivateMines::initWithPlots(const char* controller, const char* countKey, const char* listKey) {
    return initWithKind({.level = 69,
                         .view = {800, 480},
                         .plots = {0x8000000, controller},
                         .countKey = countKey,
                         .listKey = listKey,
                         .idKey = "mineId",
                         .chatType = ChatType::PersonalMine});
}

XCAsObject* XScenePrivateMines::createRecord() const { return XCPersonalMine::create(); }

void XScenePrivateMines::fillRecord(XCAsObject* record, const XCAsObject& row) const {
    // The record has to be an XCPersonalMine, which is what createRecord() makes.
    auto* mine = as<XCPersonalMine>(record);
    // Their differences fit too.
    const auto amount = [&row](const char* key) { return std::max(row.getPropertyInt(key), 0); };
    mine->setMineTime(row.getPropertyInt("mineTime"));
    // A negative amount becomes 0, so both sides of a later subtraction lie between 0 and the
    // largest int, and the result can't overflow. A stolenMoney of -20 is stored as 0, and 500
    // money stays 500 net.
    mine->setMoney(amount("money"));
    mine->setMineId(row.getPropertyInt("mineId"));
    mine->setStatus(row.getPropertyInt("status"));
    mine->setStolenCount(amount("stolenCount"));
    mine->setPheroId(row.getPropertyStdStr("pheroId"));
    mine->setStartTime(asLong(row.getProperty("startTime")));
    mine->setEndTime(asLong(row.getProperty("endTime")));
    mine->setProtectedTime(asLong(row.getProperty("protectedTime")));
    // The thefts are handed on as the list they came in; whyNotRob() later looks for "thiefId" in
    // its entries.
    mine->setStolenRecords(row.getPropertyArray("stolenRecords"));
    mine->setExp(row.getPropertyInt("exp"));
    mine->setStolenMoney(amount("stolenMoney"));
    mine->setIsRainbow(row.getPropertyBool("isRainbow"));
    mine->setGold(amount("gold"));
    mine->setStolenGold(amount("stolenGold"));
    mine->setToken(amount("token"));
    mine->setStolenToken(amount("stolenToken"));
    mine->setIsShow(row.getPropertyBool("isShow"));
    mine->setIsInlaybow(row.getPropertyBool("isInlaybow"));
}

// The second argument is true when the scene has no victim badge.
std::string XScenePrivateMines::getTheftLine(const XCAsObject& theft) const { return mineTheftLine(theft, !getVictimBadge()); }

// ---------------------------------------------------------------- the player's own

bool Scene_PersonalMine::init() {
    // Done before initWithPlots(), so the manager has been given the scene even if that call
    // fails.
    XUILogicManager::sharedManger()->setScene_PersonalMine(this);
    return initWithPlots("XControllerPersonalMineSelector", "MineCount", "Mines");
}

XActionDefault* Scene_PersonalMine::createLoadRequest() { return XActionDefault::create<XCRInitPersonalMine>(); }

// ---------------------------------------------------------------- another player's

bool Scene_PersonalMine_Stolen::init() {
    XUILogicManager::sharedManger()->setScene_PersonalMine_Stolen(this);
    // These keys begin with a small letter, unlike "MineCount" and "Mines" for the player's own,
    // so each scene passes its own pair.
    return initWithPlots("XControllerPersonalMineSelector_Stolen", "mineCount", "mines");
}

const XNodeOwnerBadge* Scene_PersonalMine_Stolen::getVictimBadge() const {
    // The badge is not kept here: each call asks the manager for the one it holds now.
    return XUILogicManager::sharedManger()->getXNodePersonalMine_userNode();
}

XActionDefault* Scene_PersonalMine_Stolen::createLoadRequest() {
    auto* action = XActionDefault::create<XCRInitStolenPersonalMine>();
    // The owner's id must be known by the time the request is made, since it says whose mines to
    // load.
    action->request()->setUserId(getOwnerUid());
    return action;
}
