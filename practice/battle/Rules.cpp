// The rules of a fight. The side with the higher first strike begins, and then the sides take turns, troop by troop from the
// front. A troop strikes the nearest enemy, or at full anger uses its skill. Who has no soldiers left has lost.
#include "practice/battle/Fight.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>

namespace practice {
namespace {

// If both sides still stand after this round, the fight is a draw.
constexpr int lastRound = 15;
// Two plain blows bring a troop from 50 to 100, so a troop with a skill can use it on its third
// turn, or sooner if it is hit in between. Only an ordinary attack angers its target; skills and
// counter-attacks do not.
constexpr Number firstAnger = 50, fullAnger = 100, angerOfStriking = 25, angerOfBeingHit = 10, angerOfCalming = -50;
// Between equals, a plain blow takes this share of the striker's own strength.
constexpr double blowShare = 0.22, counterRatio = 0.6, criticalRatio = 1.5;
// Of a troop's full strength, at the beginning of each round.
constexpr double burningShare = 0.04, mendingShare = 0.05;

// These numbers go to the client as "commandID", so a new entry must not shift the others. Anger
// is 8 and Round 9.
enum Command : int { UseSkill, BuffOn, BuffDamage, Attack, CounterAttack, BuffOff, Anger = 8, Round };
// The numbers are those of a skill's "buffType" and of the "buffID" that is sent. Another number
// would be kept and shown as well, but no rule here reacts to it.
enum Buff : Number { Burning = 1, Confused, Mending, Invincible = 10, Shielded = 100 };
// Compared directly with a skill's "attackRange" and "buffRange", where FrontRank is 2, OneFile 3
// and AllEnemies 4. An attack range that is none of these reaches the nearest enemy alone.
enum Range : Number { OwnSide = -1, OneEnemy = 1, FrontRank, OneFile, AllEnemies };
constexpr Number stratagemType = 2;

// Whose values meet in a blow, and the gems that change them: the striker's raise his attack and lower the defence, and those of
// who is hit lower the attack.
struct Blow {
    // A pointer to a member, so that one damage formula serves all three kinds of blow.
    Troop::Values Troop::*values;
    const char *raising, *piercing, *dulling;
};
constexpr Blow plainBlow{&Troop::plain, "atk", "", "reduceNormalAtk"}, tactic{&Troop::tactic, "", "reduceTacDef", "reduceTacAtk"},
    stratagem{&Troop::stratagem, "", "reduceMagicDef", "reduceMagicAtk"};

// What a gem may do to those whom its bearer hits, and the gem that wards it off.
struct Ailment {
    const char *gem, *ward;
};
// The client has one picture for all who cannot act.
constexpr Ailment confusing[] = {{"disordered", "freeDisordered"}, {"dizzi", "freeDizzi"}, {"sleep", "freeSleep"}};
constexpr Ailment calming{"reduceAnger", "freeEduceanger"}, baring{"reduceInvincible", ""};

struct Unit {
    // Points into the sides that were handed to the Battle. Losses are written straight into them,
    // and they must outlive it.
    Troop* troop;
    size_t side;
    Number anger = firstAnger;
    std::map<Number, int> buffs{};  // with the last round of each
    bool hasUsedTalent = false;

    // The attacker's troops are 1 to 9 and the defender's 11 to 19. heroesOf gives its stations by
    // the same count; if the two differed, the commands would name the wrong troops.
    int id() const { return troop->position + (side == Fight::Attacker ? 0 : 10); }
    // Position 6 gives rank 1 and file 2: the middle rank, at the bottom.
    int rank() const { return (troop->position - 1) / 3; }
    int file() const { return (troop->position - 1) % 3; }
    bool isAlive() const { return troop->soldiers > 0; }
    bool has(Buff buff) const { return buffs.contains(buff); }
    // Figures are in hundredths, so 25 becomes 0.25. A gem that the troop does not have counts as
    // 0.
    double gem(const char* figure) const {
        const auto found = troop->gems.find(figure);
        return found == troop->gems.end() ? 0 : static_cast<double>(found->second) / 100;
    }
    // A thinned troop still has half of its force.
    double force() const { return (troop->soldiers + troop->soldiersMax) / 2.0; }
};
using Units = std::vector<Unit*>;

Json::Value idsOf(const Units& units) {
    Json::Value ids = list();
    for (const Unit* unit : units) ids.append(unit->id());
    return ids;
}

class Battle {
public:
    Battle(std::array<Side, 2>& sides, Number seed) : _luck(static_cast<std::uint64_t>(seed)) {
        for (size_t side : {Fight::Attacker, Fight::Defender}) {
            for (Troop& troop : sides[side].troops) _units.push_back({&troop, side});
        }
        // The order by position carries over to what living returns. The turns and the search for
        // the front rank depend on it.
        std::ranges::stable_sort(_units, {}, [](const Unit& unit) { return unit.troop->position; });
    }

