/*
 * Decides which army a hero leads. A transfer raises his highest tier and gives him the plain army
 * of it; a rebuild puts another army of that tier on offer in "armyTempId", and the update accepts
 * it. Both ways end in lead(), which writes the army and recomputes the hero.
 */
#include "practice/hero/Armies.h"

#include "practice/hero/Heroes.h"

namespace practice {

// An army fits by vocation and exact tier, not by lower ones. One with "exclusive" set is open to
// that hero alone.
static std::vector<Data> armiesOpenTo(const Data& heroSpec, Number tier) {
    std::vector<Data> open;
    for (const Data& army : specsOfGroup("IArmy")) {
        const bool isForHim = army.text("exclusive").empty() || army.text("exclusive") == heroSpec.text("id");
        if (isForHim && army.text("type") == heroSpec.text("vocation") && army.number("tier") == tier) open.push_back(army);
    }
    return open;
}

// The first match in the order of the specifications.
Data plainArmy(const Data& heroSpec, Number tier) {
    const std::vector<Data> open = armiesOpenTo(heroSpec, tier);
    require(!open.empty(), "没有可用的兵种");
    return open.front();
}

// Drops the offer too, so one made before a transfer cannot be accepted after it.
static void lead(Player& player, const Record& hero, const std::string& armyId) {
    hero["armyId"] = armyId;
    hero["armyTempId"] = "";
    recomputeHero(player, hero);
}

ON_ACTION(HeroTransferAction, "heroUid:text") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    // A negative level means that no transfer is left.
    require(hero.number("nextTransferLevel") >= 0, "已完成全部转职");
    require(hero.number("level") >= hero.number("nextTransferLevel"), "武将等级不足");
    // The tier is raised first, and the new value picks the army: from 1 he gets one of tier 2.
    lead(player, hero, plainArmy(specOf(hero), hero.add("armyTierMax", 1)).text("id"));
}

// Free rebuilds go first; after them the definition chooses tokens or gold.
static void payForRebuilding(Player& player) {
    if (player.number("rebuiltFreeTimes") > 0) player.add("rebuiltFreeTimes", -1);
    else if (definition("heroDefinition.heroRebuiltHuoBi").asBool())
        player.pay("token", definedNumber("heroDefinition.heroRebuiltNeedToken"));
    else player.pay("gold", definedNumber("heroDefinition.heroRebuiltNeedGold"));
}

// Offers another army of his highest tier than the one that he leads and the one on offer.
ON_ACTION(HeroRebuiltAction, "heroUid:text") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    payForRebuilding(player);
    std::vector<Data> others = armiesOpenTo(specOf(hero), hero.number("armyTierMax"));
    std::erase_if(others, [&](const Data& army) {
        return army.text("id") == hero.text("armyId") || army.text("id") == hero.text("armyTempId");
    });
    hero["armyTempId"] = pick(others).text("id");
}

ON_ACTION(HeroRebuiltUpdateAction, "heroUid:text") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    require(!hero.text("armyTempId").empty(), "请先重修兵种");
    lead(player, hero, hero.text("armyTempId"));
}

// Sets the number rather than adding to it, so unused rebuilds do not pile up.
static void renewFreeRebuilds(Player& player) {
    player["rebuiltFreeTimes"] = definedNumber("heroDefinition.heroRebuiltFreeTime");
}

ON_START { renewFreeRebuilds(player); }
ON_NEW_DAY { renewFreeRebuilds(player); }

}  // namespace practice
