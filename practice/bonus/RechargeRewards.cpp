// What recharging earns beside the currency: in total, on one day, and within a limited time.
#include "practice/gem/Gems.h"
#include "practice/kit/Pieces.h"
#include "practice/recharge/Recharge.h"
#include "practice/shop/Goods.h"

namespace practice {

static std::string prizeSetting(const std::string& key) { return definition("prizeDefinition." + key).asString(); }

// The dot on the top-up's button. No window leads to the rewards of the limited time.
static void showDot(Player& player) {
    const auto isAnyOpen = [&player](const char* steps) {
        return std::ranges::any_of(player[steps], [](const Json::Value& canClaim) { return canClaim.asBool(); });
    };
    // Reads the flags as last stored, so they must be marked before this runs.
    player["showRechargeRed"] = isAnyOpen("isCanDrawChargePrize") || isAnyOpen("canRewardToday");
}

// A step can be claimed when the sum has reached the number with which its text begins, until it has been.
static void markClaimable(Player& player, const std::vector<std::string>& steps, const char* sum, const char* can,
                          const char* has) {
    // With a step that begins with 100, a sum of 100 is enough. Writing the claimed flag back
    // gives each step a real boolean, even where the list had no entry yet.
    for (int i = 0; i < std::ssize(steps); ++i) {
        const bool isClaimed = player[has][i].asBool();
        player[has][i] = isClaimed;
        player[can][i] = !isClaimed && player.number(sum) >= numberAt(steps[i], '_', 0);
    }
    showDot(player);
}

// ---------------------------------------------------------------- in total

static void markTiers(Player& player) {
    markClaimable(player, split(prizeSetting("chargePrizeDrawLimit"), '@'), "chargeGoldSum", "isCanDrawChargePrize",
                  "isHasDrawChargePrize");
}

// A tier's text is split by '@'. The first eight places hold amounts of the resources in this
// order, and later places hold ids of goods: "0@20" gives no token and 20 exploits. Tiers here and
// in "chargePrizeDrawLimit" share one index, so both settings must keep the same order.
ON_ACTION(ChargePrizeAction, "level:int boxOrderNum:int") {
    static constexpr const char* resources[] = {"token", "exploits", "prestige",      "coin",
                                                "crop",  "gold",     "purpleCrystal", "orangeCrystal"};
    const std::vector<std::string> tiers = split(prizeSetting("chargePrizeAll"), '|');
    require(call.number("level") >= 0 && call.number("level") < std::ssize(tiers), "没有这一档奖励");
    const auto tier = static_cast<int>(call.number("level"));
    // Brings the flags in line with the current sum before they are checked.
    markTiers(player);
    // Must come before the next check, since a claimed tier is no longer claimable and would be
    // reported as too little recharged.
    require(!player["isHasDrawChargePrize"][tier].asBool(), "这一档奖励已经领取过了");
    require(player["isCanDrawChargePrize"][tier].asBool(), "充值金额不足");

    const std::vector<std::string> fields = split(tiers[tier], '@');
    for (size_t i = 0; i < fields.size(); ++i) {
        if (fields[i].empty() || fields[i] == "0" || fields[i] == "无") continue;
        giveGoods(player, i < std::size(resources) ? Goods{resources[i], numberAt(tiers[tier], '@', i)} : Goods{fields[i]});
    }
    player["isHasDrawChargePrize"][tier] = true;
    // Clears the claimable flag of this tier and updates the dot.
    markTiers(player);
}

// ---------------------------------------------------------------- on one day

static std::vector<std::string> stages() { return split(prizeSetting("newEveryDayFirstRechargeReward"), ';'); }
static void markStages(Player& player) { markClaimable(player, stages(), "chargeToday", "canRewardToday", "hasRewardToday"); }

// Sets both lists to false, one entry for each stage. It does not compare the sum; that waits for
// the next markStages.
static void beginDay(Player& player) {
    Json::Value none = list();
    for (size_t i = 0; i < stages().size(); ++i) none.append(false);
    player["canRewardToday"] = player["hasRewardToday"] = none;
    showDot(player);
}

// The request names no stage: the lowest unclaimed one is given, so stages are claimed in order,
// one for each request.
ON_ACTION(FirstChargePrizeAction, "boxOrderNum:int") {
    constexpr Number firstHelpingGem = 7;
    const std::vector<std::string> all = stages();
    markStages(player);
    int stage = 0;
    while (stage < std::ssize(all) && player["hasRewardToday"][stage].asBool()) ++stage;
    // Also guards the index, as the loop above ends one past the last stage when all are claimed.
    require(stage < std::ssize(all), "今天的首充奖励已经领完了");
    require(player["canRewardToday"][stage].asBool(), "充值金额不足");

    // A stage reads like "100_coin,500@InlayItem,1": the sum needed, then the rewards as kind and
    // amount. For InlayItem the amount is not read, and one random gem is given.
    for (const std::string& reward : split(pieceAt(all[stage], '_', 1), '@')) {
        const std::string kind = pieceAt(reward, ',', 0);
        if (kind == "InlayItem") {
            const std::string gem = gemId(roll(firstHelpingGem, gemTypes - 1), 0);
            giveGem(player, gem);
            call.answer["随机辅助宝石名字"] = goodsName(gem);
        } else {
            giveGoods(player, {kind, numberAt(reward, ',', 1)});
            call.answer[goodsName(kind) + "数"] = numberAt(reward, ',', 1);
        }
    }
    player["hasRewardToday"][stage] = true;
    markStages(player);
}

// ---------------------------------------------------------------- within a limited time

static Number oneTimeTier() { return std::max<Number>(definedNumber("prizeDefinition.rechargeOnceFirstMoney"), 1); }
// Never negative. ON_RECHARGE sets a new stop time only when this is 0, so further recharging does
// not lengthen a running period.
static Number oneTimeRest(const Player& player) { return std::max<Number>(player.number("rechargeOnceStopTime") - now(), 0); }

// Full tiers wait to be claimed; the remainder counts only while the time runs.
static void dropLateRemainder(Player& player) {
    // With a tier of 100, an amount of 250 loses 50 once the time is over, and the two full tiers
    // stay.
    const Number remainder = player.number("rechargeOnceMoney") % oneTimeTier();
    if (remainder > 0 && oneTimeRest(player) == 0) player.add("rechargeOnceMoney", -remainder);
}

// Claims all full tiers at once for one kind: 250 at a tier of 100 pays twice the kind's number
// and leaves 50. The caller must rule out a negative kind, as only the upper bound is checked
// here.
static void claimOneTime(Player& player, Number kind) {
    static constexpr const char* kinds[] = {"exploits", "coin", "crop"};
    const Number tiers = player.number("rechargeOnceMoney") / oneTimeTier();
    require(kind < std::ssize(kinds), "没有这种奖励");
    require(tiers > 0, "充值金额不足");
    player.give(kinds[kind], tiers * numberAt(prizeSetting("rechargeOnceReward"), '@', static_cast<size_t>(kind)));
    player.add("rechargeOnceMoney", -tiers * oneTimeTier());
}

// A negative type claims nothing and just asks for the state. The amount is read after the claim,
// so the answer shows what is left.
ON_ACTION(ChargeOnceAction, "type:int") {
    if (call.number("type") >= 0) claimOneTime(player, call.number("type"));
    const Number counted = player.number("rechargeOnceMoney");
    call.answer["一次性充值剩余时间"] = oneTimeRest(player) / second;
    call.answer["一次性充值已经充值金额"] = counted;
    // Exactly on a boundary this is a whole tier: 200 at a tier of 100 still needs 100 for the
    // next.
    call.answer["一次性充值下一档次还差金额"] = oneTimeTier() - counted % oneTimeTier();
    call.answer["一次性充值可以领取的奖励档次"] = counted / oneTimeTier();
    call.answer["一次性充值是否可以领取奖励了"] = counted >= oneTimeTier();
}

// ---------------------------------------------------------------- what keeps all three up to date

ON_RECHARGE {
    markTiers(player);
    markStages(player);
    if (oneTimeRest(player) == 0)
        player["rechargeOnceStopTime"] = now() + definedNumber("prizeDefinition.rechargeOnceTime") * hour;
    player.add("rechargeOnceMoney", amount);
}

ON_START {
    if (!player.isPlayable()) return;
    markTiers(player);
    beginDay(player);
}

// The drop depends on the clock, so a run before the period ends changes nothing.
ON_TIME {
    if (player.isPlayable()) dropLateRemainder(player);
}

ON_NEW_DAY {
    if (player.isPlayable()) beginDay(player);
}

}  // namespace practice