    Fight::Result fightOut(size_t firstSide) {
        while (!isOver() && _round < lastRound) {
            _commands.append(object({{"commandID", Round}, {"round", ++_round}}));
            applyBuffs();
            takeTurns(firstSide);
            endBuffs();
        }
        // If the defender has nobody from the start, no round is played and the attacker has won.
        return living(Fight::Attacker).empty() ? Fight::Lost : isOver() ? Fight::Won : Fight::Drawn;
    }
    const Json::Value& commands() const { return _commands; }

private:
    // ------------------------------------------------------------ who is where

    Units living(size_t side) {
        // The pointers stay good for the whole fight because _units does not grow after the
        // constructor.
        Units units;
        for (Unit& unit : _units)
            if (unit.side == side && unit.isAlive()) units.push_back(&unit);
        return units;
    }
    bool isOver() { return living(Fight::Attacker).empty() || living(Fight::Defender).empty(); }

    Unit& nearestEnemy(const Unit& unit) {
        // A rank counts 3 and a file 2. Seen from the top file, an enemy straight ahead in the
        // second rank (3) is nearer than one in the front rank two files away (4). Between equals
        // the lower position is taken. There must be a living enemy, which act makes sure of.
        return *std::ranges::min(living(1 - unit.side), {}, [&](const Unit* enemy) {
            return 3 * enemy->rank() + 2 * std::abs(enemy->file() - unit.file());
        });
    }

    Units reachedBy(const Unit& unit, Number range) {
        if (range == OwnSide) return living(unit.side);
        Units units = living(1 - unit.side);
        // The foremost rank that still has somebody, which may be the second or third. This works
        // because the units are sorted by position.
        const int front = units.front()->rank();
        const Unit* nearest = &nearestEnemy(unit);
        std::erase_if(units, [&](const Unit* enemy) {
            if (range == FrontRank) return enemy->rank() != front;
            // The file is that of the nearest enemy, not the one in which the striker stands.
            if (range == OneFile) return enemy->file() != nearest->file();
            return range != AllEnemies && enemy != nearest;
        });
        return units;
    }

    // ------------------------------------------------------------ a round

    void takeTurns(size_t firstSide) {
        // The order is fixed when the round begins, and act passes over those who have fallen
        // since. With 3 troops against 5, the last two of the larger side act one after the other.
        const Units orders[] = {living(firstSide), living(1 - firstSide)};
        for (size_t turn = 0; turn < std::max(orders[0].size(), orders[1].size()); ++turn) {
            for (const Units& order : orders)
                if (turn < order.size()) act(*order[turn]);
        }
    }

    void act(Unit& unit) {
        // Burning or an earlier turn may have ended the fight already, and looking for the nearest
        // enemy would then have nothing to choose from.
        if (!unit.isAlive() || unit.has(Confused) || isOver()) return;
        const Data skill = findSpec(unit.troop->skillId);
        if (skill && unit.anger >= fullAnger) return useSkill(unit, skill);

        Unit& target = nearestEnemy(unit);
        strike(Attack, unit, target, 1);
        setAnger({{&unit, unit.anger + angerOfStriking}, {&target, target.anger + angerOfBeingHit}});
        // The blow may just have killed or confused the target, so both are tested now. A
        // counter-attack is not answered by another.
        if (target.isAlive() && !target.has(Confused) && happens(target.troop->counter))
            strike(CounterAttack, target, unit, counterRatio);
    }

    void strike(Command kind, const Unit& unit, Unit& target, double ratio) {
        Json::Value command = object({{"commandID", kind}, {"atkerID", unit.id()}});
        if (kind == Attack) {
            command["realDamageIDGroup"] = idsOf({&target});
            command["atkTimes"] = 1;
        }
        hit(command, unit, {&target}, plainBlow, ratio);
    }

