// The ladder of Luoyang. Everybody has a rank of his own, "luoyangTop", and a challenger who wins swaps it with the loser's.
#include "practice/battle/Fight.h"
#include "practice/ranking/Rankings.h"

#include <algorithm>

namespace practice {
namespace {

constexpr Number reach = 5;  // so many ranks above his own may be challenged
constexpr unsigned recordsKept = 4;

Number rule(const char* name) { return definedNumber(std::string("battleDefinition.") + name); }
Number rankOf(const Player& lord) { return lord.number("luoyangTop"); }

// The best rank is the smallest number, and 0 counts as none yet: after the ranks 12, 9 and 11,
// "luoyangMaxTop" is 9.
void setRank(Player& lord, Number rank) {
    lord["luoyangTop"] = rank;
    if (!lord.number("luoyangMaxTop") || rank < lord.number("luoyangMaxTop")) lord["luoyangMaxTop"] = rank;
}

std::vector<Player*> ladder() {
    std::vector<Player*> lords = allPlayers();
    std::erase_if(lords, [](const Player* lord) { return rankOf(*lord) == 0; });
    std::ranges::sort(lords, {}, [](const Player* lord) { return rankOf(*lord); });
    return lords;
}

// Rank 9 may challenge 4 to 8, rank 3 only 1 and 2. Nobody can challenge himself, and a lord whose
// rank is 0 finds no target.
bool mayChallenge(const Player& player, Number rank) {
    return rank >= 1 && rank < rankOf(player) && rank >= rankOf(player) - reach;
}

Number freeChallenges(const Player& player) {
    return std::max<Number>(0, rule("luoyangBattleFreeLimit") - player.number("luoyangBattleTimes"));
}

Number challengePrice(const Player& player) {
    // With a limit of 10, the eleventh challenge finds 10 on the count, so that paid is 0 and it
    // costs the base price; the next costs twice that, then four times. The shift stops at 24,
    // which ends the doubling.
    const Number paid = player.number("luoyangBattleTimes") - rule("luoyangBattleFreeLimit");
    return paid < 0 ? 0 : rule("luoyangBattleLimitGold") << std::min<Number>(paid, 24);
}

struct Prize {
    const char *name, *purse;
    Number amount;
};

std::vector<Prize> prizesOf(const Player& player) {
    // Rank 1 gets 35 shares, rank 35 gets one, and those below still get one. So the first takes
    // 17500 coin, 350 prestige, 70 gold and 35 purpleCrystalNum.
    const Number share = std::max<Number>(1, 36 - rankOf(player));
    return {{"银币", "coin", 500 * share},
            {"威望", "prestige", 10 * share},
            {"元宝", "gold", 2 * share},
            {"紫水晶", "purpleCrystalNum", share}};
}

// The newest comes first.
void record(Player& lord, bool isWon, const std::string& text) {
    Json::Value& records = lord.hidden()["arenaRecords"];
    Json::Value kept = list({object({{"结果", int(isWon)}, {"描述", text}})});
    for (unsigned i = 0; i < records.size() && kept.size() < recordsKept; ++i) kept.append(records[i]);
    records = kept;
}

}  // namespace

// By level. Those who are played begin well below their peers, so that there is a way up.
ON_WORLD_START {
    std::vector<Player*> lords = allPlayers();
    std::ranges::stable_sort(lords, std::greater(),
                             [](const Player* lord) { return lord->number("level") - (lord->isPlayable() ? 13 : 0); });
    Number rank = 0;
    for (Player* lord : lords) setRank(*lord, ++rank);
    record(playerOf(knownPlayer), false, "“涿郡屠户”挑战你，你战败了");
    record(playerOf(knownPlayer), true, "“柴桑水手”挑战你，你获胜了，排名不变");
}

// The free challenges left and the price are both worked out from this count, so one reset
// restores both.
ON_NEW_DAY { player["luoyangBattleTimes"] = 0; }

ON_ACTION(LuoYangUpdateAction) {
    Json::Value rows = list(), targets = list(), prizes = list();
    for (const Player* lord : ladder()) {
        const Json::Value& row = rows.append(rankingRow(*lord, rankOf(*lord)));
        if (mayChallenge(player, rankOf(*lord))) targets.append(row);
    }
    for (const Prize& prize : prizesOf(player)) prizes.append(object({{prize.name, prize.amount}}));
    call.answer["洛阳信息"] = object({{"洛阳排行榜", rows},
                                      {"洛阳挑战目标", targets},
                                      {"洛阳演武奖励", prizes},
                                      {"剩余免费次数", freeChallenges(player)},
                                      {"需要元宝数", challengePrice(player)}});
    call.answer["洛阳战斗记录"] = player.hidden().json().get("arenaRecords", list());
}

// Once between one evening's hour and the next.
ON_ACTION(LuoYangRewardAction) {
    // The moment at which today's prizes fall due. With the hour at 21, a claim at 20:00 locks the
    // next for one hour, and a claim at 22:00 for the 23 hours until tomorrow's.
    const Number today = startOfDay(now()) + rule("luoyangRewardTimeH") * hour;
    useCoolDown(player, CoolDown::ArenaReward, (today > now() ? today : today + day) - now());
    for (const Prize& prize : prizesOf(player)) player.give(prize.purse, prize.amount);
}

ON_ACTION(LuoyangBattleAction, battleKeys) {
    const Number rank = call.number("luoYangTopIndex");
    Player* holder = findPlayer("luoyangTop", rank);
    require(holder && mayChallenge(player, rank), "排名已经变化，请重新选择对手");
    useCoolDown(player, CoolDown::ArenaChallenge, rule("luoyangCDTime"), 2 * rule("luoyangCDTime"));
    // The price is read before the count goes up, or this challenge would be charged as the one
    // after it.
    player.pay("gold", challengePrice(player));
    player.add("luoyangBattleTimes", 1);

    Fight fight = attack(player, sideOf(*holder));
    const std::string attacked = "你挑战“" + holder->text("name") + "”，", defended = "“" + player.text("name") + "”挑战你，";
    if (fight.isWon()) {
        // The loser takes the challenger's rank while that can still be read. The other way round,
        // rank 9 beating rank 6 would leave both on 6.
        setRank(*holder, rankOf(player));
        setRank(player, rank);
        fight.reward(player, "prestige", 20);
    }
    record(player, fight.isWon(),
           attacked + (fight.isWon() ? "获胜，升至第" + std::to_string(rank) + "名" : "未能取胜，排名不变"));
    // By now the holder's rank is the one he has fallen to. A draw counts as held, since it is no
    // win for the challenger.
    record(*holder, !fight.isWon(),
           defended + (fight.isWon() ? "你降至第" + std::to_string(rankOf(*holder)) + "名" : "你守住了排名"));
    answerFight(call, fight);
}

}  // namespace practice
