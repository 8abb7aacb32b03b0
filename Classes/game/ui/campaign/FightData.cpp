/*
 * Puts together the data that go with a fight into the battle. An attack and a replay both start
 * from the troop's id and the instance on the map; the attack adds the troop and the player's
 * possessions, while the replay adds the raider's place and enters the battle at once.
 */
#include "game/ui/campaign/FightData.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/battle/Gains.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/world/InstanceScene.h"
#include "xlib/world/XLRefrence.h"

static Dictionary* createData(const XCITroop* troop) {
    Dictionary* data = Dictionary::create();
    const auto* map = dynamic_cast<InstanceScene*>(XLRefrence::sharedRefrence()->getCurScene());
    // In any other scene the cast gives null, and the data go without this entry.
    if (map && map->getCurIInstance()) data->setObject(map->getCurIInstance(), "loadIInstance");
    data->setObject(String::create(troop->getId()), "TroopID");
    return data;
}

static Array* copyRecords(const XCItemsCollection* collection) {
    Array* records = Array::create();
    // The list is copied but its records are shared, so what the collection gains or loses later
    // does not change this one.
    records->addObjectsFromArray(collection->getSource());
    return records;
}

Dictionary* createAttackData(XCITroop* troop, bool isBeaten) {
    Dictionary* data = createData(troop);
    data->setObject(troop, "userTroop");
    data->setObject(box(isBeaten), "canSelectedWatch");
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return data;
    data->setObject(copyRecords(profile->getPHeros()), "userHeros");
    data->setObject(copyRecords(profile->getPEquips()), "userEquips");
    Gains::noteBoxes(data);
    return data;
}

void watchRaider(const XCITroop* troop, int index) {
    Dictionary* data = createData(troop);
    data->setObject(box(index), "StrategyID");
    XBattleEntry::enterBattleFromStrategy(troop->getId(), data);
}
