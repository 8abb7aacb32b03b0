// The rivals whose farms and mines can be robbed, and what everybody remembers of thefts. A place is "farm" or "mines".
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Seven of them, from "rival-11" on.
std::vector<Player*> neighbours();

// The "userlist2" of a place: five neighbours, beginning one further each time he asks. Each row has under `waitKey` what
// `waitOf` gives: the milliseconds until there is something to take.
Json::Value offerNeighbours(Player& player, const std::string& place, const char* waitKey, Number (*waitOf)(const Player& owner));
// As such a wait: nothing is under way.
inline constexpr Number nothingToWaitFor = 999999999;

// Refuses a player below the level that this setting of the profile's definition names, and one who means himself.
Player& victimOf(const Player& thief, const std::string& uid, const std::string& levelSetting);

// The thief's id and name and the time are added to `loot`. The last twenty are kept.
void recordTheft(Player& victim, const std::string& place, const Player& thief, Json::Value loot, Number time = now());
// The first of the owner's own finds in a week bring him a pearl each, and stand among the thefts.
void rewardFind(Call& call, Player& owner, const std::string& place, const std::string& deed, Number weeklyLimit,
                Json::Value find);
// The "stolenRecord" of a place, oldest first.
Json::Value theftRecords(const Player& victim, const std::string& place);

}  // namespace practice
