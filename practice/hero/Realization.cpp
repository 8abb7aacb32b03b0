// A hero who has been advanced tries to raise the growth of one of his attributes.
#include "practice/hero/Heroes.h"
#include "practice/kit/Pieces.h"
#include "practice/shop/HotSpring.h"

namespace practice {

// In percent, for each attempt.
static constexpr Number successChance = 60;

// The codes are read from the definition, not fixed here. A type that matches none is refused, so
// the caller has a valid field name before anything is paid.
static std::string growthOfType(Number type) {
    static constexpr std::pair<const char*, const char*> growths[] = {
        {"realizationTypeCommand", "commandGrow"}, {"realizationTypeForce", "forceGrow"}, {"realizationTypeIntel", "intelGrow"}};
    for (const auto& [code, growth] : growths) {
        if (definedNumber(std::string("heroDefinition.") + code) == type) return growth;
    }
    refuse("没有这种领悟");
}

// The definition describes the card for a month, and then that for a week.
static Number attemptsOfVipCard(Number days) {
    // Exactly 7 days means the card for a week and 30 or more that for a month; any other number
    // brings no attempts.
    if (days != 7 && days < 30) return 0;
    const std::string card = pieceAt(Data(definition("shortVipDefinition")).text("vipData"), '@', days == 7 ? 1 : 0);
    return numberAt(card, '&', 8);
}

static Number freeAttempts(const Player& player) {
    return definedNumber("heroDefinition.heroRealizationFreeTimes") + player.number("vipLevel") +
           attemptsOfVipCard(player.number("shortVipType"));
}

ON_ACTION(HeroRealizationAction, "heroUid:text ealizationType:int isTenRealization:bool") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    require(hero.number("upgradeTimes") > 0, "武将进阶后才能领悟");
    const std::string growth = growthOfType(call.number("ealizationType"));

    const bool tenfold = call.flag("isTenRealization");
    // Ten at once are paid for in gold even when free attempts are left, and do not use those up.
    if (tenfold) player.pay("gold", player.number("heroRealizationTenGold"));
    else if (player.number("heroRealizationTimes") < freeAttempts(player)) player.add("heroRealizationTimes", 1);
    else player.pay("gold", player.number("heroRealizationGold"));

    Number tenths = 0;
    for (int attempt = 0; attempt < (tenfold ? 10 : 1); ++attempt) tenths += chance(successChance) ? 1 : 0;
    // The price stays spent when no attempt succeeds.
    if (tenths == 0) return;
    if (isBathing(player)) tenths *= 2;
    // Growths are kept in tenths. Rounding to whole tenths first keeps floating-point errors from
    // piling up: 1.3 with 4 successes is (13 + 4) / 10 = 1.7, or 2.1 when bathing doubles them.
    hero[growth] = (std::round(hero.real(growth) * 10) + tenths) / 10;
    // The growth feeds the total attributes, and through them the combat values.
    recomputeHero(player, hero);
}

ON_NEW_DAY { player["heroRealizationTimes"] = 0; }

}  // namespace practice
