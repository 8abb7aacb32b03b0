// What a fight costs and leaves behind.
#include "practice/battle/Fight.h"
#include "practice/formation/Formations.h"

#include <algorithm>

namespace practice {

static constexpr unsigned mostKeptFights = 200;

void Fight::reward(Player& player, const std::string& what, Number amount) {
    // Without this, a reward of nothing would still be named on the panel.
    if (amount <= 0) return;
    player.give(what, amount);
    nameReward((what == "exploits" ? "expolits" : what) + "_" + std::to_string(amount));  // as the client spells it
}

void Fight::nameReward(const std::string& entry) {
    // Entries are joined by "@", as in "coin_500@prestige_20".
    const std::string before = process["reward"].asString();
    process["reward"] = before.empty() ? entry : before + "@" + entry;
}

void payForFight(Player& player) {
    useCoolDown(player, CoolDown::Battle, definedNumber("battleDefinition.battleTimeStage"),
                definedNumber("battleDefinition.battleTimeCDMax"));
    player.pay("token", 1);
}

// Serves the heroes in turn until the barracks are empty. If two miss 300 and 200 and there are
// 400 soldiers, the first gets 300 and the second 100, and the flag stays set for another try
// after the next action.
static void refillHeroes(Player& player) {
    bool areFull = true;
    for (const Record& hero : player.items("PHero")) {
        const Number missing = hero.number("soldierMax") - hero.number("soldier");
        if (!hero.flag("isEmploied") || missing <= 0) continue;
        const Number sent = std::min(missing, player.number("soldier"));
        player.pay("soldier", sent);
        hero.add("soldier", sent);
        areFull &= sent == missing;
    }
    player.hidden()["awaitsSoldiers"] = !areFull;
}

// Those whom the barracks could not send follow as soon as there are any.
AFTER_EVERY_ACTION {
    if (player.hidden().flag("awaitsSoldiers")) refillHeroes(player);
}

void requireArmy(const Player& player) {
    require(!lineupOf(player).posts.empty(), "阵法中还没有武将，请先布阵");
    // A side is made up only of heroes who have soldiers, so a formation whose heroes are all
    // spent comes out empty here.
    require(!sideOf(player).troops.empty(), "武将没有兵力了，请到兵营征兵");
}

Fight attack(Player& player, const Side& defender) {
    requireArmy(player);
    const Side own = sideOf(player);
    const Record battle = shared("battle");
    const Fight fight = computeFight(own, defender, battle.has("seed") ? battle.number("seed") : roll(0, 1 << 30));
    // The survivors are written back before the refill, which works from what each hero is
    // missing. The fight that is returned still shows the numbers from before the refill.
    for (const Troop& troop : fight.after[Fight::Attacker].troops)
        player.item("PHero", troop.heroUid)["soldier"] = troop.soldiers;
    refillHeroes(player);
    return fight;
}

static void answerText(Call& call, const std::string& text) {
    call.answer[definition("battleDefinition.key_FightProcess").asString()] = text;
}

void answerFight(Call& call, const Fight& fight) { answerText(call, fight.text()); }

// ---------------------------------------------------------------- fights of the past

std::string keepFight(const Fight& fight) {
    const std::string uid = newUid("fight");
    Json::Value& kept = shared("battle")["kept"];
    // The text is fixed at this moment. A reward or message added to the fight later is missing
    // from the replay, so add them first.
    kept.append(object({{"uid", uid}, {"text", fight.text()}}));
    // One goes for each that comes once the limit is reached, so the list stays at 200.
    if (Json::Value oldest; kept.size() > mostKeptFights) kept.removeIndex(0, &oldest);
    return uid;
}

std::string keptFight(const std::string& uid) {
    const Record battle = shared("battle");
    for (const Json::Value& kept : battle.json()["kept"])
        if (kept["uid"] == uid) return kept["text"].asString();
    refuse("战报已过期");
}

ON_ACTION(ReplayFightingProcessAction, "fightProcessUid:text") { answerText(call, keptFight(call.text("fightProcessUid"))); }

}  // namespace practice
