/*
 * Raises heroes in two ways: training turns exploits into experience, and advancement adds a step
 * once the level suffices. Both end in recomputeHero, training by way of giveExperience, so the
 * next round or request sees fresh limits.
 */
#include "practice/hero/Heroes.h"

namespace practice {

static void train(Player& player, const Record& hero) {
    require(hero.number("level") < highestHeroLevel, "武将已达到最高等级");
    useCoolDown(player, CoolDown::FastTraining, definedNumber("heroDefinition.heroFastTrainProTime"),
                definedNumber("heroDefinition.heroFastTrainQueueMax"));
    player.pay("exploits", player.number("heroFastTrainExploitsExpend"));
    giveExperience(player, hero, player.number("heroFastTrainExp"));
}

// Mirrors the conditions of train(), so that a one-key run ends quietly where another round would
// be refused.
static bool canTrainOn(Player& player, const Record& hero) {
    return hero.number("level") < highestHeroLevel && !isLocked(player, CoolDown::FastTraining) &&
           player.number("exploits") >= player.number("heroFastTrainExploitsExpend");
}

// One key trains for as long as he can.
ON_ACTION(HeroFastTrainAction, "heroUid:text isOneKey:bool") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    require(!isAway(hero), "武将正忙，无法训练");
    // The first round is not tested beforehand, so the player learns why he cannot train at all.
    do train(player, hero);
    while (call.flag("isOneKey") && canTrainOn(player, hero));
}

ON_ACTION(HeroAdvancedAction, "heroUid:text") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    // Negative once nextAdvancementLevel finds no further step.
    require(hero.number("nextUpgradeLevel") >= 0, "已达到最高阶数");
    require(hero.number("level") >= hero.number("nextUpgradeLevel"), "武将等级不足");
    hero.add("upgradeTimes", 1);
    recomputeHero(player, hero);
}

}  // namespace practice
