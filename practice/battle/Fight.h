// Every fight of the game is computed here. An action that fights reads like this:
//
//     ON_ACTION(InstanceBattleAction, battleKeys, "isShow:bool") {
//         const Data troop = spec(call.text("targetPVEId"));
//         payForFight(player);
//         Fight fight = attack(player, sideOfTroop(troop));
//         if (fight.isWon()) fight.reward(player, "coin", troop.number("coin"));
//         answerFight(call, fight);
//     }
#pragma once
#include "practice/kit/Kit.h"

#include <array>
#include <map>
#include <optional>

namespace practice {

// ---------------------------------------------------------------- who fights

struct Troop {
    struct Values {
        double attack = 0, defence = 0;
    };
    // Once in a fight it leaves him one soldier of a troop that would fall.
    struct Talent {
        Number picture = 0, grade = 1;
    };

    int position = 0;  // 1 to 3 are the front rank, from the top; 7 to 9 the rear
    std::string name, armyId, skillId;
    Number soldiers = 0, soldiersMax = 0;
    Values plain, tactic, stratagem;
    double critical = 0, counter = 0, decrease = 0;  // per cent
    std::optional<Talent> talent;
    std::map<std::string, Number> gems;  // the sums of their figures, such as "dizzi"
    std::string heroUid;                 // of a player's hero
};

struct Side {
    std::string name;
    std::string icon;  // the number of a lord's head, or a picture
    Number level = 1, vipType = -1;
    double firstStrike = 0;
    Number background = 2;  // where he is attacked
    std::vector<Troop> troops;
};

// The heroes of his enabled formation who have soldiers, with all that equipment, formation and title add.
Side sideOf(const Player& player);
// As strong as a common hero of that level without equipment, times `strength`. The skill may be empty.
Troop plainTroop(int position, const std::string& name, const std::string& armyId, const std::string& skillId, Number level,
                 double strength = 1);
// An ITroop with its "name", "head", "level" and "battleBg". Its "enemy1" … "enemy5" stand on the stations of its "formation",
// or on 2, 5, 1, 3 and 8. Each is an IEnemy with "enemyName", "armyId" and perhaps "skill", made a plainTroop of the troop's
// level; its own "level", "soldierMax", "normalatk" … "magicdef", "crit", "beatback" and "decrease" hold where it has them.
Side sideOfTroop(const Data& troopSpec);

// ---------------------------------------------------------------- the fight

struct Fight {
    enum Result : int { Lost, Won, Drawn };  // the attacker's; also the codes of the battle definition
    enum Party : size_t { Attacker, Defender };

    bool isWon() const { return result == Won; }
    // Gives "gold", "coin", "crop", "prestige", "exploits" or "pearl", and names it on the result panel.
    void reward(Player& player, const std::string& what, Number amount);
    // Only names it: "Equip-3_1".
    void nameReward(const std::string& entry);
    // What the client plays.
    std::string text() const { return toBase64(toJsonText(process)); }

    Result result = Drawn;
    Number assess = 0;  // the grade: 1 to 5 for a win, by the soldiers that are left; otherwise 0
    std::array<Number, 2> losses{};
    std::array<Side, 2> after;  // with the soldiers that are left
    Json::Value process;        // open for more: process["message"] = "…"
};

// The rules alone: it changes nothing, and the same seed gives the same fight.
Fight computeFight(const Side& attacker, const Side& defender, Number seed);

// ---------------------------------------------------------------- for actions

// What every request for a fight sends.
inline constexpr const char* battleKeys =
    "targetPVEId:text targetPVPUid:text isPVEGold:bool mailUid:text isTest:bool luoYangTopIndex:int refreshTroop:int";

// One token, and time on the battle's cool-down. Refuses without a token and while that is locked.
void payForFight(Player& player);
// Refuses when he has no soldiers in his formation. What he loses is refilled from his barracks while they have any; the
// defender loses nothing. A test fixes the seed with "shared.battle.seed".
Fight attack(Player& player, const Side& defender);
// Refuses one who has no hero in his formation, or no soldier.
void requireArmy(const Player& player);
// Puts it where the battle scene looks for it.
void answerFight(Call& call, const Fight& fight);

// Gives the uid by which a report replays it. The oldest of many are forgotten.
std::string keepFight(const Fight& fight);
// Its text. Refuses when it is not kept.
std::string keptFight(const std::string& uid);

}  // namespace practice
