// The heroes that players own, "PHero", for every feature that gives, changes or employs them.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// A hero's "status".
namespace HeroStatus {
inline constexpr Number idle = 0, mining = 1, farming = 2, hunting = 3, deployed = 4;
}
inline constexpr Number highestHeroLevel = 100;

// A complete hero with all his soldiers. `fields` hold over what he would begin with: object({{"uid", "x"}, {"level", 20}}).
// One who is not hired joins the free heroes. Refuses when there is no such specification.
Record giveHero(Player& player, const std::string& specId, bool hired, Json::Value fields = object());

// The hired one before his free doubles; none when the player has not met him.
Record findHero(const Player& player, const std::string& specId);
// Refuses when the player has no such hero in his service.
Record hiredHero(const Player& player, const std::string& uid);
// Whether he works in a mine, on the farm or in the hunt.
bool isAway(const Data& hero);

// With the levels that it is worth.
void giveExperience(Player& player, const Record& hero, Number experience);
// All that has brought him to where he is.
Number totalExperience(const Data& hero);

// To be called when his "level", "upgradeTimes", "armyId", growths ("commandGrow" …), "teachSoldierMaxAdd" or "equips" have
// changed, or a piece that he wears. Each piece adds its own "command", "force", "intel", "soldierMax", "normalatk" … "magicdef",
// "crit", "beatback" and "decrease", and his talents add theirs. A full troop stays full.
void recomputeHero(Player& player, const Record& hero);

}  // namespace practice
