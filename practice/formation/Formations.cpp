/*
 * Keeps the formations of a player: who stands where, which one is enabled, what each level gives,
 * and what this adds to a hero in a fight. The posts are the source of truth, and the heroes'
 * statuses are derived from them by callTheRoll, so code that changes a post or a hero's
 * employment has to run it afterwards. Likewise recompute derives the figures of a formation and
 * must follow a change of its level. The enabled formation is the one that lineupOf takes into a
 * fight.
 */
#include "practice/formation/Formations.h"

#include "practice/hero/Heroes.h"

#include <algorithm>

namespace practice {

// ---------------------------------------------------------------- one formation

static Json::Value& postOf(const Record& formation, Number position) {
    // Positions count from 1, the list from 0. This gives the stored place itself, for writing;
    // heroAt reads it.
    return formation["heros"][static_cast<int>(position) - 1];
}

static std::string heroAt(const Data& formation, Number position) {
    return formation.json()["heros"][static_cast<int>(position) - 1].asString();
}

// 0 when he does not stand in it.
static int positionOf(const Data& formation, const std::string& heroUid) {
    for (int position = 1; position <= formationPositions; ++position) {
        if (heroAt(formation, position) == heroUid) return position;
    }
    return 0;
}

// Clears one place, which is enough as long as a hero stands at most once in a formation. The code
// that posts a hero therefore takes him off first. For one who is not there it does nothing.
static void takeOff(const Record& formation, const std::string& heroUid) {
    if (const int position = positionOf(formation, heroUid)) postOf(formation, position) = "";
}

// In the order in which they have opened.
static std::vector<Number> openPositions(const Data& formation) {
    // Each entry of the list is the level at which one more position opens. With levels 1, 5 and
    // 10, a formation of level 7 has the first two of its "stations".
    unsigned count = 0;
    for (const Json::Value& level : definition("heroDefinition.formationAddPositionLevels")) {
        if (level.asInt64() <= formation.number("level")) ++count;
    }
    std::vector<Number> open;
    for (const Json::Value& position : fromJsonText(specOf(formation).text("stations"))) {
        // At least one position is open, even when no entry has been reached.
        if (open.size() < std::max(count, 1u)) open.push_back(position.asInt64());
    }
    return open;
}

// All that follows from its kind and its level.
static void recompute(const Record& formation) {
    const Data kind = specOf(formation);
    // Level 1 has the plain values and each further level adds a step: 10 with a step of 2 gives
    // 16 at level 4. At the top level the price of the next one is 0. The list of heroes is filled
    // up to nine places, so that every position can be written.
    const Number level = std::max<Number>(formation.number("level"), 1);
    formation["level"] = level;
    formation["isEnable"] = formation.flag("isEnable");
    formation["relatedAttr"] = kind.number("relatedAttr");
    formation["attrValue"] = kind.real("attrValue") + kind.real("attrValueStep") * (level - 1);
    const bool canRise = level < definedNumber("formationDefinition.levelMax");
    formation["nextLevelExecute"] = canRise ? kind.number("exploitBase") + kind.number("exploitStep") * (level - 1) : 0;
    while (formation["heros"].size() < formationPositions) formation["heros"].append("");
}

// ---------------------------------------------------------------- all of a player's

static Record enabledFormation(const Player& player) { return player.findItem("PFormation", "isEnable", true); }

// The former is switched off before the chosen one is switched on. When both are the same, it thus
// ends enabled.
static void enable(Player& player, const Record& chosen) {
    if (const Record former = enabledFormation(player)) former["isEnable"] = false;
    chosen["isEnable"] = true;
}

// Only hired heroes stand in formations, and they are deployed for as long as they stand in any.
static void callTheRoll(Player& player) {
    // The posts are cleaned first, because the statuses in the second loop are read from them.
    const std::vector<Record> formations = player.items("PFormation");
    for (const Record& formation : formations) {
        for (int position = 1; position <= formationPositions; ++position) {
            const std::string uid = heroAt(formation, position);
            if (!uid.empty() && !player.findItem("PHero", "uid", uid).flag("isEmploied")) postOf(formation, position) = "";
        }
    }
    for (const Record& hero : player.items("PHero")) {
        const bool stands = std::ranges::any_of(formations, [&](const Data& each) { return positionOf(each, hero.uid()) != 0; });
        const Number status = stands ? HeroStatus::deployed : HeroStatus::idle;
        // A hero who is away keeps his status, which says where he is.
        if (!isAway(hero) && hero.number("status") != status) hero["status"] = status;
    }
}

// Puts the hired heroes on its open positions.
static void man(Player& player, const Record& formation) {
    // Heroes and positions are taken in order: with positions 5 and 2 open, the first goes to 5,
    // the second to 2, and a third finds no room. Whoever stood there before is replaced.
    const std::vector<Number> open = openPositions(formation);
    auto position = open.begin();
    for (const Record& hero : player.items("PHero")) {
        if (position == open.end() || !hero.flag("isEmploied") || isAway(hero)) continue;
        // He may already stand elsewhere in this formation, and would otherwise hold two places.
        takeOff(formation, hero.uid());
        postOf(formation, *position++) = hero.uid();
    }
    callTheRoll(player);
}

Record giveMannedFormation(Player& player, const std::string& specId, Number level) {
    const Record formation = player.addItem("PFormation", object({{"itemId", specId}, {"level", level}}));
    // Before the manning, which needs the nine places and the level to be in order.
    recompute(formation);
    enable(player, formation);
    man(player, formation);
    return formation;
}

// The roll afterwards turns him idle, unless he is away.
void withdrawHero(Player& player, const std::string& heroUid) {
    for (const Record& formation : player.items("PFormation")) takeOff(formation, heroUid);
    callTheRoll(player);
}

// ---------------------------------------------------------------- in a fight

Lineup lineupOf(const Player& player) {
    Lineup lineup{enabledFormation(player), {}};
    // Going up through the positions puts the posts in order; places without a hero give none.
    for (int position = 1; position <= formationPositions; ++position) {
        const Record hero = player.findItem("PHero", "uid", heroAt(lineup.formation, position));
        if (hero) lineup.posts.push_back({position, hero});
    }
    return lineup;
}

double Lineup::valueOf(const Data& hero, const std::string& key) const {
    // A rate gains the formation's points, any other value that many percent.
    static constexpr struct Bonus {
        const char *key, *code;
        bool isRate = false;
    } bonuses[] = {{"normalatk", "typeNormalAtk"}, {"normaldef", "typeNormalDef"},     {"tacatk", "typeTacAtk"},
                   {"tacdef", "typeTacDef"},       {"magicatk", "typeMagicAtk"},       {"magicdef", "typeMagicDef"},
                   {"crit", "typeCrit", true},     {"beatback", "typeBeatback", true}, {"decrease", "typeDecrease", true}};

    // With 10 from the formation, an attack of 200 becomes 220, while a crit of 15 becomes 25.
    const double own = hero.real(key), added = formation.real("attrValue");
    for (const Bonus& bonus : bonuses) {
        // A formation helps only the one figure its "relatedAttr" names; for the others the hero's
        // own value comes back.
        if (key == bonus.key &&
            formation.number("relatedAttr") == definedNumber(std::string("formationDefinition.") + bonus.code))
            return bonus.isRate ? own + added : own * (1 + added / 100);
    }
    return own;
}

// ---------------------------------------------------------------- actions

ON_ACTION(HeroDeployFormationAction, "heroUid:text formationUid:text isOn:bool deployIndex:int") {
    const Record hero = hiredHero(player, call.text("heroUid")), formation = player.item("PFormation", call.text("formationUid"));
    if (call.flag("isOn")) {
        require(!isAway(hero), "武将正在别处忙碌，请先召回");
        require(std::ranges::count(openPositions(formation), call.number("deployIndex")) > 0, "这个位置还没有开放");
        // So that he moves instead of standing twice. Whoever held the new place is overwritten,
        // and the roll below frees him if he stands nowhere else.
        takeOff(formation, hero.uid());
        postOf(formation, call.number("deployIndex")) = hero.uid();
    } else {
        require(positionOf(formation, hero.uid()) != 0, "武将不在这个阵法中");
        takeOff(formation, hero.uid());
    }
    callTheRoll(player);
}

ON_ACTION(HeroDeployAllAction, "heroUid:text status:int") { withdrawHero(player, hiredHero(player, call.text("heroUid")).uid()); }

ON_ACTION(FormationLevelUpAction, "formationUid:text") {
    const Record formation = player.item("PFormation", call.text("formationUid"));
    // Checked before paying, since at the top level the stored price is 0.
    require(formation.number("level") < definedNumber("formationDefinition.levelMax"), "阵法已达到最高等级");
    player.pay("exploits", formation.number("nextLevelExecute"));
    formation.add("level", 1);
    // Renews the value and the price for the next level, which still belong to the level before.
    recompute(formation);
}

ON_ACTION(FormationEnableAction, "formationUid:text") { enable(player, player.item("PFormation", call.text("formationUid"))); }

// ---------------------------------------------------------------- what other features do to the heroes

ON_START {
    for (const Record& formation : player.items("PFormation")) recompute(formation);
    callTheRoll(player);
}

AFTER_ACTION(RegisterAddHeroAction) {
    // This deals out the open positions anew among the hired heroes, and does not just fill the
    // gaps.
    if (const Record formation = enabledFormation(player)) man(player, formation);
}

// Whoever is dismissed leaves his positions. So a teacher, who must be free, has none.
AFTER_ACTION(HeroEmployOrFiredAction) { callTheRoll(player); }

}  // namespace practice
