/*
 * Builds the two kinds of side that can enter a fight, one from a player's lineup and one from the
 * spec of an enemy troop. Both fill the figures of a troop through the same table of keys and
 * pointers, so a hero, an army and an enemy are read alike. A player's values come from the lineup
 * and then grow by his additions. An enemy starts as a plain troop scaled by level, and its own
 * spec then overrides what it names.
 */
#include "practice/battle/Fight.h"
#include "practice/formation/Formations.h"
#include "practice/gem/Gems.h"
#include "practice/rivals/Rivals.h"
#include "practice/talent/Talents.h"

#include <algorithm>

namespace practice {

// Each value of a troop, with its key in a hero or an enemy.
static std::array<std::pair<const char*, double*>, 9> valuesOf(Troop& troop) {
    // The pointers lead into the given troop, so use them before it is moved or its vector grows.
    return {{{"normalatk", &troop.plain.attack},
             {"normaldef", &troop.plain.defence},
             {"tacatk", &troop.tactic.attack},
             {"tacdef", &troop.tactic.defence},
             {"magicatk", &troop.stratagem.attack},
             {"magicdef", &troop.stratagem.defence},
             {"crit", &troop.critical},
             {"beatback", &troop.counter},
             {"decrease", &troop.decrease}}};
}

// The first talent of the great kind wins, with a quality one above what talentQuality returns;
// without one the result is empty.
static std::optional<Troop::Talent> greatTalentOf(const Player& player, const Data& hero) {
    for (const Json::Value& uid : hero.json()["pTalentIds"]) {
        const Record talent = player.findItem("PTalent", "uid", uid);
        if (talent.number("type") != greatTalentKind) continue;
        return Troop::Talent{talent.number("icon"), talentQuality(talent) + 1};
    }
    return {};
}

// Figures that occur on several pieces of equipment add up, each starting from 0.
static std::map<std::string, Number> gemsOf(const Player& player, const Data& hero) {
    std::map<std::string, Number> gems;
    for (const Json::Value& uid : hero.json()["equips"])
        for (const auto& [figure, value] : gemFigures(player.findItem("PEquip", "uid", uid))) gems[figure] += value;
    return gems;
}

Side sideOf(const Player& player) {
    Side side;
    side.name = player.text("name");
    side.icon = std::to_string(player.number("icon"));
    side.level = player.number("level");
    side.vipType = vipStateOf(player);
    side.firstStrike = player.real("firstStrike");

    const Lineup lineup = lineupOf(player);
    for (const auto& [position, hero] : lineup.posts) {
        // Heroes without soldiers stay out, so a side can end up with no troops at all.
        if (hero.number("soldier") <= 0) continue;
        Troop& troop = side.troops.emplace_back();
        troop.position = position;
        troop.heroUid = hero.uid();
        troop.name = hero.text("name");
        troop.armyId = hero.text("armyId");
        troop.skillId = hero.text("skill");
        troop.soldiersMax = hero.number("soldierMax");
        troop.soldiers = std::min(hero.number("soldier"), troop.soldiersMax);
        troop.talent = greatTalentOf(player, hero);
        troop.gems = gemsOf(player, hero);
        for (const auto& [key, value] : valuesOf(troop)) *value = lineup.valueOf(hero, key);
        // The additions are fractions: 0.1 turns an attack of 200 into 220. This must follow the
        // loop above, which would overwrite it. Critical, counter and decrease are not scaled.
        for (Troop::Values* values : {&troop.plain, &troop.tactic, &troop.stratagem}) {
            values->attack *= 1 + player.real("attackAddition");
            values->defence *= 1 + player.real("defenseAddition");
        }
    }
    return side;
}

Troop plainTroop(int position, const std::string& name, const std::string& armyId, const std::string& skillId, Number level,
                 double strength) {
    Troop troop;
    troop.position = position;
    troop.name = name;
    troop.armyId = armyId;
    troop.skillId = skillId;
    // Level 10 at strength 0.5 gives (150 + 300) * 0.5 = 225 soldiers; a tiny strength still
    // leaves one.
    troop.soldiers = troop.soldiersMax = std::max<Number>(1, static_cast<Number>((150 + 30 * level) * strength));

    const Data army = spec(armyId);
    for (const auto& [key, value] : valuesOf(troop)) *value = army.real(key);
    // The army's attack and defence act as factors on this base. Level 10 at strength 1 gives 60 *
    // 1.9 = 114 for attack and 57 for defence.
    const double attack = 60 * (1 + 0.1 * (level - 1)) * strength;
    for (Troop::Values* values : {&troop.plain, &troop.tactic, &troop.stratagem}) {
        values->attack *= attack;
        values->defence *= attack / 2;
    }
    return troop;
}

Side sideOfTroop(const Data& troopSpec) {
    Side side;
    side.name = troopSpec.text("name");
    side.icon = troopSpec.text("head");
    side.level = std::max<Number>(1, troopSpec.number("level"));
    if (troopSpec.has("battleBg")) side.background = troopSpec.number("battleBg");

    const Data formation = findSpec(troopSpec.text("formation"));
    const Json::Value stations = formation ? fromJsonText(formation.text("stations")) : list({2, 5, 1, 3, 8});
    for (unsigned i = 0; i < stations.size(); ++i) {
        const std::string enemyId = troopSpec.text("enemy" + std::to_string(i + 1));
        // An empty slot is skipped without shifting the others: enemy3 takes the third station
        // even when there is no enemy2.
        if (enemyId.empty()) continue;
        const Data enemy = spec(enemyId);
        Troop troop = plainTroop(stations[i].asInt(), enemy.text("enemyName"), enemy.text("armyId"), enemy.text("skill"),
                                 enemy.has("level") ? enemy.number("level") : side.level);
        if (enemy.has("soldierMax")) troop.soldiers = troop.soldiersMax = enemy.number("soldierMax");
        // An enemy's own values replace the finished ones, so they are not scaled by level.
        for (const auto& [key, value] : valuesOf(troop))
            if (enemy.has(key)) *value = enemy.real(key);
        side.troops.push_back(troop);
    }
    return side;
}

}  // namespace practice