    void useSkill(Unit& unit, const Data& skill) {
        const bool heals = skill.number("attackRange") == OwnSide;
        const Units targets = reachedBy(unit, skill.number("attackRange"));
        Json::Value command =
            object({{"commandID", UseSkill}, {"atkerID", unit.id()}, {"skillID", skill.text("id")}, {"isDisordered", !heals}});
        // One entry for each target, in the order of the targets.
        for (size_t i = 0; skill.number("multistage") > 0 && i < targets.size(); ++i)
            command["continueAttacks"].append(skill.number("multistage"));

        setAnger({{&unit, 0}});
        if (heals) heal(command, targets, unit.force() * blowShare * skill.real("ratio"));
        else hit(command, unit, targets, skill.number("type") == stratagemType ? stratagem : tactic, skill.real("ratio"));
        // A buff aimed at the own side goes to the user alone, whereas a healing skill reaches the
        // whole side. Otherwise it falls on those whom the skill has reached.
        if (skill.has("buffType") && !isOver()) spreadBuff(skill, skill.number("buffRange") == OwnSide ? Units{&unit} : targets);
    }

    // ------------------------------------------------------------ soldiers and anger

    double damageOf(const Unit& unit, const Unit& target, const Blow& blow) {
        if (target.has(Invincible)) return 0;
        const double attack = (unit.troop->*blow.values).attack * (1 + unit.gem(blow.raising) - target.gem(blow.dulling));
        const double defence = (target.troop->*blow.values).defence * (1 - unit.gem(blow.piercing));
        // Troops are equals when the attack is twice the defence: the edge is then 1. The lower
        // bound of 1 keeps a defence of 0 from dividing by nothing.
        const double edge = attack / std::max(1.0, 2 * defence);
        // At most 75 per cent is taken off, and a shield halves the rest, so an eighth of the
        // damage comes through at least.
        const double taken = (1 - std::min(target.troop->decrease, 75.0) / 100) * (target.has(Shielded) ? 0.5 : 1);
        // A force of 1000 with 400 attack against 200 defence costs 220 soldiers, varied by luck
        // between 198 and just under 242. The bounds on the edge keep its factor between about 0.2
        // and 5.
        return unit.force() * blowShare * std::pow(std::clamp(edge, 0.1, 10.0), 0.7) * taken * (0.9 + 0.2 * fraction());
    }

    void hit(Json::Value command, const Unit& unit, const Units& targets, const Blow& blow, double ratio) {
        // Comes first, so that a target who loses his invincibility is hurt by this very blow.
        bare(unit, targets);
        Units saved;
        std::string savedPlaces;
        for (Unit* target : targets) {
            const double damage = damageOf(unit, *target, blow) * ratio;
            const bool isCritical = damage > 0 && happens(unit.troop->critical);
            Number& soldiers = target->troop->soldiers;
            // Rounded up, so that damage of less than one soldier still takes one. The loss stays
            // below the critical mark, because the mark is added to the number that is sent: with
            // a mark of 100000, a critical loss of 250 goes out as 100250.
            const Number loss = std::min(
                {static_cast<Number>(std::ceil(damage * (isCritical ? criticalRatio : 1))), soldiers, _criticalMark - 1});
            soldiers -= loss;
            // The exchange stands last, so the talent is used up only by a troop that has one and
            // would really fall.
            if (soldiers == 0 && target->troop->talent && !std::exchange(target->hasUsedTalent, true)) {
                soldiers = 1;
                // Places count from 0 within "damageNumGroup" and are taken before this target's
                // own number is appended. If the first and third targets are saved, the text is
                // "0_2".
                savedPlaces += (saved.empty() ? "" : "_") + std::to_string(command["damageNumGroup"].size());
                saved.push_back(target);
            }
            command["damageNumGroup"].append(loss + (isCritical ? _criticalMark : 0));
        }
        command["damageIDGroup"] = idsOf(targets);
        if (!saved.empty()) command["deadToOne"] = savedPlaces;
        // The blow is sent before its consequences, so the client plays the talents and confusions
        // after it.
        _commands.append(command);
        for (const Unit* survivor : saved) showTalent(*survivor);
        afflict(unit, targets);
    }

    void showTalent(const Unit& unit) {
        const auto [picture, grade] = *unit.troop->talent;
        // Sent as a skill that hits nobody: picture 3 of grade 2 makes "TalentSkill-3-2".
        const std::string skillId = "TalentSkill-" + std::to_string(picture) + "-" + std::to_string(grade);
        _commands.append(object({{"commandID", UseSkill},
                                 {"atkerID", unit.id()},
                                 {"skillID", skillId},
                                 {"isDisordered", false},
                                 {"damageIDGroup", list()},
                                 {"damageNumGroup", list()}}));
    }

    // Gives the loss as it is sent, which is negative for a gain.
    static Number changeSoldiers(const Unit& unit, double gain) {
        Troop& troop = *unit.troop;
        const Number before = troop.soldiers;
        // If 50 soldiers are missing, a gain of 80 adds 50 and gives -50. A loss can bring the
        // troop down to 0, and no talent steps in here.
        troop.soldiers = std::clamp<Number>(before + std::llround(gain), 0, troop.soldiersMax);
        return before - troop.soldiers;
    }

