/*
 * Turns the flags of a war into amounts of five resources and keeps them for the player until he
 * draws them. War::finish() computes spoils and reward here and passes them to storePrizes(),
 * which adds them to stocks on the player. The two actions at the end show these stocks and move a
 * limited part into his purse. The loops run over one table of resources, so storing, showing and
 * paying out cover the same set.
 */
#include "practice/legionwar/Prizes.h"

#include <algorithm>
#include <cmath>

namespace practice {
namespace {

// A resource needs a field in Prizes and a row here; a field without a row would be neither
// scaled, stored, shown nor paid out.
constexpr struct {
    Number Prizes::*amount;
    const char *name, *purse, *stock, *limit;  // the limit is of one withdrawal
} resources[] = {
    {&Prizes::coin, "银币", "coin", "allianceWarCoinPrize", "allianceDefinition.allianceWarCoinUpperLimit"},
    {&Prizes::prestige, "威望", "prestige", "allianceWarPrestigePrize", "allianceDefinition.allianceWarPrestigeUpperLimit"},
    {&Prizes::exploits, "战功", "exploits", "allianceWarExploitsPrize", "allianceDefinition.allianceWarExploitsUpperLimit"},
    {&Prizes::token, "军令", "token", "allianceWarTokenPrize", "allianceDefinition.allianceWarTokenUpperLimit"},
    {&Prizes::gold, "元宝", "gold", "allianceWarGoldPrize", "allianceDefinition.allianceWarGlod"},
};

// Seen from the legion that declared the war: positive when it is ahead.
Number leadOf(const War& war) { return war.flagsOf(Fighter::Own) - war.flagsOf(Fighter::Enemy); }

// With 500 in stock and a limit of 200, 200 are ready; the remaining 300 wait for later
// withdrawals.
Prizes readyFor(const Player& player) {
    Prizes ready;
    for (const auto& each : resources) ready.*each.amount = std::min(player.number(each.stock), definedNumber(each.limit));
    return ready;
}

// The stocks are read from the player at this moment, so after a withdrawal they show what is
// left.
void answerWarehouse(Call& call, const Player& player, const Prizes& prizes) {
    writePrizes(call.answer["奖励"], prizes, "奖励");
    for (const auto& each : resources) call.answer["奖励"][std::string(each.name) + "库量"] = player.number(each.stock);
}

}  // namespace

std::string outcomeOf(const War& war) { return leadOf(war) > 0 ? "胜利" : leadOf(war) < 0 ? "失败" : "平局"; }

// The level is the one noted when the war was declared. Level 50 and 3 flags give 60,000 coins and
// 300 prestige.
Prizes spoilsOf(const Fighter& defender, Number flags) {
    return {.coin = 400 * defender.number("level") * flags, .prestige = 2 * defender.number("level") * flags};
}

Prizes spoilsOf(const War& war, const Fighter& attacker) {
    Prizes sum;
    for (const Attack& attack : war.attacksBy(attacker)) {
        // Counts "taken", not "flags": if a comrade got 1 flag before and this attack was worth 3,
        // it pays for 2.
        const Prizes spoils = spoilsOf(war.findFighter(attack.text("defender")), attack.number("taken"));
        for (const auto& each : resources) sum.*each.amount += spoils.*each.amount;
    }
    return sum;
}

Prizes victoryReward() {
    return {.coin = 80'000,
            .prestige = 400,
            .exploits = definedNumber("allianceDefinition.allianceWarWinExploits"),
            .token = definedNumber("allianceDefinition.allianceWarWinToken"),
            .gold = definedNumber("allianceDefinition.allianceWarWinGold")};
}

Prizes rewardOf(const War& war, const Fighter& fighter) {
    if (!fighter) return {};
    // A draw gets the share of the defeated, since only a lead above 0 counts as a victory.
    const double share =
        definition(leadOf(war) > 0 ? "allianceDefinition.allianceWarWin" : "allianceDefinition.allianceWarFail").asDouble();
    Prizes reward = victoryReward();
    // Rounds to the nearest whole number, halves upward: 5 at a share of 0.5 become 3.
    for (const auto& each : resources) reward.*each.amount = std::llround(static_cast<double>(reward.*each.amount) * share);
    return reward;
}

void writePrizes(Json::Value& answer, const Prizes& prizes, const std::string& suffix) {
    for (const auto& each : resources) answer[each.name + suffix] = prizes.*each.amount;
}

// ---------------------------------------------------------------- the warehouse

void storePrizes(Player& player, const Prizes& prizes) {
    // The stock has no upper bound here; the limits apply when he withdraws.
    for (const auto& each : resources) player.add(each.stock, prizes.*each.amount);
}

ON_ACTION(AllianceWarUserPrizeShowAction) { answerWarehouse(call, player, readyFor(player)); }

ON_ACTION(AllianceWarUserPrizeAction) {
    // Fixed before the loop, because the loop lowers the stocks from which it is computed.
    const Prizes taken = readyFor(player);
    require(std::ranges::any_of(resources, [&](const auto& each) { return taken.*each.amount > 0; }), "没有可以领取的奖励");
    for (const auto& each : resources) {
        player.add(each.stock, -(taken.*each.amount));
        player.give(each.purse, taken.*each.amount);
    }
    answerWarehouse(call, player, taken);
}

}  // namespace practice
