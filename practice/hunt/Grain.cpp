// Fights for the grain of other lords, each of whom is left in peace for a while after he has been robbed.
#include "practice/battle/Fight.h"
#include "practice/rivals/Rivals.h"

namespace practice {

// Rounds up, so that 2.5 seconds left count as 3 and 0 means that the peace is really over.
// TouCaiUidAction relies on this when it compares with 0.
static Number secondsOfPeace(const Player& lord) {
    const Number end = lord.number("beiTouCaiTime") + definedNumber("userProfileDefinition.touCaiTime");
    return std::max<Number>(end - now() + second - 1, 0) / second;
}

// Every value is a text.
ON_ACTION(GetUserTestAction) {
    constexpr Json::ArrayIndex shown = 4;
    Json::Value& targets = call.answer["data"] = list();
    for (const Player* lord : rivals()) {
        const Number seconds = secondsOfPeace(*lord);
        targets.append(object({{"uid", lord->uid()},
                               {"username", lord->text("name")},
                               {"icon", std::to_string(lord->number("icon"))},
                               {"level", std::to_string(lord->number("level"))},
                               {"shifouketou", seconds > 0 ? "0" : "1"},
                               {"time", std::to_string(seconds)}}));
        // Checked after adding, so the list ends at four lords, or sooner when there are fewer
        // rivals.
        if (targets.size() == shown) break;
    }
}

ON_ACTION(TouCaiUidAction, "uid:text") {
    constexpr Number grainPerLevel = 50;
    Player& victim = playerOf(call.text("uid"));
    require(victim != player && secondsOfPeace(victim) == 0, "现在不能偷取对方的粮草");
    Fight fight = attack(player, sideOf(victim));
    if (fight.isWon()) {
        const Number grain = victim.number("level") * grainPerLevel;
        // The victim loses no more than he has, while the winner is rewarded in full: at level 10
        // that is 500, even if just 200 were there to take.
        victim.pay("crop", std::min(grain, victim.number("crop")));
        // The peace begins with a victory; an attack that was beaten off leaves him open to
        // another.
        victim["beiTouCaiTime"] = now();
        fight.reward(player, "crop", grain);
    }
    answerFight(call, fight);
}

}  // namespace practice