    void heal(Json::Value command, const Units& targets, double gain) {
        command["damageIDGroup"] = idsOf(targets);
        for (const Unit* target : targets) command["damageNumGroup"].append(changeSoldiers(*target, gain));
        _commands.append(command);
    }

    void setAnger(std::initializer_list<std::pair<Unit*, Number>> changes) {
        Json::Value command = object({{"commandID", Anger}});
        for (const auto& [unit, anger] : changes) {
            const Number rest = std::clamp<Number>(anger, 0, fullAnger);
            // The fallen and those whose anger stays the same are left out. If nobody remains, no
            // command is sent.
            if (!unit->isAlive() || unit->anger == rest) continue;
            unit->anger = rest;
            command["angerIDGroup"].append(unit->id());
            command["angerNumGroup"].append(unit->anger);
        }
        if (command.isMember("angerIDGroup")) _commands.append(command);
    }

    // ------------------------------------------------------------ what gems do to an enemy

    // Without such a gem the die is not thrown, so that it leaves all other fights as they are.
    bool befalls(const Ailment& ailment, const Unit& unit, const Unit& target) {
        const double chance = std::min(1.0, unit.gem(ailment.gem));  // more would weaken the ward
        // A gem of 0.3 against a ward of 0.5 leaves a chance of 15 per cent.
        return chance > 0 && target.isAlive() && happens(100 * chance * (1 - target.gem(ailment.ward)));
    }

    void bare(const Unit& unit, const Units& targets) {
        Units bared;
        for (Unit* target : targets) {
            // The gem's die is thrown only against a target who is invincible.
            if (!target->has(Invincible) || !befalls(baring, unit, *target)) continue;
            target->buffs.erase(Invincible);
            bared.push_back(target);
        }
        showBuff(BuffOff, Invincible, bared);
    }

    void afflict(const Unit& unit, const Units& targets) {
        Units confused;
        for (Unit* target : targets) {
            if (befalls(calming, unit, *target)) setAnger({{target, target->anger + angerOfCalming}});
            // Stops at the first gem that takes effect, so the later ones throw no die. Their
            // order therefore matters to what a seed gives.
            if (std::ranges::any_of(confusing, [&](const Ailment& each) { return befalls(each, unit, *target); }))
                confused.push_back(target);
        }
        // One round here means the rest of this round and the whole of the next: put on in round
        // 3, it ends when round 4 does.
        putBuff(Confused, 1, confused);
    }

    // ------------------------------------------------------------ buffs

    void showBuff(Command change, Number buff, const Units& units) {
        if (!units.empty()) _commands.append(object({{"commandID", change}, {"buffID", buff}, {"damageIDGroup", idsOf(units)}}));
    }

    void putBuff(Number buff, Number rounds, const Units& targets) {
        Units newcomers;
        // A buff that is there already gets the new end, even an earlier one, and is not shown a
        // second time.
        for (Unit* target : targets)
            if (target->buffs.insert_or_assign(buff, _round + static_cast<int>(rounds)).second) newcomers.push_back(target);
        showBuff(BuffOn, buff, newcomers);
    }

    void spreadBuff(const Data& skill, const Units& targets) {
        const Number buff = skill.number("buffType");
        Units reached;
        for (Unit* target : targets) {
            const double ward = buff == Confused ? target->gem("freeDisordered") : 0;
            // The skill may have killed some of its targets, and they get no buff.
            if (target->isAlive() && happens(100 * skill.real("buffRate") * (1 - ward))) reached.push_back(target);
        }
        putBuff(buff, skill.number("buffDuration"), reached);
    }

    void applyBuffs() {
        // Mending comes before burning and can save a troop: 30 soldiers of 1000 grow to 80 and
        // then shrink to 40. In the other order they would be gone.
        for (const auto& [buff, share] : {std::pair{Mending, mendingShare}, std::pair{Burning, -burningShare}}) {
            Json::Value command = object({{"commandID", BuffDamage}, {"buffID", Number{buff}}});
            for (const Unit& unit : _units) {
                const Number most = unit.troop->soldiersMax, lost = most - unit.troop->soldiers;
                // A gem recovers its share of what is lost.
                const double recovered = buff == Mending ? std::floor(unit.gem("addHp") * lost) : 0;
                // The gem works without the buff: a figure of 25 brings back 75 of 300 lost
                // soldiers in each round.
                const double change = (unit.has(buff) ? share * most : 0) + recovered;
                if (!unit.isAlive() || change == 0 || (share < 0 && unit.has(Invincible))) continue;
                command["damageIDGroup"].append(unit.id());
                // A loss is kept below the critical mark here too, or the number would read as a
                // critical one.
                command["damageNumGroup"].append(changeSoldiers(unit, std::max(change, 1.0 - _criticalMark)));
            }
            if (command.isMember("damageIDGroup")) _commands.append(command);
        }
    }

