#pragma once

#include "game/ui/legion/pay/LegionPay.h"

// Where a slider may go and where it stands, in its steps.
struct PayRange {
    int min = 0, max = 0, value = 0;
    bool operator==(const PayRange&) const = default;
};

// What the leader is about to set: the two tiers, and what the pool is to hold afterwards. Choices come in steps of the sliders.
class PayPlan {
public:
    static constexpr int contributionStep = 100;

    // With the alliance definition's two lists. Both tiers begin switched off, but with the amounts that they have.
    PayPlan(const LegionPay& pay, const std::string& allianceTaskLimit, const std::string& whichTaskOpen);

    const LegionPay& pay() const { return _pay; }
    const PayAmounts& store() const { return _store; }
    bool isOn(PayTier tier) const { return _isOn[tier]; }
    bool paysAnything() const { return pays(LowTier) || pays(HighTier); }
    bool pays(PayTier tier) const;
    bool canChooseAmount(PayTier tier, PayResource resource) const { return isOn(tier) && _isUsable[resource]; }
    bool canFill(PayResource resource) const;

    PayRange contributionRange(PayTier tier) const;
    PayRange amountRange(PayTier tier, PayResource resource) const;
    PayRange storeRange(PayResource resource) const;

    // A tier that is switched off loses its amounts.
    void toggle(PayTier tier);
    // Pulls the other tier along, so that the high one asks for no less than the low one.
    void chooseContribution(PayTier tier, int steps);
    // Does not.
    void chooseHighestContribution(PayTier tier);
    void chooseAmount(PayTier tier, PayResource resource, int steps);
    void chooseStore(PayResource resource, int steps);

private:
    int& contribution(PayTier tier) { return _pay.tiers[tier].contribution; }
    int leastContribution() const { return _leastSteps * contributionStep; }
    void fitStore();

    LegionPay _pay;
    PayAmounts _store{};
    std::array<bool, 2> _isOn{};
    std::array<bool, 4> _isUsable{};
    int _leastSteps = 0, _mostSteps = 0;  // of a contribution
    std::array<PayAmounts, 2> _limits{};  // in steps
};
