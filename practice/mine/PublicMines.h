// The silver mines that all players share. Each is shared("mine-ZONE-NUMBER"), both counted from 0, and that name is its uid.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Refuses an unknown uid. Its "ownerUid" is empty while its guards hold it.
Record publicMine(const std::string& uid);
// The "矿map" of an answer, as this player sees it.
Json::Value mineMapFor(const Player& player);
// Takes it from whoever holds it, who is paid for his time.
void occupyMine(const Record& mine, Player& holder);

}  // namespace practice
