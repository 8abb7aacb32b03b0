/*
 * Turns the server's answer into a LegionPay by putting key names together from a prefix and a
 * resource word, then works out from it what a full week costs and whether the pool covers a
 * share.
 */
#include "game/ui/legion/pay/LegionPay.h"

#include "service/object/XCAsObject.h"
#include "xlib/util/XLRead.h"

#include <algorithm>
#include <climits>

PayAmounts payAmountsIn(const XCAsObject* answer, const std::string& prefix) {
    PayAmounts amounts;
    for (PayResource resource : payResources)
        amounts[resource] = answer->getPropertyInt(prefix + payResourceKinds[resource].word);
    return amounts;
}

std::string payUseOf(const std::string& whichTaskOpen, PayResource resource) { return textAt(whichTaskOpen, '@', resource); }

// For "低档" the keys are "低档最大人数", "当前低档贡献", "当前低档银币" and so on.
static LegionPay::Tier tierIn(const XCAsObject* answer, const std::string& name) {
    return {answer->getPropertyInt(name + "最大人数"), answer->getPropertyInt("当前" + name + "贡献"),
            payAmountsIn(answer, "当前" + name)};
}

LegionPay LegionPay::from(const XCAsObject* answer) {
    return {.tiers = {tierIn(answer, "低档"), tierIn(answer, "高档")},
            .pool = payAmountsIn(answer, "当前"),
            .myContribution = answer->getPropertyInt("当前贡献值"),
            .isLeader = answer->getPropertyBool("是否军团长"),
            .remark = answer->getPropertyStdStr("当前军饷备注")};
}

// Adds in double and clamps at the end, so large amounts times places can't overflow int. With
// 1000 silver for 30 places and 2000 for 10 the need is 50000.
int LegionPay::need(PayResource resource) const {
    double need = 0;
    for (const Tier& tier : tiers) need += static_cast<double>(tier.amounts[resource]) * tier.places;
    return static_cast<int>(std::clamp<double>(need, 0, INT_MAX));
}

// Asks whether the pool covers one member's share, not all places.
bool LegionPay::canPay(PayTier tier) const {
    return std::ranges::all_of(payResources, [&](PayResource each) { return pool[each] >= tiers[tier].amounts[each]; });
}
