// The tasks of the day, and the prizes for their points.
#include "practice/reward/Prizes.h"

namespace practice {

// One flag for each threshold in "vitalityPrizeNeedPoint", in the same order.
static constexpr PrizeFlags tiers{"isCanDrawVitalityPrize", "isHasDrawVitalityPrize"};

// Counts one action towards the task whose address is its name. Actions without a task, and tasks
// already done today, change nothing.
static void count(Player& player, const std::string& action) {
    const Record task = player.findItem("PVitality", "address", action);
    if (!task || task.flag("status")) return;
    const Data rule = specOf(task);
    // The order matters: below the rule's level the attempt is not even counted. With a "max" of 3
    // the third one gets past this line and earns the points.
    if (player.number("level") < rule.number("level") || task.add("times", 1) < rule.number("max")) return;
    task["status"] = true;
    const Number points = player.add("vitality", rule.number("point"));
    const std::vector<std::string> needed = prizeList("vitalityPrizeNeedPoint", '@');
    // Goes through all tiers, as one task may pass several thresholds. Those already taken are
    // left alone by offer().
    for (Number tier = 0; tier < std::ssize(needed); ++tier) {
        if (points >= std::stoi(needed[tier])) tiers.offer(player, tier);
    }
}

static void beginDay(Player& player) {
    if (!player.isPlayable()) return;
    player["vitality"] = 0;
    tiers.reset(player, definedNumber("prizeDefinition.vitalityLevelSum"));
    for (const Record& task : player.items("PVitality")) {
        task["times"] = 0;
        task["status"] = false;
    }
    // The task with the address "noname" is counted by the day's beginning itself. This must come
    // after the reset, which would wipe it out.
    count(player, "noname");
}

ON_START {
    if (!player.isPlayable()) return;
    for (const Data& rule : specsOfGroup("IVitality")) {
        // The action's name is copied into the item as "address", by which count() finds it.
        const std::string id = rule.text("id");
        player.addItem("PVitality",
                       object({{"uid", player.uid() + "-" + id}, {"itemId", id}, {"address", rule.text("actionName")}}));
    }
    beginDay(player);
}

ON_NEW_DAY { beginDay(player); }

// An answer that contains "atkTimes" does not count towards a task.
AFTER_EVERY_ACTION {
    const bool wasNotFought = call.answer.isMember("atkTimes");
    if (!wasNotFought) count(player, call.name);
}

ON_ACTION(VitalityPrizeAction, "boxOrderNum:int") {
    tiers.take(player, call.number("boxOrderNum"));
    // Coin, exploits and crop grow with his level; gold does not.
    payPrize(player, "vitalityPrize", call.number("boxOrderNum"), {"coin", "exploits", "crop", "gold"}, 3);
}

}  // namespace practice
