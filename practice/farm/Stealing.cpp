// The neighbours' farms, and thefts from them and from the player's.
#include "practice/farm/Farm.h"
#include "practice/neighbours/Neighbours.h"
#include "practice/shop/Goods.h"

namespace practice {
namespace {

constexpr const char* herbGem = "InlayItem-10002";

// The time until the next crop is ripe, or 0 when one is. The upper bound of the clamp is the
// shortest wait so far: crops due in 90 and 30 minutes give 30. It goes by the end times, so a
// status that has not been renewed does no harm.
Number waitOf(const Player& owner) {
    Number wait = nothingToWaitFor;
    for (const Json::Value& plot : owner.hidden().json()["plots"]) {
        if (plot["status"].asInt64() != PlotStatus::empty) wait = std::clamp<Number>(plot["endTime"].asInt64() - now(), 0, wait);
    }
    return wait;
}

// Of the seven, the fourth has nothing ripe and the fifth has sown nothing.
void tend(Player& owner, int number) {
    // One row for each plot in order: the seed, how far it has grown, and how much has been stolen
    // from it already.
    constexpr struct {
        const char* seed;
        Number percentGrown, stolen;
    } crops[] = {{"ISeed-3", 20, 0}, {"ISeed-5", 70, 0}, {"ISeed-4", 100, 0}, {"ISeed-6", 100, 6}, {immortalHerb, 100, 0}};
    // Counted from 0, so number 3 is the fourth: his two plots are 20 and 70 percent grown, and
    // neither is ripe.
    const int sown = number == 4 ? 0 : number == 3 ? 2 : 5;
    owner.hidden()["farmHero"] = number == 4 ? "" : number % 2 ? "Hero-17" : "Hero-12";
    for (int id = 0; id < sown; ++id) {
        Json::Value& plot = plotOf(owner, id);
        // The third plot varies by neighbour among eight seeds: number 0 gets ISeed-4, number 5
        // gets ISeed-1.
        const Data seed = seedSpec(id == 2 ? "ISeed-" + std::to_string(1 + (number + 3) % 8) : crops[id].seed);
        // The start is moved back by the part already grown. At 100 percent the end time is now,
        // so the crop is ripe at once.
        sow(plot, seed, now() - seed.number("maturingTime") * minute * crops[id].percentGrown / 100);
        // After the sowing, which sets the stolen count to 0.
        plot["stolenCount"] = crops[id].stolen;
        plot["plantLevel"] = 1 + (number + id) % 5;
    }
}

void tendAll() {
    int number = 0;
    // The place in the list decides which farm a neighbour gets, so the order of the neighbours
    // matters.
    for (Player* owner : neighbours()) tend(*owner, number++);
}

}  // namespace

// The records below pick neighbours by index up to 5, so there must be at least six of them. They
// are entered from the oldest to the newest for each owner.
ON_WORLD_START {
    tendAll();
    Player& player = playerOf(knownPlayer);
    const std::vector<Player*> thieves = neighbours();
    recordTheft(player, "farm", player, object({{"inlayName", "珍珠"}, {"isPearl", true}}), now() - 8 * day);
    recordTheft(player, "farm", player, object({{"inlayName", "珍珠"}, {"isPearl", true}, {"isFull", true}}), now() - 7 * day);
    recordTheft(player, "farm", *thieves[5], object({{"thiefCount", 1}, {"inlayName", goodsName(herbGem)}}), now() - day);
    recordTheft(player, "farm", *thieves[2], object({{"thiefCount", 2}}), now() - 2 * hour);
    recordTheft(*thieves[0], "farm", *thieves[1], object({{"thiefCount", 6}}), now() - hour);
}

// Sowing anew also clears the lists of thieves, so the player can steal again from a plot he has
// robbed the day before.
ON_WORLD_NEW_DAY { tendAll(); }

ON_ACTION(PlantGetUserAction) { call.answer["userlist2"] = offerNeighbours(player, "farm", "minChengshoushijian", waitOf); }

ON_ACTION(PlantIninStolenAction, "uid:text") { describeFarm(call, playerOf(call.text("uid"))); }

// A thief takes two plants, as long as less than a third is gone. The immortal herb gives each one a gem, and stays whole.
ON_ACTION(PlantStolenfruitAction, "uid:text plantId:int") {
    Player& victim = victimOf(player, call.text("uid"), "plantSearchLevelUp");
    Json::Value& plot = plotOf(victim, call.number("plantId"));
    require(plot["isOpen"].asBool() && plot["status"].asInt64() == PlotStatus::ripe, "作物暂时不可摸金！");
    const std::string thieves = plot["plantStolenRecords"].asString();
    // The marks around both sides make whole ids match: without them "12" would be found in
    // "112@5".
    if (("@" + thieves + "@").find("@" + player.uid() + "@") != std::string::npos) {
        call.answer["msg"] = "偷过了还来！";
        return;
    }
    plot["plantStolenRecords"] = thieves.empty() ? player.uid() : thieves + "@" + player.uid();

    const Data seed = seedSpec(plot["cropId"].asString());
    if (seed.text("id") == immortalHerb) {
        giveGoods(player, {herbGem});
        recordTheft(victim, "farm", player, object({{"thiefCount", 1}, {"inlayName", goodsName(herbGem)}}));
        call.answer["msg"] = "获得1个" + goodsName(herbGem);
        return;
    }
    // The third is taken from the plain count of the seed, without the bonus of the land. A count
    // of 21 allows 7, so three thieves get 2, the fourth gets 1 and the fifth is refused.
    const Number count = std::min<Number>(2, seed.number("maturingCount") / 3 - plot["stolenCount"].asInt64());
    require(count > 0, "被偷惨了，在来我放狗了！");
    // The owner's harvest is reduced by this number.
    plot["stolenCount"] = plot["stolenCount"].asInt64() + count;
    store(player, "fruits", seed.text("id"), count);
    recordTheft(victim, "farm", player, object({{"thiefCount", count}}));
    call.answer["msg"] = "摸到" + std::to_string(count) + "个" + seed.text("maturingCNName");
}

}  // namespace practice
