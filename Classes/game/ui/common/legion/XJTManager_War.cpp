/*
 * Keeps the war on show and answers the map's questions about it. An answer from the server goes
 * through storeAnswer, which stores the whole object and, depending on the kind, the army group,
 * the record flag, the phase and the reinforcements. enterMap stores before it replaces the scene,
 * so that the new map finds the new data. The sides, the players and the display position are
 * looked up in the stored object at each call.
 */
#include "game/ui/common/legion/XJTManager_War.h"

#include "game/model/legion/LegionRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

void XJTManager_War::storeAnswer(Answer kind, XCAsObject* data) {
    using enum Answer;
    setJTBattleObjWar(data);
    setTotalZoneID(data->getPropertyInt("页数"));
    // The other kinds leave the army group alone, so the player stays at the one he was looking
    // at. A live war sets the flag to 0, which clears what an earlier record has left.
    if (kind == Live || kind == Record) {
        setZoneID(data->getPropertyInt("位置"));
        setRecording(kind == Record ? data->getPropertyInt("记录") : 0);
    }
    if (kind == Live || kind == BattleBegun || kind == Reload) storePhase(data);
    if (kind == BattleBegun) setSoldier(data->getPropertyInt("补兵总数"));
}

void XJTManager_War::storePhase(const XCAsObject* data) {
    setTime(XUserProfileManager::restTimeWithMills(data->getPropertyLongLong("战斗时间")));
    // Taken together with the time left, as getTimeLeft subtracts the seconds since this moment.
    _timeStoredAt = XUserProfileManager::getCurrentTimeSeconds();
    setDateType(data->getPropertyInt("战争状态"));
}

void XJTManager_War::enterMap(Answer kind, XCAsObject* data) {
    storeAnswer(kind, data);
    XWorld::sharedWorld()->replaceScene(XSceneType::JT_War);
}

void XJTManager_War::enterLiveWar() {
    auto* action = XActionDefault::create<XCRAllianceWarEnterScene>();
    action->setOnlyOnStage(XWorld::sharedWorld()->getCurScene());
    action->send(this, &XJTManager_War::handleLiveWar);
}

// The server also answers with a war that is over, for those who come back from its last fight.
void XJTManager_War::handleLiveWar(XActionDefault* war) {
    const XCAsObject* data = war->getData();
    // Both are needed: the people of the left side, and a state of Preparation or Battle, 0 or 1.
    const bool isOn = data->getPropertyAsObj("左方人员") && data->getPropertyInt("战争状态") < Over;
    if (isOn) enterMap(Answer::Live, war->getData());
    else XLPostMessage(XLLocal::localized("当前没有进行中的军团争霸"));
}

float XJTManager_War::getTimeLeft() const {
    // With 30 seconds stored, 12 seconds later gives 18, and 40 seconds later gives 0 instead of
    // -10.
    return std::max(0.f, getTime() - static_cast<float>(XUserProfileManager::getCurrentTimeSeconds() - _timeStoredAt));
}

// Null until a war has been stored, so the getters built on it can be called before that.
XCAsObject* XJTManager_War::part(const char* key) const {
    return getJTBattleObjWar() ? getJTBattleObjWar()->getPropertyAsObj(key) : nullptr;
}

XCAsObject* XJTManager_War::getJTBattleLeftObj() const { return part("左方人员"); }

XCAsObject* XJTManager_War::getJTBattleRightObj() const { return part("右方人员"); }

XCAsObject* XJTManager_War::getUser(int zone, int index) const {
    static constexpr int placesOfASide = 10;
    const bool isLeft = index >= 0 && index < placesOfASide;
    const XCAsObject* side = isLeft ? getJTBattleLeftObj() : getJTBattleRightObj();
    const Array* players = side ? side->getPropertyArray(isLeft ? "左方玩家信息" : "右方玩家信息") : nullptr;
    if (!players) return nullptr;
    // The numbers of a side run on through the army groups, ten to each. In group 2, index 13 is
    // place 3 on the right, number 3 + 2 * 10 = 23, and index 3 is number 23 on the left. The
    // wider type keeps a large group from overflowing.
    const long long number = (isLeft ? index : index - placesOfASide) + static_cast<long long>(zone) * placesOfASide;
    for (Ref* each : *players) {
        auto* player = as<XCAsObject>(each);
        if (player && player->getPropertyInt("玩家排号") == number) return player;
    }
    return nullptr;
}

int XJTManager_War::getDisplayPosition() const {
    const XCAsObject* match = part("匹配军团");
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const auto* membership = profile ? as<XCPAlliance>(profile->getPAlliances()->getItemAtIndex(0)) : nullptr;
    if (!match || !membership) return 0;
    const std::string uid = membership->getAllianceUid();
    // The challenger's side is tested first and wins if both ids are the same. A player who
    // belongs to neither legion gets 0, like the challenger.
    return uid != match->getPropertyStdStr("发起军团uid") && uid == match->getPropertyStdStr("目标军团uid") ? 1 : 0;
}
