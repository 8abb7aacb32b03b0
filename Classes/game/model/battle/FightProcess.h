// A fight as the server has fought it, for whoever replays it. What is missing in it reads as 0 or empty.
#pragma once

#include "service/object/XCAsObject.h"

#include <optional>

// From its Base64 text. Null unless that holds a JSON object with two "fightHeaders" and two sides of "fightHeros".
XCAsObject* readFightProcess(std::string_view text);

// A critical hit is sent as its loss plus this number.
int criticalThreshold();

// Where a troop stands, and how the commands name it: 1 to 9 on the left, 11 to 19 on the right.
struct Station {
    static constexpr Station of(int id) { return {id < 10, id < 10 ? id : id - 10}; }
    // Its place in a grid of three by three, row by row from the top and each row from the rear. 0 for a tag outside 1 to 9.
    static int gridIndex(int tag);

    bool left;
    int tag;  // 1 to 3 are the front rank, from the top
};

// One of the "fightHeros".
struct FightHero {
    explicit FightHero(const XCAsObject* hero);

    Station station;
    std::string armyId;
    std::optional<std::string> name;
    int soldiers = 0, soldiersMax, anger;
};

// One of the "fightCommands".
struct FightCommand {
    enum Kind : int { Skill, BuffOn, BuffDamage, Attack, CounterAttack, BuffOff, Anger = 8, Round };
    struct Target {
        int id;
        int value;  // soldiers lost, negative for a gain; or the new anger
        int hits;
        bool deadToOne;  // one soldier is left, whatever the loss
    };

    // What is no object is a command of no known kind.
    explicit FightCommand(const XCAsObject* command);

    int kind = -1;
    int attacker = 0, buff = 0, round = 0;
    std::vector<Target> targets;
    bool hasValues = false;
    std::optional<int> mostHits;  // only where the command counts them

    std::string skillId;
    bool isDisordered = false;  // the skill's effect goes towards the enemy
    // A talent's skill has no specification, and brings its effect along.
    bool isOfTalent = false;
    std::string talentEffect;
    int talentMoveType = 0;
};
