/*
 * Carries a war from the match to the payout, all in one shared JSON record. declare() picks the
 * opponent, fixes both camps and the hours, and marks the legion that asked. advance() is then
 * called again and again; it plays the turns that have come due, and fight() appends each result
 * to "attacks". Scores are derived from that list and not stored beside it. Once the end has
 * passed, finish() releases the legion and stores the prizes.
 */
#include "practice/legionwar/War.h"

#include "practice/legionwar/Prizes.h"
#include "practice/mail/Mail.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>

namespace practice {
namespace {

constexpr int liveReport = 201, finalReport = 202;  // what a mail has in place of a country

// The level is frozen here, while the army is fetched from the lord at each fight. For a member
// uid and lord are the same, for a volunteer they differ; name() and finish() tell the two apart
// by this.
Json::Value entryOf(const std::string& uid, const std::string& name, const Player& lord) {
    return object({{"uid", uid}, {"name", name}, {"lord", lord.uid()}, {"level", lord.number("level")}, {"soldiers", 0}});
}

// However many are needed, they range from the weakest rival to one of middling strength.
Json::Value volunteer(Fighter::Camp camp, size_t index, size_t count) {
    static constexpr const char* homes[2][4] = {{"幽州", "荆州", "益州", "徐州"}, {"冀州", "并州", "凉州", "扬州"}};
    static constexpr const char* kinds[] = {"乡勇", "义士", "游侠", "猛士", "豪杰", "宿将"};
    static constexpr size_t lendingRivals = 20;
    // Index 5 of the own camp is called 荆州义士, from home 5 % 4 = 1 and kind 5 / 4 = 1. With 10
    // volunteers, index 5 borrows rival 5 * 20 / 10 = 10, and the last one rival 18.
    return entryOf("volunteer-" + std::to_string(camp) + "-" + std::to_string(index),
                   std::string(homes[camp][index % 4]) + kinds[index / 4 % 6], *rivals()[index * lendingRivals / count]);
}

// Those who only live in the server are always willing.
Json::Value muster(const Legion& legion, Fighter::Camp camp) {
    const auto size = static_cast<size_t>(definedNumber("allianceDefinition.allianceWarPlayerNum"));
    std::vector<Json::Value> entries;
    for (const Player* member : legion.members()) {
        // Real players of the opposing legion are left out even if they have petitioned, because
        // their flag is meant for a war of their own legion.
        if (!member->isPlayable() || (camp == Fighter::Own && member->flag("requestAllianceWar")))
            entries.push_back(entryOf(member->uid(), member->text("name"), *member));
    }
    // Cut before the sort, so the order of members() decides who gets a place, not his strength.
    if (entries.size() > size) entries.resize(size);
    // Volunteers bring the camp to exactly this size. War::size() measures the first camp and is
    // used as the bound for both.
    const size_t missing = size - entries.size();
    for (size_t index = 0; index < missing; ++index) entries.push_back(volunteer(camp, index, missing));
    // Strongest first; equals keep their order, so a member stands before a volunteer of his
    // level. The index after this sort is the fighter's place for the whole war, and addSoldiers()
    // writes by it.
    std::ranges::stable_sort(entries, std::greater(), [](const Json::Value& entry) { return entry["level"].asInt64(); });
    Json::Value fighters = list();
    for (const Json::Value& entry : entries) fighters.append(entry);
    return fighters;
}

Legion opponentOf(const Legion& legion) {
    std::vector<Legion> others = allLegions();
    std::erase(others, legion);
    // Also guards the next line, as std::ranges::min must not be given an empty range.
    require(!others.empty(), "暂时没有可以匹配的军团");
    // Of equally near legions the first wins: for level 5 among 3, 6 and 4 it is the one of level
    // 6.
    return std::ranges::min(others, {}, [&](const Legion& other) { return std::abs(other.level() - legion.level()); });
}

void tellMembers(const Legion& legion, int kind, const std::string& title, const std::string& text) {
    for (Player* member : legion.members()) {
        if (member->isPlayable()) postBattleReport(*member, title, text)["countryID"] = kind;
    }
}

War warUnder(const Legion& legion, const char* key) { return legion.text(key).empty() ? War() : War(shared(legion.text(key))); }

}  // namespace

// Each purchase of soldiers adds a tenth.
Side Fighter::army() const {
    Side side = sideOf(lord());
    side.name = name();
    for (Troop& troop : side.troops) {
        // Multiplied before dividing, so that less is lost by rounding. With 2 purchases a troop
        // of 900 out of 1000 grows to 1100 and its maximum with it; one of 300 out of 1000 grows
        // to 500 and keeps its maximum.
        troop.soldiers += troop.soldiersMax * number("soldiers") / 10;
        troop.soldiersMax = std::max(troop.soldiersMax, troop.soldiers);
    }
    return side;
}

// ---------------------------------------------------------------- the beginning

War War::declare(const Legion& legion) {
    // Comes first because it may refuse, and nothing has been written by then.
    const Legion enemy = opponentOf(legion);
    const std::string uid = newUid("war");
    const Number begin = now() + definedNumber("allianceDefinition.allianceWarReadyTime");
    const War war(shared(uid));
    // The lists hold the asking legion first and its opponent second, as Camp numbers them, so a
    // Camp serves as index into each. "turns" is added later by advance().
    war.edit() = object({{"uid", uid},
                         {"legions", list({legion.uid(), enemy.uid()})},
                         {"names", list({legion.name(), enemy.name()})},
                         {"camps", list({muster(legion, Fighter::Own), muster(enemy, Fighter::Enemy)})},
                         {"begin", begin},
                         {"end", begin + definedNumber("allianceDefinition.allianceWarFightingTime")},
                         {"attacks", list()}});
    // From here on runningOf() finds the war. The opponent gets no such mark and can still declare
    // a war of its own.
    legion["warUid"] = uid;
    legion["warWeek"] = startOfWeek(now());
    legion["warMatchTime"] = 0;
    // Runs after muster() has read the petitions; clearing them earlier would leave the real
    // players out of the camp.
    for (Player* member : legion.members()) {
        (*member)["statusAllianceWar"] = static_cast<bool>(war.findFighter(member->uid()));
        (*member)["requestAllianceWar"] = false;
    }
    legion.addEvent("军团争霸开始，对手是" + enemy.name());
    tellMembers(legion, liveReport, "军团争霸开始", "我军已与" + enemy.name() + "军团对阵，请速往战场。");
    return war;
}

War War::runningOf(const Legion& legion) { return warUnder(legion, "warUid"); }

War War::lastFinishedOf(const Legion& legion) { return warUnder(legion, "lastWarUid"); }

// Taken from the clock and not stored. The begin already belongs to Battle and the end to Over, so
// a war can be Over before advance() has closed it.
War::Phase War::phase() const { return now() < number("begin") ? Preparation : now() < number("end") ? Battle : Over; }

// ---------------------------------------------------------------- who fights, and how it has gone

std::vector<Fighter> War::fighters(Fighter::Camp camp) const {
    std::vector<Fighter> all;
    for (const Json::Value& entry : json()["camps"][camp]) all.emplace_back(entry, camp, static_cast<int>(all.size()));
    return all;
}

Fighter War::findFighter(const std::string& uid) const {
    for (const Fighter::Camp camp : {Fighter::Own, Fighter::Enemy}) {
        // A volunteer's uid contains the number of his camp, so volunteers of the two sides are
        // not mistaken for each other.
        const Json::Value& entries = json()["camps"][camp];
        for (int place = 0; place < size(); ++place) {
            if (entries[place]["uid"] == uid) return {entries[place], camp, place};
        }
    }
    return {};
}

Fighter War::fighter(const std::string& uid, Fighter::Camp camp) const {
    const Fighter found = findFighter(uid);
    require(found && found.camp == camp, "该玩家不在这一方的阵中");
    return found;
}

// Keeps the order in which the attacks were fought, on which the first and second attack in a
// friend's window rely.
std::vector<Attack> War::attacksWith(const char* key, const Json::Value& value) const {
    std::vector<Attack> found;
    for (const Json::Value& attack : json()["attacks"]) {
        if (attack[key] == value) found.emplace_back(attack);
    }
    return found;
}

Attack War::bestOf(const std::vector<Attack>& attacks) {
    // Of equal attacks the earliest is kept, as std::ranges::max returns the first. An empty list
    // is caught before, since it has no maximum.
    return attacks.empty() ? Attack() : std::ranges::max(attacks, {}, [](const Attack& each) { return each.number("flags"); });
}

Number War::flagsOf(Fighter::Camp camp) const {
    Number flags = 0;
    // Each attack adds what it gained beyond earlier ones: 2 flags and then 3 from the same
    // defender add 2 + 1 = 3, not 5.
    for (const Attack& attack : attacksWith("camp", camp)) flags += attack.number("taken");
    return flags;
}

// ---------------------------------------------------------------- fights

// Nobody loses soldiers for good. Only the fights of real players are kept; the others are computed again from their seed.
Fight War::fight(const Fighter& attacker, const Fighter& defender) const {
    // The number of earlier attacks makes the seeds within a war differ: a begin at second
    // 1,234,567 and 4 attacks before this one give 34,567,004.
    const Number seed = number("begin") / second % 100'000 * 1000 + json()["attacks"].size();
    const Fight fought = computeFight(attacker.army(), defender.army(), seed);
    // A victory is worth at least 1 flag, by whole division: assess 2 gives 2, assess 4 gives 3. A
    // defeat gives 0.
    const Number flags = fought.isWon() ? (fought.assess + 2) / 2 : 0;
    // Built before it is appended, so flagsLostBy() sees the earlier attacks alone. After a best
    // of 2, an attack worth 3 takes 1, and one worth 1 takes 0 instead of a negative number.
    Json::Value attack = object({{"attacker", attacker.uid()},
                                 {"defender", defender.uid()},
                                 {"camp", attacker.camp},
                                 {"seed", seed},
                                 {"flags", flags},
                                 {"taken", std::max<Number>(0, flags - flagsLostBy(defender))}});
    if (attacker.lord().isPlayable() || defender.lord().isPlayable()) attack["fightUid"] = keepFight(fought);
    (*this)["attacks"].append(attack);
    return fought;
}

std::string War::replay(const Attack& attack) const {
    if (attack.has("fightUid")) return keptFight(attack.text("fightUid"));
    const Fighter attacker = findFighter(attack.text("attacker")), defender = findFighter(attack.text("defender"));
    return computeFight(attacker.army(), defender.army(), attack.number("seed")).text();
}

// The camps take turns, from the strongest down. Each attacks the one who stands opposite, and the upper half then the next
// below.
void War::playTurn(int turn) const {
    // With 10 a side, turn 3 lets place 1 of the enemy camp attack place 1 opposite. Turns 20 to
    // 29 are the second round: turn 23 has place 11 % 10 = 1 attack place 1 + 1 = 2.
    const auto camp = static_cast<Fighter::Camp>(turn % 2), other = static_cast<Fighter::Camp>(1 - turn % 2);
    const int place = turn / 2 % size(), target = (place + turn / 2 / size()) % size();
    const Fighter attacker(json()["camps"][camp][place], camp, place), defender(json()["camps"][other][target], other, target);
    // Real players attack by their own requests, so their turn passes unused, as does one against
    // a defender without flags.
    if (!attacker.lord().isPlayable() && flagsLostBy(defender) < flagsEach) fight(attacker, defender);
}

void War::advance() const {
    // Three turns per place: one for each camp in the first round, and half as many in the second.
    // The length is at least 1, because it is a divisor below.
    const Number turns = 3 * size(), length = std::max<Number>(1, number("end") - number("begin"));
    // Of 30 turns the first is due at the begin, 16 at half time and all 30 at the end. Since
    // "turns" remembers how many were played, a late call catches up on the missed ones in order.
    const Number due = phase() == Preparation ? 0 : std::min(turns, 1 + (now() - number("begin")) * turns / length);
    while (number("turns") < due) playTurn(static_cast<int>(add("turns", 1) - 1));
    // Comes after the last turns, so their flags count. finish() pays each time it is called;
    // callers reach this through runningOf(), which no longer finds a finished war, or before the
    // phase is Over.
    if (phase() == Over) finish();
}

void War::finish() const {
    const Legion legion(shared(json()["legions"][Fighter::Own].asString()));
    legion["warUid"] = "";
    legion["lastWarUid"] = uid();
    for (const Fighter& each : fighters(Fighter::Own)) {
        // Skips volunteers: their lord is a rival who merely lent his army and must not receive
        // the prizes.
        if (each.lord().uid() != each.uid()) continue;
        each.lord()["statusAllianceWar"] = false;
        storePrizes(each.lord(), spoilsOf(*this, each));
        storePrizes(each.lord(), rewardOf(*this, each));
    }
    const std::string news = "我军对阵" + nameOf(Fighter::Enemy) + "军团，夺旗" + std::to_string(flagsOf(Fighter::Own)) + "比" +
                             std::to_string(flagsOf(Fighter::Enemy)) + "，" + outcomeOf(*this) + "。";
    legion.addEvent(news);
    tellMembers(legion, finalReport, "军团争霸结束", news);
}

}  // namespace practice
