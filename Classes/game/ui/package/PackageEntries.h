// What the lists of the package hold, each in its order, and the details of an entry.
#pragma once

#include "game/model/equipment/EquipmentRecords.h"
#include "game/ui/common/item/XNodeItemInfo.h"

#include <functional>

// The entry that stands for the player's pearls.
inline constexpr const char* pearlEntry = "pearl";

// View models of the pieces of one part that no hero wears, perhaps only of some of them.
Array* spareEquipment(int part, const std::function<bool(const XCPEquip&, const XCIEquip&)>& isWanted = {});
Array* ownedGems(int type);
// The pearls come last.
Array* ownedGoods();
// View models of specifications.
Array* silverOffers(int part);
// Of XCShopEquip, as the server has sent them last.
Array* goldOffers(int part);

// Null for an entry of an unknown kind.
XNodeItemInfo* createEntryCard(Ref* entry);
