// What there is to win in a war of legions, and the warehouse in which it waits for the player.
#pragma once
#include "practice/legionwar/War.h"

namespace practice {

struct Prizes {
    Number coin = 0, prestige = 0, exploits = 0, token = 0, gold = 0;
};

// "胜利", "失败" or "平局", as the flags stand.
std::string outcomeOf(const War& war);
// For so many flags of one defender.
Prizes spoilsOf(const Fighter& defender, Number flags);
// For all flags that he was the first to take.
Prizes spoilsOf(const War& war, const Fighter& attacker);
// What each fighter of the winning legion gets.
Prizes victoryReward();
// His share of that, as the flags stand.
Prizes rewardOf(const War& war, const Fighter& fighter);

// Under "银币" … "元宝", each followed by the suffix.
void writePrizes(Json::Value& answer, const Prizes& prizes, const std::string& suffix);
void storePrizes(Player& player, const Prizes& prizes);

}  // namespace practice
