// The world boss visits every city at the hours of the activity definition. Each player fights him on his own.
#include "practice/campaign/Spoils.h"
#include "practice/kit/Pieces.h"
#include "practice/talent/Talents.h"

#include <cstdio>

namespace practice {
namespace {

// The end also serves as the identity of a visit when attacks are counted.
struct Visit {
    Data troop;  // none while he is away
    Number end = 0;
};

Visit findVisit() {
    constexpr Number firstWeekday = 4;  // the clock began on a Thursday
    // Sunday is 0: the fourth day of the clock gives (3 + 4) % 7 = 0. The lists of the plan are
    // indexed this way.
    const int weekday = static_cast<int>(((now() + timeZone) / day + firstWeekday) % 7);
    const Json::Value plan = definition("activityDefinition");
    if (!plan["worldBossIsOpen"][weekday].asBool()) return {};

    const auto today = [](int hours, int minutes) { return startOfDay(now()) + hours * hour + minutes * minute; };
    // Spans are joined by '&' and look like "12:00@13:30"; one that does not parse is skipped.
    // Both times fall on today, the start included and the end not.
    for (const std::string& span : split(plan["newWorldBossStartEnd"][weekday].asString(), '&')) {
        int fromHour, fromMinute, toHour, toMinute;
        if (std::sscanf(span.c_str(), "%d:%d@%d:%d", &fromHour, &fromMinute, &toHour, &toMinute) != 4) continue;
        const Number end = today(toHour, toMinute);
        if (today(fromHour, fromMinute) <= now() && now() < end)
            return {findSpec(plan["worldBossTroop"][weekday].asString()), end};
    }
    return {};
}

Visit presentVisit() {
    const Visit visit = findVisit();
    require(bool(visit.troop), "BOSS已经离开");
    return visit;
}

// A count stored under another end belongs to an earlier visit and reads as 0, so nothing has to
// be reset when he comes back.
Number attacksMade(const Player& player, const Visit& visit) {
    return player.hidden().number("bossVisit") == visit.end ? player.hidden().number("bossAttacks") : 0;
}

Number attacksLeft(const Player& player, const Visit& visit) {
    // Paid attacks go on counting past the free number, hence the floor at 0.
    return std::max<Number>(0, visit.troop.number("attackTimes") - attacksMade(player, visit));
}

// Free while attacks are left, then the fixed price in gold for each further one.
Number priceOfAttack(const Player& player, const Visit& visit) {
    return attacksLeft(player, visit) > 0 ? 0 : definedNumber("activityDefinition.worldBossPayedGold");
}

// Adds up over all fights of a series.
struct TalentSpoils {
    std::string names;
    Number stones = 0, locks = 0;
};

// The three rolls are independent, so one victory can bring all of these spoils or none.
void takeTalentSpoils(Player& player, Fight& fight, TalentSpoils& spoils) {
    if (chance(30)) {
        const Record talent = giveTalent(player, pick(specsOfGroup("ITalent")).text("id"));
        fight.nameReward("talent_" + std::to_string(talent.number("icon")) + "_" + talent.text("color") + "_" +
                         std::to_string(talent.number("type")) + "_1");
        spoils.names += talent.text("name") + "@";
    }
    if (chance(30)) {
        player.give("talentClearNum", 1);
        ++spoils.stones;
    }
    if (chance(10)) {
        player.give("talentClearLockNum", 1);
        ++spoils.locks;
    }
}

// Pays and counts the attack before the fight, so a defeat uses one up too. The price has to be
// read first, because counting can use up the last free attack.
Fight fightBoss(Player& player, const Visit& visit, TalentSpoils& spoils) {
    player.pay("gold", priceOfAttack(player, visit));
    // Must be written before "bossVisit": attacksMade compares the stored visit, and with the new
    // one in place an old count would carry over.
    player.hidden()["bossAttacks"] = attacksMade(player, visit) + 1;
    player.hidden()["bossVisit"] = visit.end;
    Fight fight = attack(player, sideOfTroop(visit.troop));
    if (fight.isWon()) {
        takeSpoils(player, visit.troop, fight);
        takeTalentSpoils(player, fight, spoils);
    }
    return fight;
}

}  // namespace

AFTER_ACTION(CityButtonShowAction) {
    const Visit visit = findVisit();
    call.answer["是否显示boss"] = bool(visit.troop);
    call.answer["troopID"] = visit.troop.text("id");
    call.answer["leftTime"] = visit.troop ? (visit.end - now()) / second : 0;
}

ON_ACTION(WorldBossTimesAction) { call.answer["atkTimes"] = attacksLeft(player, findVisit()); }

ON_ACTION(WorldBossActivityAction, battleKeys) {
    const Visit visit = presentVisit();
    // Without free attacks or consent to pay gold, the request ends here, before the token is
    // taken.
    if (attacksLeft(player, visit) == 0 && !call.flag("isPVEGold")) {
        call.answer["atkTimes"] = 0;
        return;
    }
    player.pay("token", 1);
    TalentSpoils spoils;
    answerFight(call, fightBoss(player, visit, spoils));
}

// Both callbacks work on the same player and spoils. The price is asked anew on each call, since
// it changes from 0 to gold when the free attacks run out. The talent spoils are answered after
// the series, when their sums are complete.
ON_ACTION(WorldBossOneKeyActivityAction) {
    const Visit visit = presentVisit();
    TalentSpoils spoils;
    fightSeries(
        call, player, visit.troop, definedNumber("battleDefinition.bossOneKeyGold"),
        [&] { return player.number("gold") < priceOfAttack(player, visit) ? "元宝不足" : ""; },
        [&] { return fightBoss(player, visit, spoils); });
    call.answer["获得天赋"] = spoils.names;
    call.answer["获得天赋洗练石"] = spoils.stones;
    call.answer["获得天赋洗练锁"] = spoils.locks;
    call.answer["天赋超过警告上限"] = talentWarning(player);
}

}  // namespace practice
