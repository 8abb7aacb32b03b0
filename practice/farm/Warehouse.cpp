// Seeds and fruits, and the month's ranking by the points that fruits bring.
#include "practice/farm/Farm.h"
#include "practice/legion/Legions.h"
#include "practice/ranking/Contests.h"
#include "practice/rivals/Rivals.h"

#include <chrono>

namespace practice {
namespace {

// The fruits a player sells and the figures set for the rivals go into the same points field, so
// they compete in one ranking.
constexpr Contest monthly{"plantIntegral", "lastMonthPlantTop", "lastMonthPlantReward", "userProfileDefinition.plantTopReward"};

bool isFirstOfMonth(Number time) {
    using namespace std::chrono;
    // The time is moved into the local zone before it is cut to whole days since 1970. The
    // constant is written with its namespace because std::chrono has a "day" too.
    return year_month_day(sys_days(days((time + timeZone) / practice::day))).day() == 1d;
}

// True only in the last hour of a month: on 31 January at 23:30 the day is not the first, but an
// hour later it is.
bool isSettling() { return !isFirstOfMonth(now()) && isFirstOfMonth(now() + hour); }

void letRivalsFarm() {
    // The points follow from the level alone, with the remainder as a scatter. Level 20 gives 280
    // + 1060 % 90 = 350. They replace the old ones and are not added to them.
    for (Player* rival : rivals()) (*rival)[monthly.points] = rival->number("level") * 14 + rival->number("level") * 53 % 90;
}

Json::Value rowsOf(const Player& player, const std::string& shelf) {
    const Json::Value& counts = player.hidden().json()[shelf];
    Json::Value rows = list();
    for (const std::string& id : counts.getMemberNames()) rows.append(object({{"seedId", id}, {"count", counts[id]}}));
    return rows;
}

}  // namespace

// The ids come from the client, and this check keeps those of other goods off the shelves.
Data seedSpec(const std::string& id) {
    const Data seed = spec(id);
    require(seed.text("class") == "ISeed", "这不是种子");
    return seed;
}

// A count that falls to 0 is removed, so the warehouse lists no empty rows. With 3 on the shelf,
// -3 removes the entry and -4 is refused.
void store(Player& player, const std::string& shelf, const std::string& seedId, Number count) {
    Json::Value& counts = player.hidden()[shelf];
    const Number rest = counts[seedId].asInt64() + count;
    require(rest >= 0, "仓库里没有这么多");
    if (rest > 0) counts[seedId] = rest;
    else counts.removeMember(seedId);
}

ON_ACTION(PlantInitWarehouseAction) {
    for (const char* shelf : {"seeds", "fruits"}) call.answer[shelf] = rowsOf(player, shelf);
}

ON_ACTION(PlantBuySeedAction, "seedId:text num:int unLock:bool") {
    // A seed with another value of "openType" meets none of the conditions below.
    enum : Number { byFarmLevel = 0, byCard = 1, notSold = 3 };
    const std::string id = call.text("seedId");
    const Data seed = seedSpec(id);
    const Record farm = player.item("PPlant", "farm");
    const Record building = player.findItem("PBuilding", "itemId", definition("buildingDefinition.buildingItemIdNongchang"));
    const std::string unlocked = farm.text("unLockSeeds");
    // Only seeds with a price in gold need unlocking, and just once. The "&" around both sides
    // keeps ISeed-1 from being found in ISeed-12.
    const bool needsGold = seed.number("lockGold") > 0 && ("&" + unlocked + "&").find("&" + id + "&") == std::string::npos;
    require(seed.number("openType") != notSold, "商店不出售这种种子");
    require(seed.number("openType") != byCard || player.number("shortVipType") > 0, "需要周卡或月卡");
    require(seed.number("openType") != byFarmLevel || building.number("level") >= seed.number("level"), "农场等级不足");

    if (call.flag("unLock")) {
        require(needsGold, "这种种子不需要解锁");
        player.pay("gold", seed.number("lockGold"));
        farm["unLockSeeds"] = unlocked.empty() ? id : unlocked + "&" + id;
        // Unlocking buys no seeds; that takes a second call without the flag.
        return;
    }
    const Number count = call.number("num");
    require(!needsGold, "这种种子还没有解锁");
    require(count >= 1 && count <= farmSetting("seedMaxNum"), "购买数量不正确");
    player.pay("coin", count * seed.number("price"));
    store(player, "seeds", id, count);
    call.answer["msg"] = "购买了" + std::to_string(count) + "个" + seed.text("cnname");
}

ON_ACTION(PlantSellAction, "seedId:text count:int seedOrFruit:int") {
    const Data seed = seedSpec(call.text("seedId"));
    const Number count = call.number("count");
    // A count below 1 has to stop here, because store would turn its negative into an addition.
    require(count >= 1, "出售数量不正确");
    if (call.number("seedOrFruit") == 0) {
        // Halved after multiplying, so 3 seeds at 5 bring 7 and not 6.
        const Number silver = count * seed.number("price") / 2;
        // Taken before the silver is given, since store refuses when there are too few.
        store(player, "seeds", seed.text("id"), -count);
        player.give("coin", silver);
        call.answer["msg"] = "获得" + std::to_string(silver) + "银币";
    } else if (isSettling()) {
        call.answer["msg"] = "正在结算排行榜！暂停兑换果实~";
    } else {
        const Number grain = withTechnology(player, Technology::Farming, count * seed.number("crop"));
        store(player, "fruits", seed.text("id"), -count);
        player.give("crop", grain);
        // The points come from the plain count; the technology raises only the grain.
        player.give(monthly.points, count * seed.number("integral"));
        call.answer["msg"] = "获得" + std::to_string(grain) + "粮草";
    }
}

ON_ACTION(PlantLastMonthReceiveAction) { monthly.claim(player); }

ON_WORLD_START { letRivalsFarm(); }

// The old month is settled before the rivals get new points, which would otherwise overwrite those
// being ranked.
ON_WORLD_NEW_DAY {
    if (!isFirstOfMonth(now())) return;
    monthly.settle();
    letRivalsFarm();
}

}  // namespace practice
