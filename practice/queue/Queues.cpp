/*
 * Gives out building queues, bought with gold or granted once to a VIP. A queue is an entry in a
 * list of the profile, and the length of that list is the number owned.
 */
#include "practice/kit/Kit.h"

namespace practice {

static Number countQueues(const Player& player, const std::string& kind) { return player.json()[kind].size(); }

// The list and its "Locked" twin must grow together, entry for entry.
static void addQueue(Player& player, const std::string& kind) {
    player[kind].append(0);
    player[kind + "Locked"].append(false);
}

ON_ACTION(BuyBuildingQueuesAction) {
    const Number owned = countQueues(player, "buildingPayedQueues");
    require(owned < definedNumber("buildingDefinition.buildingPayedQueuesMax"), "建筑队列已全部开启");
    // With two owned, the third costs three times the base price.
    player.pay("gold", definedNumber("buildingDefinition.buildingQueuesGold") * (owned + 1));
    addQueue(player, "buildingPayedQueues");
}

// Whoever becomes a VIP, in whatever way, has his queue with the next answer.
static void grantVipQueue(Player& player) {
    if (player.flag("isVipAlive") && countQueues(player, "buildingVipQueues") == 0) addQueue(player, "buildingVipQueues");
}

ON_START { grantVipQueue(player); }
AFTER_EVERY_ACTION { grantVipQueue(player); }

}  // namespace practice
