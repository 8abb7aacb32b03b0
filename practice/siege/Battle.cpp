// The battle for a city. The first of both sides meet; who wins goes to the end of his queue with the soldiers that he has left,
// and fights on in his own lane.
#include "practice/battle/Fight.h"
#include "practice/mail/Mail.h"
#include "practice/siege/Siege.h"

#include <algorithm>
#include <array>
#include <deque>

namespace practice {
namespace {

constexpr unsigned laneCount = 3;
constexpr int legionBattleMail = 100;

// One lord's part in the battle. army shrinks from fight to fight, wins counts for his reward, and
// lastLane keeps his fights in order for the client.
struct Contender {
    Player* lord;
    Side army;
    Number wins = 0;
    unsigned lastLane = laneCount;  // none
};

// all holds everyone who took part, for the rewards, and queue those still standing. The queue
// points into all, which is a deque because adding at its end leaves earlier elements where they
// are. A Party must not be copied, as the copy's queue would point into the first one.
struct Party {
    Legion legion;
    std::deque<Contender> all;
    std::deque<Contender*> queue;

    Party(const City& city, const Legion& whose) : legion(whose) {
        for (const SeatedLord& fighter : fightersOf(city, legion)) {
            Side army = sideOf(*fighter.lord);
            // A lord without troops is left out altogether: he neither fights nor counts nor gets
            // a reward.
            if (!army.troops.empty()) queue.push_back(&all.emplace_back(Contender{fighter.lord, inspired(army, fighter.bonus)}));
        }
    }
    Contender* takeNext() {
        Contender* next = queue.front();
        queue.pop_front();
        return next;
    }

