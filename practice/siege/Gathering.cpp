// The seats on which two legions gather for a city. Under his uid a lord has his "seat", and how often he is "inspired".
#include "practice/battle/Fight.h"
#include "practice/siege/Siege.h"
#include "practice/world/Lords.h"

#include <algorithm>
#include <cmath>

namespace practice {

// Seats the lords of both legions during a city's gathering and lets them strengthen themselves
// before the battle. All seats lie on the city's record, by legion and then by lord, and
// fightersOf turns them into the sorted list that the checks and the answers use. Computer-run
// members arrive through gatherRivals on the world's tick, players through AllianceTogetherAction,
// which also remembers the city for the actions that name none. Every change a player makes passes
// ownSeats, which demands a running gathering and a legion that takes part in it.
static constexpr Number seatsOfASide = 9, timeBetweenArrivals = 8 * second;

std::vector<SeatedLord> fightersOf(const City& city, const Legion& legion) {
    // The rule is a fraction and the bonus is in per cent: 0.05 becomes a step of 5, so a lord
    // inspired twice has 10.
    const Number step = std::lround(definition("allianceDefinition.allianceBuff").asDouble() * 100);
    std::vector<SeatedLord> fighters;
    // The list goes by the legion's members and not by the stored seats, so a lord who has left
    // the legion no longer fights or blocks a seat.
    for (Player* member : legion.members()) {
        const Data seat(city.json()["seats"][legion.uid()][member->uid()]);
        if (seat.has("seat")) fighters.push_back({member, seat.number("seat"), seat.number("inspired") * step});
    }
    std::ranges::sort(fighters, {}, &SeatedLord::seat);
    return fighters;
}

static bool isFree(const City& city, const Legion& legion, Number seat) {
    return std::ranges::count(fightersOf(city, legion), seat, &SeatedLord::seat) == 0;
}

// Missing levels are created on the way, so the result can be written to even before anybody sits.
static Json::Value& seatsOf(const City& city, const Legion& legion) { return city["seats"][legion.uid()]; }

// Each comes once, and one seat stays free for the player.
static void callRival(const City& city, const Legion& legion, const Player& rival) {
    if (city.json()["called"].isMember(rival.uid())) return;
    // He is marked before the seats are counted. A rival who finds his side full is thus not
    // called again, even if a seat becomes free later, and neither is one who has been sent away.
    city["called"][rival.uid()] = true;
    // At eight fighters nobody more is called. Below that at most seven seats are taken, so the
    // search for the lowest free one ends at 8 or earlier.
    if (std::ssize(fightersOf(city, legion)) >= seatsOfASide - 1) return;
    Number seat = 1;
    while (!isFree(city, legion, seat)) ++seat;
    // The level stands in for a varied zeal between 0 and 3: a rival of level 7 comes inspired
    // three times.
    seatsOf(city, legion)[rival.uid()] = object({{"seat", seat}, {"inspired", rival.number("level") % 4}});
}

void gatherRivals(const City& city) {
    for (const Legion& legion : {city.attacker(), city.defender()}) {
        // Each legion counts its arrivals from the beginning of the gathering, so both sides fill
        // at the same pace.
        Number arrival = city.number("battleTime") - gatheringTime;
        for (const Player* member : legion.members()) {
            // Players are skipped before the time moves on, so they leave no gap between the
            // rivals.
            if (member->isPlayable()) continue;
            // The third rival comes after 16 seconds. From the sixteenth on the time would reach
            // or pass the battle, so it is capped there and they all come at the last moment. The
            // function runs on every tick of the gathering, and callRival ignores those who have
            // been called before.
            if (std::min(arrival, city.number("battleTime")) <= now()) callRival(city, legion, *member);
            arrival += timeBetweenArrivals;
        }
    }
}

// ---------------------------------------------------------------- what the player sees

static bool isManager(const Player& player) { return officeOf(player) <= Office::ViceLeader; }

static Json::Value describe(const SeatedLord& fighter) {
    return object({{"玩家名字", fighter.lord->text("name")},
                   {"玩家uid", fighter.lord->uid()},
                   {"玩家buff", fighter.bonus},
                   {"位置", fighter.seat}});
}

// The client lets him sit only where "是攻击方" is true, so that names his own side.
static Json::Value describeSide(const City& city, const Legion& legion, const Player& viewer) {
    // The office counts on his own side only, so a leader is not shown as manager of his
    // opponents.
    const bool isOwn = legion.uid() == viewer.text("allianceUid");
    Json::Value side = object({{"军团名称", legion.name()},
                               {"军团UID", legion.uid()},
                               {"军团国家", legion.number("country")},
                               {"是攻击方", isOwn},
                               {"是否管理员", isOwn && isManager(viewer)},
                               {"玩家信息", list()}});
    for (const SeatedLord& fighter : fightersOf(city, legion)) side["玩家信息"].append(describe(fighter));
    return side;
}

// ---------------------------------------------------------------- what he does

// Most actions name no city: it is the one at whose gathering he has looked last.
static City visitedCity(const Player& player) {
    // AllianceTogetherAction writes this entry, so it has to come before any action that asks
    // here.
    require(player.hidden().has("gathering"), "您还没有进入战场");
    return City(player.hidden().text("gathering"));
}

static Json::Value& ownSeats(const City& city, const Player& player) {
    require(city.isGathering() && city.isFoughtForBy(player), "您的军团没有在本城集结");
    return seatsOf(city, legionOf(player));
}

static void sitDown(const City& city, const Player& player, Number seat) {
    Json::Value& seats = ownSeats(city, player);
    require(seat >= 1 && seat <= seatsOfASide, "没有这个位置");
    // His own present seat counts as taken too, so choosing it again is refused.
    require(isFree(city, legionOf(player), seat), "这个位置已经有人了");
    requireArmy(player);
    // Only the seat is written. A lord who moves keeps his inspiration, while one who quits loses
    // it with his whole entry.
    seats[player.uid()]["seat"] = seat;
}

ON_ACTION(AllianceTogetherAction, "allianceUid:text cityId:text statue:int seatNum:int") {
    const City city(call.text("cityId"));
    // Any other "statue" only looks. Sitting comes before the city is remembered, so a refused
    // seat leaves the remembered city as it was.
    if (call.number("statue") == 1) sitDown(city, player, call.number("seatNum"));
    player.hidden()["gathering"] = city.uid();

    // Without its sides the gathering is over, and the client asks for the battle.
    const bool takesPart = city.isGathering() && city.isFoughtForBy(player);
    call.answer["isSaveAsBattle"] = takesPart || (!city.isContested() && city.has("lastBattle"));
    if (!takesPart) return;
    call.answer["开始时间"] = city.number("battleTime");
    call.answer["查看详细的军团名字"] = isManager(player);
    call.answer["集结列表攻击"] = describeSide(city, city.attacker(), player);
    call.answer["集结列表防御"] = describeSide(city, city.defender(), player);
}

ON_ACTION(AllianceQuitFightAction, "allianceUid:text cityId:text") {
    ownSeats(City(call.text("cityId")), player).removeMember(player.uid());
}

ON_ACTION(AllianceAddBuffAction, "allianceUid:text type:int value:int") {
    const Data rules(definition("allianceDefinition"));
    const City city = visitedCity(player);
    Json::Value& seats = ownSeats(city, player);
    require(seats.isMember(player.uid()), "请先选择位置集结");
    Json::Value& inspired = seats[player.uid()]["inspired"];
    // The limit is checked before anything is paid. A lord who has just sat down has no count yet,
    // which reads as 0.
    require(inspired.asInt64() < rules.number("allicenceBuffTimesMax"), "鼓舞已经达到上限");

    if (call.number("type") == rules.number("allianceBuffTypeGold")) {
        player.pay("gold", rules.number("allianceBuffGoldNeed"));
    } else {
        player.pay("prestige", rules.number("allianceBuffPrestigeNeed"));
        // Prestige is spent even when the attempt fails, and then neither the count nor the answer
        // changes. Gold succeeds each time. Rounding matters, since 0.29 times 100 falls just
        // short of 29 and would be cut to 28.
        if (!chance(std::lround(rules.real("allianceBuffTypeSuccessRate") * 100))) return;
    }
    inspired = inspired.asInt64() + 1;
    // The list is built anew from the stored count, so the answer carries the bonus already
    // raised.
    for (const SeatedLord& fighter : fightersOf(city, legionOf(player))) {
        if (fighter.lord == &player) call.answer["玩家信息"] = describe(fighter);
    }
}

ON_ACTION(AllianceSearchByUseridInfoAction, "userId:text statue:int") {
    const Player& member = playerOf(call.text("userId"));
    const City city = visitedCity(player);
    Json::Value& seats = ownSeats(city, player);
    require(isManager(player), "您的职位没有这个权限");
    // The seats are those of the manager's own legion, so he can neither inspect nor remove an
    // opponent.
    require(seats.isMember(member.uid()), "该玩家已经离开了战场");
    // With any other "statue" the lord stays seated. He is described in both cases.
    if (call.number("statue") == 2) seats.removeMember(member.uid());
    call.answer["玩家信息"] = object({{"userName", member.text("name")},
                                      {"level", std::to_string(member.number("level"))},
                                      {"attackFirst", firstStrikeOf(member)}});
}

// A clock that is a little fast must not cost him the battle.
ON_ACTION(AllianceBattleTestAction) {
    static constexpr Number grace = 3 * second;
    const City city = visitedCity(player);
    // The world's tick may have fought the battle already, or another player's request. The
    // contest is over then, so nothing is fought twice and this request only fetches the result.
    if (city.isGathering() && now() + grace >= city.number("battleTime")) fightBattle(city);
    require(!city.isContested() && city.has("lastBattle"), "战斗还没有开始");
    call.answer = keptBattle(city.text("lastBattle"));
}

}  // namespace practice
