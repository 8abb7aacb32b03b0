/*
 * Sorts all lords by one figure of their profiles and answers the client's ranking windows with
 * the rows. The table ties each ranking to its figure, and lordsBy() does the sorting, for the
 * contests too. countFights() keeps the record of fights that two of the figures come from.
 */
#include "practice/ranking/Rankings.h"

#include "practice/ranking/Contests.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>
#include <cstdio>

namespace practice {
namespace {

struct Ranking {
    const char *code, *list;   // its number in the definitions, and its key in the answer
    const char* figure;        // of the profile
    bool needsFigure = false;  // those with 0 are not listed
    Number length = 1000;
};

constexpr Ranking rankings[] = {
    {"levelTop", "等级排行", "level"},
    {"prestigeTop", "威望排行", "prestige"},
    {"fightingTop", "征战排行", "pvpWinTimes"},
    {"firstTop", "先攻值排行", "firstStrike"},
    {"towerTop", "百战塔排行", "towerChallengeLevel", true},
    {"plantTop", "农场积分排行", "plantIntegral", true, rewardedRanks},
    {"huntingTop", "狩猎积分排行", "huntingIntegral", true, rewardedRanks},
};

}  // namespace

Json::Value rankingRow(const Player& lord, Number rank) {
    // A lord without a known title is listed with "无".
    const Data title = findSpec(lord.text("titleId"));
    char firstStrike[32];
    std::snprintf(firstStrike, sizeof firstStrike, "%.2f", lord.real("firstStrike"));
    return object({{"排名", rank},
                   {"uid", lord.uid()},
                   {"君主", lord.text("name")},
                   {"icon", lord.number("icon")},
                   {"国家", lord.number("country")},
                   {"等级", lord.number("level")},
                   {"爵位", title ? title.text("name") : "无"},
                   {"军团", legionNameOf(lord)},
                   {"玩家的vip状态", vipStateOf(lord)},
                   {"威望", lord.number("prestige")},
                   {"征战状态", lord.number("pkValue")},
                   {"胜利战绩", lord.number("pvpWinTimes")},
                   {"失败战绩", lord.number("pvpLoss")},
                   {"战斗积分", lord.real("pvpPoint")},
                   {"先攻", firstStrike},
                   {"先攻值的vip加成值", lord.number("firstStrikeVipAdd")},
                   {"农场积分", lord.number("plantIntegral")},
                   {"狩猎积分", std::to_string(lord.number("huntingIntegral"))},
                   {"层数", lord.number("towerChallengeLevel")}});
}

std::vector<Player*> lordsBy(const std::string& figure, bool needsFigure) {
    std::vector<Player*> lords = allPlayers();
    // Also drops negative figures, not only 0.
    std::erase_if(lords, [&](const Player* lord) { return needsFigure && lord->real(figure) <= 0; });
    // Of two lords with the same figure the one of higher level comes first. If the levels are
    // equal too, the stable sort keeps the order of allPlayers(), so their ranks do not swap from
    // one request to the next.
    std::ranges::stable_sort(lords, std::greater(),
                             [&](const Player* lord) { return std::pair(lord->real(figure), lord->number("level")); });
    return lords;
}

void countFights(Player& lord, Number wins, Number losses) {
    constexpr double pointsOfAWin = 12.5, pointsOfALoss = -2;
    lord.add("pvpWinTimes", wins);
    lord.add("pvpLoss", losses);
    // Wins and losses are summed before the floor applies: 5 points with one win and ten losses
    // make 5 + 12.5 - 20 = -2.5, so 0 is kept.
    lord["pvpPoint"] = std::max(lord.real("pvpPoint") + pointsOfAWin * double(wins) + pointsOfALoss * double(losses), 0.0);
}

// The rivals have fought before.
ON_WORLD_START {
    for (Player* rival : rivals()) {
        // A rival of level 30 with "pkValue" 1 starts with 22 * 3 = 66 wins and 2 + 10 = 12
        // losses, which makes 801 points if he had none.
        const Number level = rival->number("level");
        countFights(*rival, (level - 8) * (2 + rival->number("pkValue")), level % 7 + level / 3);
    }
}

ON_ACTION(TopAction, "topType:int") {
    // The client's number is compared with the one that the definitions give each code, so the
    // order of the table does not matter here.
    const Ranking* ranking = std::ranges::find(rankings, call.number("topType"), [](const Ranking& each) {
        return definedNumber(std::string("userProfileDefinition.") + each.code);
    });
    require(ranking != std::end(rankings), "没有这个排行榜");

    std::string figure = ranking->figure;
    // Only the sorting changes; the list keeps its key in the answer.
    if (figure == "pvpWinTimes" && definition("battleDefinition.usePvpPoint").asBool()) figure = "pvpPoint";
    // Set even when nobody qualifies, so the client then finds an empty list.
    Json::Value& rows = call.answer[ranking->list] = list();
    Number rank = 0;
    for (const Player* lord : lordsBy(figure, ranking->needsFigure)) {
        // The count goes on past the last row, so a lord in place 40 of the farm's ranking still
        // learns his own rank although only 15 are listed. Where a figure is needed and he has
        // none, "自己排名" is left out.
        if (++rank <= ranking->length) rows.append(rankingRow(*lord, rank));
        if (*lord == player) call.answer["自己排名"] = rank;
    }
    call.answer["自己军团"] = legionNameOf(player);
}

}  // namespace practice
