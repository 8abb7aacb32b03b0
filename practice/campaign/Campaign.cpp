// One chain of troops runs through all instances; each that is beaten opens the next.
#include "practice/campaign/Spoils.h"
#include "practice/hero/Heroes.h"
#include "practice/rivals/Rivals.h"

namespace practice {
namespace {

constexpr unsigned mostPlayersAsRaiders = 3, mostRaiders = 6;

// From 1; 0 for what is no troop of the campaign.
Number placeOf(const std::string& troopId) {
    const std::vector<Data> troops = specsOfGroup("Troops");
    const auto found = std::ranges::find(troops, troopId, [](const Data& troop) { return troop.text("id"); });
    // The first troop gets 1, the second 2. A player whose "troopChallenge" names no troop has
    // place 0, and 0 + 1 opens just the first one.
    return found == troops.end() ? 0 : found - troops.begin() + 1;
}

bool hasBeaten(const Player& player, const Data& troop) {
    // "troopChallenge" holds the furthest troop he has beaten, so one comparison covers those
    // before it too.
    return placeOf(troop.text("id")) <= placeOf(player.text("troopChallenge"));
}

Data openTroop(const Call& call, const Player& player) {
    const Number place = placeOf(call.text("targetPVEId"));
    // This has to come first, as a place of 0 would pass the next check.
    require(place > 0, "没有这支部队");
    // With the fourth troop beaten, the fifth is open and the sixth refused; the first four can be
    // fought again.
    require(place <= placeOf(player.text("troopChallenge")) + 1, "请先击败前面的部队");
    return spec(call.text("targetPVEId"));
}

// Today's; negative without a limit.
Number attacksLeft(const Player& player, const Data& troop) {
    const Number limit = troop.number("attackTimes");
    // A limit of 5 and 2 wins leave 3. Only wins are counted, so a lost fight uses up nothing, and
    // a troop without an entry has 0.
    return limit < 0 ? limit : std::max<Number>(0, limit - player.hidden().json()["troopWins"][troop.text("id")].asInt64());
}

// ---------------------------------------------------------------- a fight and what follows from it

void advance(Player& player, const Data& troop) {
    // Called just for a troop not yet beaten, which openTroop lets through only if it is the next
    // one, so the place grows by one at a time.
    player["troopChallenge"] = troop.text("id");
    player["troopIndex"] = placeOf(troop.text("id"));
    // A troop closes its instance when the one after it belongs to another.
    if (findSpec(troop.text("nextTroop")).text("instance") != troop.text("instance"))
        player["instanceChallenge"] = troop.text("instance");
    if (troop.has("heroId") && !findHero(player, troop.text("heroId"))) giveHero(player, troop.text("heroId"), false);
}

// The fight stands beside the name, since keepFight would forget it one day.
void noteRaider(const Player& player, const Data& troop, const Fight& fight) {
    Json::Value& raiders = shared("raiders")[troop.text("id")];
    // The newest stands first, so that cutting the list at its end drops the oldest.
    raiders.insert(0, object({{"name", player.text("name")}, {"level", player.number("level")}, {"fight", fight.text()}}));
    if (raiders.size() > mostPlayersAsRaiders) raiders.resize(mostPlayersAsRaiders);
}

// He has one record for each troop, of his latest fight with it.
void noteResult(Player& player, const Data& troop, const Fight& fight) {
    Record battle = player.findItem("PBattlePVE", "troopId", troop.text("id"));
    if (!battle) battle = player.addItem("PBattlePVE", object({{"troopId", troop.text("id")}}));
    // A defeat overwrites an earlier victory here; what he has beaten is read from
    // "troopChallenge" instead.
    battle["result"] = int(fight.result);
    battle["assess"] = fight.assess;
    battle["lastAtkTime"] = now();
}

Fight fightTroop(Player& player, const Data& troop) {
    Fight fight = attack(player, sideOfTroop(troop));
    // Noted before the return below, so that defeats are recorded too.
    noteResult(player, troop, fight);
    if (!fight.isWon()) return fight;

    Json::Value& wins = player.hidden()["troopWins"][troop.text("id")];
    wins = wins.asInt64() + 1;
    // After advance the troop counts as beaten, so the entry among the raiders and the hero come
    // with the first victory alone. The spoils come with each.
    if (!hasBeaten(player, troop)) {
        noteRaider(player, troop, fight);  // without the spoils: who watches it gains nothing
        advance(player, troop);
    }
    takeSpoils(player, troop, fight);
    return fight;
}

// ---------------------------------------------------------------- raiders

struct Raider {
    std::string name;
    Number level;
    // A function, so that the text is fetched only for the fight that somebody watches.
    std::function<std::string()> fight;
};

// The players who have beaten it lately, then the weakest rivals who can.
std::vector<Raider> raidersOf(const Data& troop) {
    std::vector<Raider> raiders;
    const Record noted = shared("raiders");
    for (const Json::Value& each : noted.json()[troop.text("id")])
        raiders.push_back({each["name"].asString(), each["level"].asInt64(), [each] { return each["fight"].asString(); }});
    const Side defender = sideOfTroop(troop);
    for (const Player* rival : rivals()) {
        if (raiders.size() == mostRaiders) break;
        const Fight fight = computeFight(sideOf(*rival), defender, placeOf(troop.text("id")));
        if (fight.isWon()) raiders.push_back({rival->text("name"), rival->number("level"), [fight] { return fight.text(); }});
    }
    return raiders;
}

}  // namespace

ON_ACTION(InstanceBattleAction, battleKeys, "isShow:bool") {
    const Data troop = openTroop(call, player);
    // Compared with 0 exactly, since a negative number means no limit.
    if (attacksLeft(player, troop) == 0) {
        if (!call.flag("isPVEGold")) {
            call.answer["atkTimes"] = 0;
            return;
        }
        // The gold buys one fight: attacksLeft stays at 0 after a win, so the next one costs
        // again.
        player.pay("gold", definedNumber("battleDefinition.instancePayedGold"));
    }
    payForFight(player);
    const Fight fight = fightTroop(player, troop);
    if (call.flag("isShow")) answerFight(call, fight);
}

ON_ACTION(OneKeyBattlePVELogicBasicAction, battleKeys, "isShow:bool") {
    const Data troop = openTroop(call, player);
    // Since the troop has been beaten, fightTroop does not advance him within the series; it
    // counts the wins, on which the limit asked for before each fight rests.
    require(hasBeaten(player, troop), "请先击败这支部队");
    fightSeries(
        call, player, troop, definedNumber("battleDefinition.oneKeyGold"),
        [&] { return attacksLeft(player, troop) == 0 ? "该部队已无剩余攻打次数" : ""; },
        [&] { return fightTroop(player, troop); });
}

ON_ACTION(InstanceTimesAction, battleKeys) { call.answer["times"] = attacksLeft(player, openTroop(call, player)); }

ON_NEW_DAY { player.hidden()["troopWins"] = object(); }

ON_ACTION(InstanceRaidersAction, battleKeys, "isShowRaider:bool raiderIndex:int") {
    // Built anew for each request, so "raiderIndex" points into the list as it is now, not as it
    // was when the names were sent.
    const std::vector<Raider> raiders = raidersOf(openTroop(call, player));
    if (call.flag("isShowRaider")) {
        const Number index = call.number("raiderIndex");
        // An empty list refuses index 0 as well.
        require(index >= 0 && index < std::ssize(raiders), "暂时无人通关");
        call.answer["raider"] = raiders[index].fight();
        return;
    }
    // The same position in both lists is the "raiderIndex" to ask for. Without raiders both are
    // sent as empty lists.
    call.answer["names"] = call.answer["levels"] = list();
    for (const Raider& raider : raiders) {
        call.answer["names"].append(raider.name);
        call.answer["levels"].append(raider.level);
    }
}

}  // namespace practice