    void endBuffs() {
        std::map<Number, Units> ended;
        for (Unit& unit : _units) {
            // Goes through a copy, since erasing from the map that is being walked would break the
            // loop.
            for (const auto& [buff, until] : std::map(unit.buffs)) {
                if (until > _round) continue;
                unit.buffs.erase(buff);
                ended[buff].push_back(&unit);
            }
        }
        for (const auto& [buff, units] : ended) showBuff(BuffOff, buff, units);
    }

    // The library's distributions differ between compilers, and a seed should not.
    double fraction() { return static_cast<double>(_luck() % 10000) / 10000; }
    // At 0 or less it never happens, at 100 or more always, but the die is thrown either way. One
    // throw more or less anywhere shifts those that follow, and with them the outcome of a fixed
    // seed.
    bool happens(double percent) { return 100 * fraction() < percent; }

    std::mt19937_64 _luck;
    const Number _criticalMark = definition("battleDefinition.openNewCrit").asBool() ? 9000000 : 100000;
    std::vector<Unit> _units;
    Json::Value _commands = list();
    int _round = 0;
};

Number soldiersOf(const Side& side) {
    Number sum = 0;
    for (const Troop& troop : side.troops) sum += troop.soldiers;
    return sum;
}

Json::Value headerOf(const Side& side) {
    Json::Value header =
        object({{"name", side.name}, {"level", side.level}, {"totalSoldier", soldiersOf(side)}, {"vipType", side.vipType}});
    if (!side.icon.empty()) header["icon"] = side.icon;
    return header;
}

// From the top row down, since later ones are drawn over earlier ones.
Json::Value heroesOf(Side side, int firstStation) {
    // Sorts its own copy, which is why the side is taken by value; the caller's order stays.
    std::ranges::stable_sort(side.troops, {}, [](const Troop& troop) { return (troop.position - 1) % 3; });
    Json::Value heroes = list();
    for (const Troop& troop : side.troops) {
        heroes.append(object({{"station", firstStation + troop.position - 1},
                              {"name", troop.name},
                              {"armyId", troop.armyId},
                              {"fightHeroSoure", object({{"soldier", troop.soldiers}})},
                              {"soldierMax", troop.soldiersMax},
                              {"angerValue", firstAnger}}));
    }
    return heroes;
}

}  // namespace

Fight computeFight(const Side& attacker, const Side& defender, Number seed) {
    Fight fight;
    fight.after = {attacker, defender};
    // With equal first strikes the attacker begins.
    const size_t first = defender.firstStrike > attacker.firstStrike ? Fight::Defender : Fight::Attacker;
    Battle battle(fight.after, seed);
    fight.result = battle.fightOut(first);

    const Number left = soldiersOf(fight.after[Fight::Attacker]);
    // Mending can leave a side with more soldiers than it brought, and that counts as no loss.
    fight.losses = {std::max<Number>(0, soldiersOf(attacker) - left),
                    std::max<Number>(0, soldiersOf(defender) - soldiersOf(fight.after[Fight::Defender]))};
    // With 600 of 1000 soldiers left the grade is 1 + 3 = 4; from 800 on it is 5, and below 200 it
    // is 1. A winner has soldiers, so the divisor is not 0.
    if (fight.isWon()) fight.assess = std::min<Number>(5, 1 + 5 * left / soldiersOf(attacker));
    // Headers and heroes come from the sides as they were before the fight, because the client
    // starts there and plays the commands.
    fight.process = object({{"firstName", fight.after[first].name},
                            {"battleBg", defender.background},
                            {"fightHeaders", list({headerOf(attacker), headerOf(defender)})},
                            {"fightHeros", list({heroesOf(attacker, 1), heroesOf(defender, 11)})},
                            {"fightCommands", battle.commands()},
                            {"result", fight.result},
                            {"attackLoss", fight.losses[Fight::Attacker]},
                            {"defendLoss", fight.losses[Fight::Defender]},
                            {"assess", fight.assess},
                            {"reward", ""},
                            {"message", ""}});
    return fight;
}

}  // namespace practice
