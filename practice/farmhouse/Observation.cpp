/*
 * Lets a player observe his people: each call draws a random event and applies its gain or loss.
 * The action first counts the call against the daily limit and starts the wait, then hands the
 * event to befall, which changes a resource or gives a box. A second, hidden counter runs on
 * across days and brings pearls at every fifth observation.
 */
#include "practice/kit/Kit.h"
#include "practice/package/Pearls.h"

namespace practice {
namespace {

constexpr Number observationsForPearls = 5, pearls = 10;

constexpr struct Resource {
    const char *name, *field;
    bool growsWithLevel;
} resources[] = {
    {"银币", "coin", true},     {"粮草", "crop", true},  {"战功", "exploits", true},
    {"威望", "prestige", true}, {"元宝", "gold", false}, {"民心", "popular", false},
};

void giveBox(Player& player, const std::string& id) {
    if (const Record stack = player.findItem("PBox", "itemId", id)) stack.add("number", 1);
    else player.addItem("PBox", object({{"itemId", id}, {"level", 1}, {"number", 1}}));
}

// A price type that is not in the table means a box, named by "priceItem". A value of 30 at level
// 20 changes coin by 600 but gold by 30. A loss larger than what he has leaves 0.
void befall(Player& player, const Data& event) {
    const Resource* resource = std::ranges::find(resources, event.text("priceType"), &Resource::name);
    if (resource == std::end(resources)) return giveBox(player, event.text("priceItem"));
    const Number change = event.number("priceValue") * (resource->growsWithLevel ? player.number("level") : 1);
    player[resource->field] = std::max<Number>(0, player.number(resource->field) + change);
    player["popular"] = std::min(player.number("popular"), definedNumber("userProfileDefinition.popularMax"));
}

}  // namespace

ON_ACTION(TriggerEventAction, "eventType:int") {
    require(call.number("eventType") == definedNumber("eventDefinition.eventTypePeople"), "没有这种事件");
    // Counted before it is checked: with a limit of 10 the tenth call leaves 0 and passes, the
    // eleventh leaves -1 and is refused.
    const Number left = definedNumber("eventDefinition.eventTimeMax") - player.add("eventTimes", 1);
    require(left >= 0, "今日体察次数已用完");
    // After the last one of a day there is nothing to wait for.
    useCoolDown(player, CoolDown::Observing, left > 0 ? definedNumber("eventDefinition.eventOnceCDTime") : 0,
                definedNumber("eventDefinition.eventTimeCDMax"));
    const Data event = pick(specsOfGroup("PeopleEvents"));
    befall(player, event);
    call.answer["eventID"] = event.text("id");

    if (player.hidden().add("observations", 1) % observationsForPearls != 0) return;
    rewardWithPearls(call, player, pearls, "体察民情");
}

ON_NEW_DAY { player["eventTimes"] = 0; }

}  // namespace practice
