// Who holds the cities, what they yield, and who may fight for them.
#include "practice/siege/Siege.h"

#include <algorithm>

namespace practice {

// Keeps each city's state on its shared record and moves it through a contest. An application or
// the weekly siege calls contest, which writes the two sides and the bracket; a separate
// "battleTime" starts the clock, and the world's tick then seats rivals and has the battle fought
// once that time has come. Between contests the holder's members collect coin, limited by a count
// kept with each player and cleared on a new day. The view actions only read this state, except
// that a visit by one of the two sides can start a waiting clock.
static constexpr Number coinPerRevenue = 10, specialGoldPerLevel = 2, recordsKept = 20;

bool City::isFoughtForBy(const Player& player) const {
    const std::string own = player.text("allianceUid");
    return isContested() && (own == text("attacker") || own == text("defender"));
}

std::vector<City> allCities() {
    std::vector<City> cities;
    for (const Data& each : specsOfGroup("ICity")) cities.emplace_back(each.text("id"));
    return cities;
}

static bool holds(const Player& player, const City& city) {
    // The holder is tested first, so a city that nobody holds belongs to no player, not even to
    // one without a legion.
    return city.holder() && city.holder().uid() == player.text("allianceUid");
}

// ---------------------------------------------------------------- the contest

using Stage = std::vector<Legion>;  // with none at its empty places

// The two of the final begin in different halves, and all other legions fall to them on the way.
static Stage drawBracket(const Legion& attacker, const Legion& defender) {
    // Each round pairs neighbours and the left one goes on, so these places decide who meets whom.
    // The legion at 1 meets the attacker in the first round, the one at 4 in the third, and the
    // one at 8 beats 9 and 12 before it falls in the fourth. The defender's half mirrors this from
    // 16 on.
    static constexpr size_t places[] = {1, 17, 8, 24, 9, 25, 4, 20, 12, 28};
    Stage stage(32);
    stage[0] = attacker;
    stage[16] = defender;
    const size_t* place = places;
    for (const Legion& other : allLegions()) {
        // Places are handed out in the order of allLegions. After ten others the table is used up,
        // and further legions are left out of the bracket.
        if (other != attacker && other != defender && place != std::end(places)) stage[*place++] = other;
    }
    return stage;
}

static std::string joined(const Stage& stage) {
    std::string names;
    for (const Legion& legion : stage) names += legion.name() + "@";
    return names;
}

static void contest(const City& city, const Legion& attacker) {
    // The attacker is taken out before a defender is chosen, since a city without a holder is
    // defended by the first legion that remains. The check stands before the first write, so a
    // refusal leaves the city uncontested.
    std::vector<Legion> others = allLegions();
    std::erase(others, attacker);
    require(!others.empty(), "没有可以交战的军团");
    const Legion defender = city.holder() ? city.holder() : others.front();
    city["attacker"] = attacker.uid();
    city["defender"] = defender.uid();
    // Seats and calls of an earlier contest must go, or lords would still be seated and rivals
    // counted as having come. The battle time is left to the caller: an application sets it at
    // once, the weekly siege does not.
    city["seats"] = city["called"] = object();

    Stage stage = drawBracket(attacker, defender);
    std::string bracket = joined(stage);
    while (stage.size() > 2) {
        Stage winners;
        // An empty place gives way to its neighbour, and two empty ones yield an empty place
        // again. The attacker stays at 0, while the defender moves from 16 to 8, 4, 2 and 1, so
        // these two are left.
        for (size_t i = 0; i < stage.size(); i += 2) winners.push_back(stage[i] ? stage[i] : stage[i + 1]);
        // The stage is replaced before it is written down. With 32, 16, 8, 4 and 2 places the text
        // holds five parts with four bars between them.
        bracket += "|" + joined(stage = winners);
    }
    city["bracket"] = bracket;
}

static bool mayApply(const Player& player, const City& city) {
    // Offices are compared by order, so Overseer and those that come before it pass. The action
    // makes the same checks itself, since this one only tells the client whether to offer the
    // attack.
    return findLegionOf(player) && officeOf(player) <= Office::Overseer && !city.isContested() && !holds(player, city);
}

ON_ACTION(CityApplyAttackAction, "cityId:text") {
    const City city(call.text("cityId"));
    const Legion legion = legionRunBy(player, Office::Overseer);
    require(!holds(player, city), "这已经是本军团的城池");
    require(!city.isContested(), "本城的报名已经截止");
    contest(city, legion);
    // The battle comes after 20 seconds of sign-up and 2 minutes of gathering, 140 seconds from
    // now. Gathering therefore begins by itself once the first 20 seconds are over.
    city["battleTime"] = now() + signUpTime + gatheringTime;
    legion.addEvent(player.text("name") + "报名攻打" + city.name());
}

static void describeContest(Json::Value& info, const City& city, const Player& player) {
    const std::string bracket = city.text("bracket");
    // During sign-up the bracket already exists but is held back. It shows from the gathering on
    // and remains visible after the contest for as long as its text is kept.
    const bool isDrawn = city.isGathering() || (!city.isContested() && !bracket.empty());
    info["攻打"] = mayApply(player, city);
    info["是否报名"] = city.isContested() && city.text("attacker") == player.text("allianceUid");
    info["是否能进入战场"] = city.isGathering() && city.isFoughtForBy(player);
    info["自己军团"] = player.text("allianceName");
    // Bars separate the rounds, so there is one round more than bars: four bars make five.
    info["场次"] = isDrawn ? static_cast<int>(std::ranges::count(bracket, '|')) + 1 : 0;
    info["32个报名"] = bracket.substr(0, bracket.find('|'));
    info["排位分组"] = isDrawn ? bracket : "";
    if (!city.isContested()) return;
    info["报名军团1"] = city.attacker().name();
    info["报名军团2"] = city.defender().name();
    if (isDrawn) info["最后剩余的战斗军团个数"] = 2;
}

// ---------------------------------------------------------------- collecting

static bool isCounted() { return definition("userProfileDefinition.citylimitTimesOpen").asBool(); }

static Number collected(const Player& player, const City& city) {
    // A city not yet collected from today has no entry, and an absent entry reads as 0.
    return player.hidden().json()["citiesCollected"][city.uid()].asInt64();
}

static Number collectionsLeft(const Player& player, const City& city) {
    // Without counting, a city yields once a day. The result is held at 0 in case the allowance is
    // smaller than what has been collected already.
    const Number allowed = isCounted() ? definedNumber("allianceDefinition.gainsCoinAndCropTimes") : 1;
    return holds(player, city) ? std::max<Number>(0, allowed - collected(player, city)) : 0;
}

// The first of a day brings gold and a pearl too.
static bool isNextSpecial(const Player& player, const City& city) {
    return isCounted() && holds(player, city) && collected(player, city) == 0;
}

static Number coinFor(const Player& player, const City& city) {
    // The technology works on the whole product: a revenue of 50 gives 500 coins before taxes are
    // applied.
    return withTechnology(player, Technology::Taxes, spec(city.uid()).number("revenue") * coinPerRevenue);
}
static Number goldOf(const City& city) { return spec(city.uid()).number("cityLevel") * specialGoldPerLevel; }

ON_ACTION(CityGainsCoinAction, "cityId:text") {
    const City city(call.text("cityId"));
    require(holds(player, city), "只有占领军团的成员才能征收");
    require(collectionsLeft(player, city) > 0, "今日的征收次数已经用完");
    std::string record = player.text("name") + "征收了" + std::to_string(coinFor(player, city)) + "银币";
    player.give("coin", coinFor(player, city));
    // This has to be asked before the count below goes up, since only a count of 0 makes a
    // collection special.
    if (isNextSpecial(player, city)) {
        player.give("gold", goldOf(city));
        player.give("pearl", 1);
        record += "、" + std::to_string(goldOf(city)) + "元宝";
    }
    player.hidden()["citiesCollected"][city.uid()] = collected(player, city) + 1;

    Json::Value& records = city["records"];
    // The newest record goes to the front, so cutting the list at twenty drops the oldest.
    records.insert(0, object({{"记录", record}, {"时间", now()}}));
    if (records.size() > recordsKept) records.resize(recordsKept);
}

ON_NEW_DAY { player.hidden().edit().removeMember("citiesCollected"); }

static void describeYield(Json::Value& info, const City& city, const Player& player) {
    const Data figures = spec(city.uid());
    for (const std::string figure : {"revenue", "water", "smelt", "business"}) info[figure + "City"] = figures.number(figure);
    info["征银"] = collectionsLeft(player, city) > 0;
    info["cityLevel"] = std::to_string(figures.number("cityLevel"));
    info["征收次数"] = std::to_string(collectionsLeft(player, city));
    info["征收可以领取的奖励"] = std::to_string(coinFor(player, city));
    info["特殊征收次数"] = isNextSpecial(player, city) ? "1" : "0";
    info["特殊征收元宝奖励"] = std::to_string(goldOf(city));
    info["能否查看记录"] = holds(player, city);
    if (holds(player, city)) info["征收记录"] = city.json()["records"];
}

// ---------------------------------------------------------------- the map

ON_ACTION(CityViewAction, "cityId:text") {
    const City city(call.text("cityId"));
    // The week's siege waits for somebody who can take part.
    if (city.isFoughtForBy(player) && !city.has("battleTime")) city["battleTime"] = now() + gatheringTime;

    // The clock may just have been started above. As it then ends exactly one gathering time from
    // now, the city already counts as gathering in this same answer.
    Json::Value& info = call.answer["城市信息"];
    if (city.holder()) info["拥有者名字"] = city.holder().name();
    describeYield(info, city, player);
    describeContest(info, city, player);
}

AFTER_ACTION(CityButtonShowAction) {
    for (const City& city : allCities()) {
        call.answer["城市占领信息"]["城市占领"].append(object({{"城ID", city.uid()},
                                                               {"占领军团", city.holder().name()},
                                                               {"军团国家", city.holder().number("country")},
                                                               {"是否显示", city.isContested()}}));
    }
}

// So that plain members have a battle too. One that has waited for them in vain begins by itself. The next comes an hour later:
// those who have gathered are still to see theirs.
static void besiegeWeekly(const City& city) {
    if (now() < city.number("nextSiege")) return;
    if (city.isContested()) {
        if (!city.has("battleTime")) city["battleTime"] = now() + gatheringTime;
        city["nextSiege"] = now() + hour;
        return;
    }
    // The date is written before a besieger is sought. If neither legion can attack, nothing more
    // is tried until next week.
    city["nextSiege"] = startOfWeek(now()) + 7 * day;
    const std::vector<Legion> legions = allLegions();
    for (const char* name : {"解烦营", "桃园盟"}) {
        const auto besieger = std::ranges::find(legions, name, &Legion::name);
        // The first name that exists and does not hold the city attacks. At the start 桃园盟 holds
        // City-4, so 解烦营 comes; should it hold the city later, 桃园盟 comes instead.
        if (besieger != legions.end() && *besieger != city.holder()) return contest(city, *besieger);
    }
}

ON_WORLD_START {
    static constexpr const char* holders[] = {"", "虎豹骑", "白毦兵", "桃园盟", "青州军", "江东水师"};
    for (size_t i = 0; i < std::size(holders); ++i) {
        const std::string id = "City-" + std::to_string(i + 1);
        // The whole record is replaced, so every start begins without contests or old collections.
        // The first city has an empty name in the table and starts without a holder.
        shared(id).edit() = object({{"uid", id}, {"records", list()}});
        if (*holders[i]) shared(id)["holder"] = legionNamed(holders[i]).uid();
    }
    besiegeWeekly(City("City-4"));
}

ON_WORLD_TIME {
    for (const City& city : allCities()) {
        // Rivals are seated before the battle is fought, so those who are due at the battle time
        // itself still take part.
        if (city.isGathering()) gatherRivals(city);
        if (city.has("battleTime") && now() >= city.number("battleTime")) fightBattle(city);
        // This comes after the battle, which may have changed the holder. The city then stands
        // free, and its next defender is picked by contest.
        if (city.holder().flag("isDisbanded")) city.edit().removeMember("holder");
    }
    besiegeWeekly(City("City-4"));
}

}  // namespace practice