    static Side inspired(Side army, Number bonus) {
        // A bonus of 20 gives 1.2, applied to attack and defence of all three kinds of values; the
        // number of soldiers stays.
        const double factor = 1 + static_cast<double>(bonus) / 100;
        for (Troop& troop : army.troops) {
            for (Troop::Values* values : {&troop.plain, &troop.tactic, &troop.stratagem})
                *values = {values->attack * factor, values->defence * factor};
        }
        return army;
    }
};

void fightOn(Party& party, Contender* winner, const Side& survivors, unsigned lane) {
    winner->army = survivors;
    // Troops without soldiers are dropped, so that the next fight begins with the living.
    std::erase_if(winner->army.troops, [](const Troop& troop) { return troop.soldiers <= 0; });
    ++winner->wins;
    winner->lastLane = lane;
    party.queue.push_back(winner);
}

// Blows and skills take time on the client's map, unless the first, third, fifth … of their losses are all 0.
bool isShownOnMap(const Json::Value& command) {
    const Json::Value& losses = command["damageNumGroup"];
    for (Json::ArrayIndex i = 0; i < losses.size(); i += 2) {
        if (losses[i].asInt64() != 0) return command.isMember("atkerID");
    }
    return false;
}

// Five blows that are shown take 5 × 0.6 + 1.1 = 4.1 seconds, and a fight without any still takes
// 1.1.
double secondsOnMap(const Fight& fight) {
    static constexpr double secondsOfBlow = 0.6, secondsBetweenFights = 1.1;
    const auto blows = std::ranges::count_if(fight.process["fightCommands"], isShownOnMap);
    return secondsOfBlow * static_cast<double>(blows) + secondsBetweenFights;
}

// The client plays the lanes side by side, and has to show a lord's fights in their order. So two winners meet in the longer one
// of their lanes: by then the last fights of both are over.
unsigned laneFor(const Contender& left, const Contender& right, const std::array<double, laneCount>& seconds) {
    const auto [one, other] = std::minmax({left.lastLane, right.lastLane});
    // The smaller lane equals laneCount only if neither has fought yet. Such a pair may go
    // anywhere and takes the lane with the least time so far.
    if (one == laneCount) return static_cast<unsigned>(std::ranges::min_element(seconds) - seconds.begin());
    // If only one has fought, his lane is taken. If both have, the longer wins: with lane 0 at 4.1
    // seconds and lane 2 at 6.5, they meet in lane 2.
    return other < laneCount && seconds[other] > seconds[one] ? other : one;
}

Json::Value fightOut(Party& attackers, Party& defenders) {
    Json::Value lanes = list({list(), list(), list()});
    std::array<double, laneCount> seconds{};
    // Each round takes out two contenders and puts back at most one, so the loop ends.
    while (!attackers.queue.empty() && !defenders.queue.empty()) {
        Contender *left = attackers.takeNext(), *right = defenders.takeNext();
        const unsigned lane = laneFor(*left, *right, seconds);
        const Fight fight = computeFight(left->army, right->army, roll(0, 1 << 30));
        lanes[lane].append(object({{"fightProcess", fight.text()}}));
        seconds[lane] += secondsOnMap(fight);
        // A fight neither won nor lost puts nobody back, and both are out.
        if (fight.result == Fight::Won) fightOn(attackers, left, fight.after[Fight::Attacker], lane);
        if (fight.result == Fight::Lost) fightOn(defenders, right, fight.after[Fight::Defender], lane);
    }
    return lanes;
}

void reward(const Party& party, bool hasWon, Json::Value& members) {
    for (const Contender& each : party.all) {
        // Single wins count on the beaten side too; only the second part depends on the outcome.
        const Number contribution = each.wins * definedNumber("allianceDefinition.allianceBattleOneWinReward") +
                                    (hasWon ? definedNumber("allianceDefinition.allianceBattleWinReward") : 0);
        addContribution(*each.lord, contribution);
        members.append(object({{"成员名称", each.lord->text("name")},
                               {"军团名称", party.legion.name()},
                               {"成员贡献值", contribution},
                               {"成员等级", each.lord->number("level")},
                               {"成员连胜", each.wins}}));
    }
}

void announce(const Legion& legion, const City& city, const std::string& outcome) {
    legion.addEvent(outcome);
    for (Player* member : legion.members()) {
        // Members who are not playable get no mail, though the event is written for the whole
        // legion.
        if (!member->isPlayable()) continue;
        const Record mail = postBattleReport(*member, city.name() + "之战", outcome + "。");
        mail["countryID"] = legionBattleMail;
        mail["reportId"] = city.text("lastBattle");
    }
}

}  // namespace

void fightBattle(const City& city) {
    Party attackers(city, city.attacker()), defenders(city, city.defender());
    const Json::Value lanes = fightOut(attackers, defenders);
    // The attackers need someone left standing. If the last fight takes out both sides, the city
    // stays with the defenders; if no defender has troops, any attacker with troops takes it
    // without a fight.
    const bool isTaken = !attackers.queue.empty();
    const Legion winner = (isTaken ? attackers : defenders).legion, loser = (isTaken ? defenders : attackers).legion;

    Json::Value summary = object({{"攻方", attackers.legion.name()},
                                  {"守方", defenders.legion.name()},
                                  {"攻方个数", static_cast<int>(attackers.all.size())},
                                  {"守方个数", static_cast<int>(defenders.all.size())},
                                  {"胜利军团", winner.name()},
                                  {"成员信息", list()}});
    reward(attackers, isTaken, summary["成员信息"]);
    reward(defenders, !isTaken, summary["成员信息"]);
    const std::string uid = newUid("siege");
    // The report is kept under its own uid, and the city and the mails hold just that uid.
    shared(uid).edit() = object({{"allianceFightProcess", lanes}, {"allianceReward", toBase64(toJsonText(summary))}});

    // Compared before the holder is overwritten. The records survive a successful defence and are
    // emptied for a new holder.
    if (city.text("holder") != winner.uid()) city["records"] = list();
    city["holder"] = winner.uid();
    // Has to be set before announce, which copies it into the mails.
    city["lastBattle"] = uid;
    city["bracket"] = city.text("bracket") + "|" + winner.name();
    // Clears what belonged to this battle. The names used below come from the legions that the
    // parties hold themselves.
    for (const char* key : {"attacker", "defender", "battleTime", "seats", "called"}) city.edit().removeMember(key);
    for (const Legion& legion : {winner, loser})
        announce(legion, city, winner.name() + "在" + city.name() + "击败了" + loser.name());
}

Json::Value keptBattle(const std::string& uid) {
    // The summary is stored together with the lanes, so its presence shows that the whole report
    // is still there.
    require(shared(uid).has("allianceReward"), "战报已过期");
    return shared(uid).json();
}

ON_ACTION(AllianceBattleReplayAction, "replayBattleUid:text") { call.answer = keptBattle(call.text("replayBattleUid")); }

}  // namespace practice
