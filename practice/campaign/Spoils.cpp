/*
 * Pays out a victory, and runs a series of fights for one price. fightSeries gets the single fight
 * as a function and leaves the spoils to it, so it learns the gains by comparing the player before
 * and after. Fallen soldiers are replaced after each fight, so that the next one starts with the
 * army made up again as far as the grain goes.
 */
#include "practice/campaign/Spoils.h"

#include "practice/equipment/Equipment.h"
#include "practice/legion/Legions.h"

#include <cmath>

namespace practice {

static constexpr Number longestSeries = 10;

// Odds are a fraction: 0.25 becomes 25 percent, while 0.004 is rounded to 0.
static bool isLucky(double odds) { return odds > 0 && chance(std::lround(100 * odds)); }

void takeSpoils(Player& player, const Data& troop, Fight& fight) {
    fight.reward(player, "coin", troop.number("coin"));
    fight.reward(player, "exploits", withTechnology(player, Technology::Exploits, troop.number("expolit")));
    if (isLucky(troop.real("odds"))) {
        giveEquipment(player, troop.text("dropItem"));
        fight.nameReward(troop.text("dropItem") + "_1");
    }
    if (isLucky(troop.real("boxOdds"))) player.give(pick(fromJsonText(troop.text("boxs"))).asString(), 1);
}

static void replaceFallen(Player& player, const Fight& fight) {
    // One grain for each soldier: 300 fallen and 200 grain bring back 200.
    const Number drafted = std::min(fight.losses[Fight::Attacker], player.number("crop"));
    player.pay("crop", drafted);
    player.give("soldier", drafted);
}

void fightSeries(Call& call, Player& player, const Data& troop, Number price, const std::function<std::string()>& findObstacle,
                 const std::function<Fight()>& fightOnce) {
    // Taken before the price is paid, so that the gold in the report includes it.
    const Data before(player.json());
    const Number piecesBefore = std::ssize(player.items("PEquip"));
    player.pay("gold", price);

    Number fights = 0, wins = 0;
    std::string obstacle;
    for (; fights < longestSeries; ++fights) {
        obstacle = player.number("token") < 1 ? "军令不足" : sideOf(player).troops.empty() ? "兵力不足" : findObstacle();
        if (!obstacle.empty()) break;
        player.pay("token", 1);
        const Fight fight = fightOnce();
        wins += fight.isWon();
        replaceFallen(player, fight);
    }
    require(fights > 0, obstacle);

    const auto gained = [&](const char* what) { return player.number(what) - before.number(what); };
    call.answer["战斗次数"] = fights;
    call.answer["胜利次数"] = wins;
    call.answer["失败次数"] = fights - wins;
    call.answer["装备"] = findSpec(troop.text("dropItem")).text("name");
    call.answer["装备掉落个数"] = Number(std::ssize(player.items("PEquip")) - piecesBefore);
    call.answer["获得战功"] = gained("exploits");
    call.answer["获得银币"] = gained("coin");
    call.answer["消耗粮草"] = -gained("crop");
    call.answer["消耗元宝"] = -gained("gold");
    // Empty when all ten fights took place.
    call.answer["一键副本记录错误"] = obstacle;
}

}  // namespace practice
