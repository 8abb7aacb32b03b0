/*
 * Keeps the waiting times of a player, each as an end time and a lock in his profile. A table
 * joins each kind to its fields, and timersOf turns them into Timers that point into the profile,
 * so changing one changes the player. Uses add up on a timer until the rest exceeds a limit; then
 * it locks, and stays so until it runs out or is cleared for gold.
 */
#include "practice/kit/Kit.h"

namespace practice {
namespace {

// Where a cool-down stands in the profile. The building queues have lists there.
struct Fields {
    CoolDown kind;
    const char *end, *lock;
};

// Building stands here three times, once for each group of queues. The order matters to
// useCoolDown, which clears the first timer of a kind.
constexpr Fields allFields[] = {
    {CoolDown::Taxes, "remainsTaxesCD", "remainsTaxesLocked"},
    {CoolDown::Crop, "gainCropCD", "gainCropLocked"},
    {CoolDown::Enhancing, "enhancedCDTime", "enhancedLocked"},
    {CoolDown::FastTraining, "heroFastTrainCD", "fastTrainLocked"},
    {CoolDown::Production, "goodsProductionCD", "goodsProductionLocked"},
    {CoolDown::Battle, "battleCD", "isBattleLocked"},
    {CoolDown::Tower, "towerCD", "towerLocked"},
    {CoolDown::Observing, "eventPeopleCDTime", "eventPeopleLocked"},
    {CoolDown::HeroSearch, "recruitTalkCDTime", "recruitTalkLocked"},
    {CoolDown::EquipmentSearch, "searchEquipCd", "searchEquipLocked"},
    {CoolDown::ArenaReward, "luoyangRewardCDTime", "luoyangRewardLocked"},
    {CoolDown::ArenaChallenge, "luoyangCDTime", "luoyangLocked"},
    {CoolDown::Building, "buildingFreeQueues", "buildingFreeQueuesLocked"},
    {CoolDown::Building, "buildingPayedQueues", "buildingPayedQueuesLocked"},
    {CoolDown::Building, "buildingVipQueues", "buildingVipQueuesLocked"},
};

// One cool-down or one building queue of a player.
struct Timer {
    // These point into the player's data, so a Timer is for use at once and not for keeping.
    Json::Value *end, *lock;

    Number rest() const { return std::max<Number>(0, end->asInt64() - now()); }
    // The client counts in whole seconds, and may find it over that much earlier.
    bool isOver() const { return rest() < second; }
    // A lock that is still set no longer counts when the time is over, so nothing depends on its
    // being cleared promptly.
    bool isLocked() const { return lock->asBool() && !isOver(); }
    void clear() const {
        *end = 0;
        *lock = false;
    }
};

std::vector<Timer> timersOf(Player& player, const Fields& fields) {
    Json::Value &end = player[fields.end], &lock = player[fields.lock];
    if (fields.kind != CoolDown::Building) return {{&end, &lock}};
    std::vector<Timer> queues;
    // The list of end times decides how many queues there are. Where the list of locks is shorter,
    // indexing it adds the missing entry, which reads as unlocked.
    for (unsigned i = 0; i < end.size(); ++i) queues.push_back({&end[i], &lock[i]});
    return queues;
}

std::vector<Timer> timersOf(Player& player, CoolDown kind) {
    std::vector<Timer> timers;
    for (const Fields& fields : allFields) {
        if (fields.kind == kind) std::ranges::copy(timersOf(player, fields), std::back_inserter(timers));
    }
    return timers;
}

void clearForGold(Player& player, const Timer& timer) {
    const Number timePerGold = definedNumber("publicDefinition.timeProGold") * second;
    // Each period begun costs one gold: at 60 seconds per gold, a rest of 150 seconds costs 2 + 1
    // = 3. With no rest it is free, and without a usable setting it costs 1.
    if (timer.rest()) player.pay("gold", timePerGold > 0 ? timer.rest() / timePerGold + 1 : 1);
    timer.clear();
}

}  // namespace

// The new time is added to what is left. With a limit of 5 minutes, a rest of 4 and a use of 3
// make 7 and lock the timer; with a rest of 1 they make 4, and it stays open.
void useCoolDown(Player& player, CoolDown kind, Number time, Number limit, bool pays) {
    const std::vector<Timer> timers = timersOf(player, kind);
    require(!timers.empty(), "没有建筑队列");
    // Pairs compare the lock first, so an open queue wins over a locked one, and among equals the
    // one with the shortest rest. If the result is locked, all of them are.
    Timer timer = std::ranges::min(timers, {}, [](const Timer& each) { return std::pair(each.isLocked(), each.rest()); });
    if (timer.isLocked()) {
        require(pays, "冷却时间未到");
        timer = timers.front();  // the one whose price the client shows
        clearForGold(player, timer);
    }
    *timer.end = now() + timer.rest() + time;
    *timer.lock = timer.rest() > limit;
}

// Also true when there are no timers at all, which fits useCoolDown: it refuses in that case.
bool isLocked(Player& player, CoolDown kind) { return std::ranges::all_of(timersOf(player, kind), &Timer::isLocked); }

ON_ACTION(UserTimeQueuesCheckAction) {
    for (const Fields& fields : allFields) {
        for (const Timer& timer : timersOf(player, fields)) {
            // Timers that were never locked are left alone, for their rest still counts towards
            // the limit.
            if (timer.lock->asBool() && timer.isOver()) timer.clear();
        }
    }
}

ON_ACTION(UserTimeQueuesClearedAction, "propertyName:text buildingIndex:int") {
    // The name of the end field tells the three groups of building queues apart, which the kind
    // could not.
    const Fields* fields = std::ranges::find(allFields, call.text("propertyName"), &Fields::end);
    require(fields != std::end(allFields), "没有这种冷却");
    const std::vector<Timer> timers = timersOf(player, *fields);
    // Other kinds have a single timer, so whatever index is sent for them is ignored.
    const Number index = fields->kind == CoolDown::Building ? call.number("buildingIndex") : 0;
    require(index >= 0 && index < std::ssize(timers), "没有这个队列");
    clearForGold(player, timers[index]);
}

}  // namespace practice
