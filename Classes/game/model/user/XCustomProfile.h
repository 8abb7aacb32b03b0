#pragma once

#include "service/profile/XCItemsCollection.h"

class XCIInstance;
class XCITroop;

// What the client alone knows about the player: his choices and places in this run of the main game, and the way of the
// campaign.
class XCustomProfile : public Ref, public XLReflectable {
    XL_CLASS(XCustomProfile, void)
    bool init();

    XL_VALUE(XCIInstance*, LastInstance)  // where the campaign opens
    XL_VALUE(XCITroop*, LastTroop)
    XL_VALUE(bool, WatchBattle)  // he wants to see his fights
    XL_VALUE(int, HasWatchNotice)
    XL_VALUE(bool, ClearCoolingTimeIgnorConfirm)  // he pays for the end of a cool-down without being asked
    XL_COLLECTION(ShopEquips, XCShopEquip)        // what the shop offers

    XCITroop* getFirstTroop() const;
    XCIInstance* getFirstInstance() const;
    // Null after the last one.
    XCITroop* getNextTroop(const XCITroop* troop) const;

    // Places in the campaign, counted from 0; -1 for what is not part of it.
    int getITroopIndex(const std::string& troopId);
    int getITroopIndex(const XCITroop* troop);
    int getIInstanceIndex(const std::string& instanceId);

    // Null when no instance of the campaign has this map.
    XCIInstance* getIInstanceByLevel(int map);
    // The same with its neighbours. Any place may be null; one without a neighbour is left as it is.
    void getIInstance(int map, XCIInstance** previous, XCIInstance** current, XCIInstance** next);

private:
    const Dictionary* troops();
    const Dictionary* instances();

    RefPtr<Dictionary> _troops, _instances;  // by id, in the order of the campaign
};
