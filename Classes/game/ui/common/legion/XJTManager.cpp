/*
 * Answers the legion screens' questions from three sources: the user's profile for membership, the
 * stored gathering object for the two sides before a battle, and the stored battle process for the
 * battle itself. Nothing is cached from these objects, so each getter reads whatever was set last.
 * Most getters pass a missing object on as null, so that callers need not check every step. The
 * records of finished fights are kept apart in an array and found by index.
 */
#include "game/ui/common/legion/XJTManager.h"

#include "game/model/legion/LegionRecords.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLRefrence.h"
#include "xlib/world/XLWorld.h"

XLScene* XJTManager::getScene() { return XLRefrence::sharedRefrence()->getCurScene(); }

// ---------------------------------------------------------------- membership

XCPAlliance* XJTManager::getMyAlliance() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return nullptr;
    // A membership record with an empty id does not count as a legion, so the search goes on past
    // it.
    for (Ref* each : *profile->getPAlliances()->getSource()) {
        auto* membership = as<XCPAlliance>(each);
        if (membership && !membership->getAllianceUid().empty()) return membership;
    }
    return nullptr;
}

// The membership test comes first because it also proves that there is a profile, which the second
// half uses unchecked.
bool XJTManager::isPlayerJTLeader() { return isPlayerInJT() && XUILogicManager::getUserFast()->getIsAllianceLeader(); }

std::string XJTManager::getMyJTUid() {
    const XCPAlliance* membership = getMyAlliance();
    return membership ? membership->getAllianceUid() : "";
}

// ---------------------------------------------------------------- gathering

static XCAsObject* sideOf(const XCAsObject* gathering, const char* key) {
    return gathering ? gathering->getPropertyAsObj(key) : nullptr;
}

static String* legionNameOf(const XCAsObject* side) { return side ? side->getPropertyCCStr("军团名称") : nullptr; }

// The result is an array even without a side or players, then an empty one. A player without a
// name is reported and left out, so the array can be shorter than the list of players, and its
// indexes need not match theirs.
static Array* playerNamesOf(const XCAsObject* side) {
    Array* names = Array::create();
    const Array* players = side ? side->getPropertyArray("玩家信息") : nullptr;
    if (!players) return names;
    for (Ref* each : *players) {
        const auto* player = as<XCAsObject>(each);
        if (!player) continue;
        if (String* name = player->getPropertyCCStr("玩家名字")) {
            names->addObject(name);
        } else {
            XLPostMessage(XLLocal::localized("玩家名字不能为空"));
        }
    }
    return names;
}

XCAsObject* XJTManager::getBattleAtkObj() const { return sideOf(getJTBattleObj(), "集结列表攻击"); }

XCAsObject* XJTManager::getBattleDefObj() const { return sideOf(getJTBattleObj(), "集结列表防御"); }

String* XJTManager::getAtkJTName() const { return legionNameOf(getBattleAtkObj()); }

String* XJTManager::getDefJTName() const { return legionNameOf(getBattleDefObj()); }

Array* XJTManager::getAtkJTNameArr() const { return playerNamesOf(getBattleAtkObj()); }

Array* XJTManager::getDefJTNameArr() const { return playerNamesOf(getBattleDefObj()); }

bool XJTManager::isMyJTFirstAtk() const {
    const XCAsObject* attacker = getBattleAtkObj();
    // Membership is tested before the ids are compared, because without a legion the player's id
    // is empty and could equal an empty id of the attacker.
    return attacker && isPlayerInJT() && getMyJTUid() == attacker->getPropertyStdStr("军团UID");
}

// Any other mode leaves the setting as it is.
void XJTManager::setShowCityBattleUser(int mode) {
    if (mode == ShowNames || mode == HideNames) showAllUserNames = mode == ShowNames;
}

// ---------------------------------------------------------------- battle

XCAsObject* XJTManager::readBattleSummary(const XCAsObject* process) {
    // The summary travels as Base64 text around JSON. A failed decoding ends in null, and so does
    // JSON that does not yield an XCAsObject.
    std::string json;
    if (!process || !XLBase64::decode(process->getPropertyStdStr("allianceReward"), json)) return nullptr;
    return as<XCAsObject>(XCAsObject::createObjectWithJsonStr(json));
}

int XJTManager::fighterCount(const char* key) const {
    // Tested apart from the summary, which is null in both cases and could not tell a missing
    // battle from a broken one.
    if (!getBattleProcess()) return 888;
    const XCAsObject* summary = getBattleSummary();
    return summary ? summary->getPropertyInt(key) : 999;
}

String* XJTManager::nameInBattle(const char* key) const {
    const XCAsObject* summary = getBattleSummary();
    return summary ? summary->getPropertyCCStr(key) : nullptr;
}

int XJTManager::saveJTBattleRec(String* record) {
    if (!getSaveArr()) setSaveArr(Array::create());
    getSaveArr()->addObject(record);
    // The index of the record just added: the first gets 0. It stays valid until cleanBattleRec
    // empties the array, after which counting starts at 0 again and an old index may name another
    // fight.
    return getSaveArr()->count() - 1;
}

String* XJTManager::getBattleProcessById(int index) const {
    auto* record = objectAt<String>(getSaveArr(), index);
    // A bad index is reported on screen and returns null, so the caller still has to check the
    // result.
    if (!record) XLPostMessage("index error!!!");
    return record;
}

void XJTManager::cleanBattleRec() {
    if (getSaveArr()) getSaveArr()->removeAllObjects();
}
