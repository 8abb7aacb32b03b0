/*
 * Keeps a copy of the pay that the leader may change and holds the choices within limits. Sliders
 * speak in steps, _pay and _store in real amounts, so the choose methods multiply by the step and
 * the range methods divide by it. A change of amounts alters the week's need, and fitStore then
 * brings the store back in line with the pool and that need.
 */
#include "game/ui/legion/pay/PayPlan.h"

#include "xlib/util/XLRead.h"

#include <algorithm>
#include <climits>

PayPlan::PayPlan(const LegionPay& pay, const std::string& allianceTaskLimit, const std::string& whichTaskOpen) : _pay(pay) {
    int item = 0;
    // Takes the next entry on each call, so the order of calls is the order of the list: least and
    // most contribution, then silver, tokens, gold and crop for the low tier and again for the
    // high one. The cap of INT_MAX / step keeps steps times step within int.
    const auto nextLimit = [&](int step) { return std::clamp(intAt(allianceTaskLimit, '@', item++), 0, INT_MAX / step); };
    _leastSteps = nextLimit(contributionStep);
    _mostSteps = std::max(_leastSteps, nextLimit(contributionStep));
    for (PayTier tier : payTiers) {
        contribution(tier) = leastContribution();
        for (PayResource resource : payResources) _limits[tier][resource] = nextLimit(stepOf(resource));
    }
    for (PayResource resource : payResources) _isUsable[resource] = payUseOf(whichTaskOpen, resource) == "true";
    fitStore();
}

bool PayPlan::pays(PayTier tier) const {
    return std::ranges::any_of(_pay.tiers[tier].amounts, [](int amount) { return amount > 0; });
}

bool PayPlan::canFill(PayResource resource) const {
    return (isOn(LowTier) || isOn(HighTier)) && _pay.pool[resource] <= _pay.need(resource);
}

// ---------------------------------------------------------------- the sliders

PayRange PayPlan::contributionRange(PayTier tier) const {
    return isOn(tier) ? PayRange{_leastSteps, _mostSteps, _pay.tiers[tier].contribution / contributionStep} : PayRange{};
}

PayRange PayPlan::amountRange(PayTier tier, PayResource resource) const {
    if (!canChooseAmount(tier, resource)) return {};
    const int limit = _limits[tier][resource];
    // Part steps are dropped: 2500 silver stands at step 2.
    return {0, limit, std::clamp(_pay.tiers[tier].amounts[resource] / stepOf(resource), 0, limit)};
}

PayRange PayPlan::storeRange(PayResource resource) const {
    const int step = stepOf(resource), pool = _pay.pool[resource];
    return {pool / step, std::max(pool, _pay.need(resource)) / step, _store[resource] / step};
}

// ---------------------------------------------------------------- the choices

void PayPlan::toggle(PayTier tier) {
    _isOn[tier] = !_isOn[tier];
    const bool highComesOn = tier == HighTier && isOn(HighTier);
    contribution(tier) = highComesOn ? std::max(contribution(LowTier), contribution(HighTier)) : leastContribution();
    if (isOn(tier)) return;

    // While the high tier is off, chooseContribution may have pulled it up with the low one; this
    // takes that back.
    if (!isOn(HighTier)) contribution(HighTier) = leastContribution();
    _pay.tiers[tier].amounts = {};
    fitStore();
}

void PayPlan::chooseContribution(PayTier tier, int steps) {
    contribution(tier) = steps * contributionStep;
    if (steps == 0) contribution(LowTier) = contribution(HighTier) = leastContribution();
    // The tier just moved wins: with low at 300 and high at 500, dragging high to 2 steps brings
    // low down to 200.
    if (contribution(HighTier) < contribution(LowTier)) contribution(tier == LowTier ? HighTier : LowTier) = contribution(tier);
}

void PayPlan::chooseHighestContribution(PayTier tier) { contribution(tier) = _mostSteps * contributionStep; }

void PayPlan::chooseAmount(PayTier tier, PayResource resource, int steps) {
    if (!canChooseAmount(tier, resource)) return;
    _pay.tiers[tier].amounts[resource] = steps * stepOf(resource);
    fitStore();
}

void PayPlan::chooseStore(PayResource resource, int steps) {
    _store[resource] = steps * stepOf(resource);
    fitStore();
}

// Between what the pool holds, in whole steps, and what the week needs.
void PayPlan::fitStore() {
    for (PayResource resource : payResources) {
        const int pool = _pay.pool[resource], need = _pay.need(resource), held = pool - pool % stepOf(resource);
        // With a pool of 2500 silver and a need of 10000, held is 2000, and a store of 12000
        // becomes 10000. A pool above the need is dealt with first, since clamp requires its lower
        // bound not to exceed the upper.
        _store[resource] = pool > need ? held : std::clamp(_store[resource], held, need);
    }
}
