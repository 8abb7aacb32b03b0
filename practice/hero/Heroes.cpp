/*
 * Derives a hero's limits, attributes, combat values and soldiers from his stored fields, his
 * specification, what he wears and his talents. recomputeHero fills in missing fields first,
 * gathers the worn pieces and talents into one Outfit, and hands it on to attributes, combat
 * values and soldiers. Attributes must come before combat values, which read the totals just
 * written. Giving a hero or experience ends in the same recomputation, and it also runs over the
 * player's heroes at start.
 */
#include "practice/hero/Heroes.h"

#include "practice/gem/Gems.h"
#include "practice/hero/Armies.h"
#include "practice/talent/Holes.h"

#include <algorithm>

namespace practice {

static constexpr int equipmentParts = 7;

static Number experienceToLeave(Number level) { return 100 * level; }

// Gives -1 once the permitted advancements are used up, which HeroAdvancedAction takes as a
// refusal. Otherwise the level grows evenly: with a basis of 20 and a growth of 10, a hero
// advanced twice needs level 40.
static Number nextAdvancementLevel(Number advancements) {
    if (advancements >= definedNumber("heroDefinition.heroAdvancedMaxTimes")) return -1;
    return definedNumber("heroDefinition.heroAdvancedLevelBasis") +
           advancements * definedNumber("heroDefinition.heroAdvancedLevelGrow");
}

// Each transfer has opened one more tier of armies.
static Number nextTransferLevel(Number highestTier) {
    // Tier 1 reads the first entry, and a tier beyond the end of the list gives -1.
    const Json::Value levels = definition("heroDefinition.heroTransferLevels");
    return levels.get(static_cast<unsigned>(highestTier - 1), -1).asInt64();
}

// What he has not been given comes from his specification.
static void complete(const Record& hero) {
    const Data kind = specOf(hero);
    // Writes where the key is absent, so what was saved or passed to giveHero survives a later
    // call.
    const auto startWith = [&](const std::string& key, const Json::Value& value) {
        if (!hero.has(key)) hero[key] = value;
    };
    startWith("heroId", kind.text("id"));
    startWith("name", kind.text("cnname"));
    for (const char* key : {"icon", "skill"}) startWith(key, kind.text(key));
    for (const char* key : {"commandGrow", "forceGrow", "intelGrow"}) startWith(key, kind.real(key));
    for (const char* key : {"level", "armyTierMax"}) startWith(key, 1);
    for (const char* key : {"exp", "upgradeTimes", "status"}) startWith(key, 0);
    startWith("isEmploied", false);
    startWith("armyTempId", "");
    while (hero["pTalentIds"].size() < 11) hero["pTalentIds"].append("");
    // Needs "armyTierMax", which has been filled in above.
    if (!hero.has("armyId")) hero["armyId"] = plainArmy(kind, hero.number("armyTierMax")).text("id");
    // Starts at the present size, so the pieces already worn keep their slots.
    for (int part = static_cast<int>(hero["equips"].size()); part < equipmentParts; ++part) hero["equips"].append("");
}

namespace {
struct Outfit {
    std::vector<Record> pieces;
    Json::Value talents;
};
}  // namespace

// An empty uid is a free slot and is skipped. The pieces are looked up once here, since worn()
// goes through them for many keys.
static Outfit outfitOf(const Player& player, const Data& hero) {
    std::vector<Record> pieces;
    for (const Json::Value& uid : hero.json()["equips"]) {
        if (!uid.asString().empty()) pieces.push_back(player.findItem("PEquip", "uid", uid));
    }
    return {pieces, talentFigures(player, hero)};
}

// The sum of one value over all that he wears, the gems in it and his talents.
static Number worn(const Outfit& outfit, const std::string& key) {
    // A key that the talents lack counts as 0.
    Number sum = outfit.talents[key].asInt64();
    for (const Record& piece : outfit.pieces) sum += piece.number(key) + gemFigures(piece)[key];
    return sum;
}

// What he wears goes into the base and is not multiplied by the advancements. A base of 80 with a
// growth of 1.5 and three advancements gives a total of 84.5.
static void computeAttributes(const Outfit& outfit, const Record& hero) {
    static constexpr std::pair<const char*, const char*> attributes[] = {
        {"command", "baseCommand"}, {"force", "baseForce"}, {"intel", "baseIntel"}};
    for (const auto& [total, base] : attributes) {
        hero[base] = specOf(hero).real(total) + worn(outfit, total);
        hero[total] = hero.real(base) + hero.real(std::string(total) + "Grow") * hero.number("upgradeTimes");
    }
}

static void computeCombatValues(const Outfit& outfit, const Record& hero) {
    struct Value {
        const char *key, *attribute;
        double share;
    };
    static constexpr Value values[] = {{"normalatk", "force", 1},  {"normaldef", "force", 0.5}, {"tacatk", "command", 1},
                                       {"tacdef", "command", 0.5}, {"magicatk", "intel", 1},    {"magicdef", "intel", 0.5}};
    const Data army = findSpec(hero.text("armyId"));
    // Each level beyond the first adds a tenth: 1 at level 1, 2 at level 11.
    const double seasoning = 1 + 0.1 * (hero.number("level") - 1);
    // The product is cut to a whole number before the worn values are added. Force 80, share 0.5,
    // seasoning 2 and an army value of 1.5 give 120.
    for (const auto& [key, attribute, share] : values)
        hero[key] = static_cast<Number>(hero.real(attribute) * share * seasoning * army.real(key)) + worn(outfit, key);
    // These three come from the army and the outfit alone; level and attributes have no part in
    // them.
    for (const char* key : {"crit", "beatback", "decrease"}) hero[key] = army.number(key) + worn(outfit, key);
}

static void computeSoldiers(const Outfit& outfit, const Record& hero) {
    // Must be read before "soldierMax" is overwritten. A new hero has 0 of 0, counts as full and
    // so begins with all his soldiers.
    const bool wasFull = hero.number("soldier") >= hero.number("soldierMax");
    const Number most = 200 + specOf(hero).number("sgrow") * hero.number("level") + 100 * hero.number("upgradeTimes") +
                        hero.number("teachSoldierMaxAdd") + worn(outfit, "soldierMax");
    hero["soldierMax"] = most;
    // A troop that was not full gains nothing from a higher limit, but is cut down to a lower one.
    hero["soldier"] = wasFull ? most : std::min(hero.number("soldier"), most);
}

// The figures are built anew from the stored fields and not added to their former values, so
// calling this twice does no more than calling it once.
void recomputeHero(Player& player, const Record& hero) {
    complete(hero);
    hero["expMax"] = experienceToLeave(hero.number("level"));
    hero["nextUpgradeLevel"] = nextAdvancementLevel(hero.number("upgradeTimes"));
    hero["nextTransferLevel"] = nextTransferLevel(hero.number("armyTierMax"));
    const Outfit outfit = outfitOf(player, hero);
    computeAttributes(outfit, hero);
    computeCombatValues(outfit, hero);
    computeSoldiers(outfit, hero);
}

// "itemId" and "isEmploied" are written over whatever `fields` holds for them, and an unknown
// specification is refused before the player gets anything.
Record giveHero(Player& player, const std::string& specId, bool hired, Json::Value fields) {
    require(spec(specId).text("class") == "IHero", "没有这个武将");
    fields["itemId"] = specId;
    fields["isEmploied"] = hired;
    const Record hero = player.addItem("PHero", fields);
    recomputeHero(player, hero);
    return hero;
}

Record findHero(const Player& player, const std::string& specId) {
    Record found;
    for (const Record& hero : player.items("PHero")) {
        // The first match stands until a hired one replaces it. That there is at most one hired
        // hero of a kind is kept by hire().
        if (hero.text("itemId") == specId && (!found || hero.flag("isEmploied"))) found = hero;
    }
    return found;
}

Record hiredHero(const Player& player, const std::string& uid) {
    const Record hero = player.item("PHero", uid);
    require(hero.flag("isEmploied"), "武将还没有招募");
    return hero;
}

// A deployed hero is not away: he can still be trained or dismissed.
bool isAway(const Data& hero) {
    return hero.number("status") != HeroStatus::idle && hero.number("status") != HeroStatus::deployed;
}

// Pays for level after level out of the sum. Level 1 with 50, given 300, has 350: 100 and 200 are
// spent, which leaves level 3 with 50.
void giveExperience(Player& player, const Record& hero, Number experience) {
    Number level = hero.number("level"), rest = hero.number("exp") + experience;
    for (; level < highestHeroLevel && rest >= experienceToLeave(level); ++level) rest -= experienceToLeave(level);
    hero["level"] = level;
    // Matters at the highest level alone, where the loop stops with any amount left; what exceeds
    // one level's worth is dropped.
    hero["exp"] = std::min(rest, experienceToLeave(level));
    recomputeHero(player, hero);
}

// The reverse of giveExperience: level 3 with 50 is worth 50 + 100 + 200 = 350.
Number totalExperience(const Data& hero) {
    Number total = hero.number("exp");
    for (Number level = 1; level < hero.number("level"); ++level) total += experienceToLeave(level);
    return total;
}

// The data files only say what sets a hero apart.
ON_START {
    for (const Record& hero : player.items("PHero")) recomputeHero(player, hero);
}

}  // namespace practice
