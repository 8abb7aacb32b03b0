// Real money turned into the game's. Whoever counts recharges listens, from a file of his own:
//
//     ON_RECHARGE { player.add("groupMoney", amount); }
//
// A test or a person recharges without a payment by act(uid, "PracticeRecharge", {"yuan": 30}).
#pragma once
#include "practice/kit/Kit.h"

#include <array>

namespace practice {

inline constexpr Number xuanBiPerYuan = 10;

// The total ("chargeGoldSum") that each VIP level takes, from level 0 on.
inline constexpr std::array<Number, 16> vipThresholds = {0,     60,    300,   1000,   2000,   5000,   10000,  20000,
                                                         30000, 50000, 70000, 100000, 150000, 200000, 300000, 500000};

// Credits the sum with its bonuses. It raises "chargeGoldSum", "chargeVipMoney" and the day's "chargeToday" and
// "everyDayChargeSum", sets "isCompleteFirstCharge", "isChargeToday" and "lastChargeTime", lets "vipLevel" and "vipShowLevel"
// follow, makes VIP active from now ("isVipAlive", "vipStartTime"), and then tells the listeners.
void recharge(Player& player, Number yuan);

struct RechargeListener {
    using Body = void (*)(Player& player, Number amount);
    explicit RechargeListener(Body body);
};

}  // namespace practice

// With `player` and `amount`, the 玄币 that he has paid for, bonuses left out. Listeners run in no certain order.
#define ON_RECHARGE PRACTICE_RECHARGE_HOOK(PRACTICE_NAME(__COUNTER__))
#define PRACTICE_RECHARGE_HOOK(function)                                            \
    static void function(Player&, Number);                                          \
    static const ::practice::RechargeListener PRACTICE_NAME(__COUNTER__)(function); \
    static void function([[maybe_unused]] Player& player, [[maybe_unused]] Number amount)
