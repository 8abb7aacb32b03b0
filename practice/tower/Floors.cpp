// Ten floors of five troops each. A run begins with a floor's first troop and ends with the first fight that is not won.
#include "practice/battle/Fight.h"
#include "practice/equipment/Equipment.h"
#include "practice/hero/Armies.h"
#include "practice/rivals/Rivals.h"
#include "practice/talent/Talents.h"

#include <cmath>

namespace practice {
namespace {

// Lets a player fight up a tower, troop by troop. The specifications of floors and troops are
// generated from a few formulas, and the defenders are put together from the roster when a fight
// begins. A run is tracked by the id of the one troop that may come next, kept in hidden data and
// emptied by a fight that is not won. Beating the last troop of a floor pays its prize and opens
// the next.
constexpr Number troopsPerFloor = 5;
constexpr const char* wardens[] = {"程远志", "管亥", "华雄", "纪灵", "高顺", "颜良", "文丑", "庞德", "典韦", "吕布"};
constexpr const char* guards[] = {"守门校尉", "巡塔都尉", "执戟中郎", "护塔偏将"};
constexpr Number floors = std::ssize(wardens);

std::string floorId(Number floor) { return "Tower-" + std::to_string(floor); }
// Floor 3, index 4 gives 305. Past the last index the id, here 306, belongs to no troop, which the
// battle action relies on.
std::string troopId(Number floor, Number index) { return "TowerTroop-" + std::to_string(100 * floor + index + 1); }

// Its men are of the kinds, and have the skills, of heroes from the roster.
Side sideOfFloor(Number floor, Number index) {
    // Filled in this order, so a lone troop stands at station 2. The length also limits the size
    // of a side.
    static constexpr int stations[] = {2, 5, 1, 3, 8};
    const Data troop = spec(troopId(floor, index));
    const std::vector<Data> heroes = specsOfGroup("IHero");
    Side side;
    side.name = troop.text("name");
    side.icon = std::to_string(index % 4);
    side.level = troop.number("level");
    // One troop more from every third floor, and one more beside the warden: floor 1 starts with
    // 1, and the last fight of floor 10 has 1 + 3 + 1 = 5.
    const Number count = std::min<Number>(1 + floor / 3 + (index == troopsPerFloor - 1), std::ssize(stations));
    for (Number i = 0; i < count; ++i) {
        // Chosen by formula and not by the die, so a troop has the same men each time while the
        // roster is unchanged. Floor 2, index 1 starts at hero 17, wrapped around the roster's
        // size.
        const Data& model = heroes[(7 * floor + 3 * index + i) % heroes.size()];
        // The leader alone bears the side's name and a skill. The last factor grows with the
        // square of the floor, from 1.025 on the first to 3.5 on the tenth.
        side.troops.push_back(plainTroop(stations[i], i == 0 ? side.name : "塔卫", plainArmy(model, 1 + floor / 5).text("id"),
                                         i == 0 ? model.text("skill") : "", side.level, 1 + double(floor * floor) / 40));
    }
    return side;
}

// What refines talents. Each drops by the chance and in the number that its rule in the definitions gives.
void dropRefiningGoods(Call& call, Player& player) {
    static constexpr struct {
        const char *rule, *stock, *name;
    } goods[] = {{"towerTalentClear", "talentClearNum", "洗练道具"}, {"towerTalentClearLock", "talentClearLockNum", "洗练锁"}};
    for (const auto& each : goods) {
        const std::string rule = std::string("talentDefinition.") + each.rule;
        // The rule holds a fraction, while chance() is given percent. Rounding matters: 100 * 0.29
        // lies just under 29 in floating point and would be cut to 28.
        if (!chance(std::lround(100 * definition(rule + "Pro").asDouble()))) continue;
        const Number count = definedNumber(rule + "DropNum");
        player.give(each.stock, count);
        call.answer[std::string("掉落天赋") + each.name] = std::to_string(count) + "个" + each.name;
    }
}

void rewardFloor(Call& call, Player& player, Number floor) {
    const Data prize = spec(floorId(floor));
    // Beating a lower floor again pays again but does not lower the record: floor 3 after 7 leaves
    // 7.
    player["towerChallengeLevel"] = std::max(floor, player.number("towerChallengeLevel"));
    player.give("purpleCrystalNum", prize.number("purpleCrystal"));
    player.give("orangeCrystalNum", prize.number("orangeCrystal"));
    // The id joins a group of 1 to 7 with a number that rises every fourth floor: group 3 on floor
    // 8 gives 304.
    if (chance(30)) giveEquipment(player, "Equip-" + std::to_string(100 * roll(1, 7) + 2 + floor / 4));
    dropRefiningGoods(call, player);
    // Half of the victories end here, so the talent and its warning are missing from their
    // answers.
    if (!chance(50)) return;
    const Record talent = giveTalent(player, pick(specsOfGroup("ITalent")).text("id"));
    call.answer["掉落天赋"] = talent.text("name") + "@" + talent.text("color");
    call.answer["天赋超过警告上限"] = talentWarning(player);
}

}  // namespace

ON_SPECS {
    for (Number floor = 1; floor <= floors; ++floor) {
        Json::Value troops = list();
        for (Number index = 0; index < troopsPerFloor; ++index) {
            // There are four guards for five places, so the warden comes last.
            const std::string name = index < std::ssize(guards) ? guards[index] : wardens[floor - 1];
            troops.append(troopId(floor, index));
            // Levels overlap from floor to floor: the warden of floor 1 has 4 + 4 = 8, the first
            // guard of floor 2 also 8.
            specs.add("ITowerTroop", "ITroop",
                      object({{"id", troopId(floor, index)}, {"name", name}, {"cnname", name}, {"level", 4 * floor + index}}));
        }
        specs.add("ITower", "ITower",
                  object({{"id", floorId(floor)},
                          {"name", "第" + std::to_string(floor) + "层"},
                          {"troops", toJsonText(troops)},
                          {"purpleCrystal", 5 + 5 * floor},
                          {"orangeCrystal", 2 * floor - 1}}));
    }
}

// A rival of level 35 has beaten 5 floors, and from level 60 on all ten.
ON_WORLD_START {
    for (Player* rival : rivals()) (*rival)["towerChallengeLevel"] = std::min(floors, (rival->number("level") - 10) / 5);
}

ON_ACTION(TowerBattleAction, battleKeys, "isShow:bool towerFloor:int troopIndex:int") {
    const Number floor = call.number("towerFloor"), index = call.number("troopIndex");
    // Open are the beaten floors and the one above them, up to the player's own maximum.
    require(floor >= 1 && floor <= std::min(player.number("towerChallengeLevel") + 1, player.number("towerMaxLevel")),
            "这一层还未开启");
    require(index >= 0 && index < troopsPerFloor && call.text("targetPVEId") == troopId(floor, index), "没有这支守军");
    if (index == 0) {
        // Charged with the first troop alone, so a whole run uses the cool-down once. A new run
        // may begin at any time and clears the reports of the last.
        useCoolDown(player, CoolDown::Tower, definedNumber("battleDefinition.towerFloorTimes"),
                    definedNumber("battleDefinition.towerQueueMax"));
        for (const Record& report : player.items("PBattleTower")) player.removeItem(report);
    } else {
        // Troops cannot be skipped or fought twice in one run, as this id is set by the victory
        // before.
        require(player.hidden().text("nextTowerTroop") == troopId(floor, index), "请重新闯塔");
    }

    const Fight fight = attack(player, sideOfFloor(floor, index));
    player.addItem("PBattleTower", object({{"troopId", troopId(floor, index)},
                                           {"result", int(fight.result)},
                                           {"assess", fight.assess},
                                           {"fightProcessUid", keepFight(fight)}}));
    // After the warden this is the id of a sixth troop, which no valid index matches, so the floor
    // must be started again from its first troop.
    player.hidden()["nextTowerTroop"] = fight.isWon() ? troopId(floor, index + 1) : "";
    if (fight.isWon() && index == troopsPerFloor - 1) rewardFloor(call, player, floor);
}

}  // namespace practice
