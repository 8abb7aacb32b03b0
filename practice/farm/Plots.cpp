// The player's own plots, and the hero who works them.
#include "practice/farm/Farm.h"
#include "practice/hero/Heroes.h"
#include "practice/neighbours/Neighbours.h"
#include "practice/rivals/Rivals.h"

#include <algorithm>
#include <sstream>

namespace practice {
namespace {

// Plot ids count from 0, so ids 0 to 5 are free and id 6 is the one that must be opened.
constexpr Number freePlots = 6;
constexpr Number vipForLastPlot = 6, evolutionPercent = 3;

// The id, the land level and the marks for being open are left alone, so emptying a plot does not
// cost the player what he paid for the land.
void clear(Json::Value& plot) {
    plot["status"] = PlotStatus::empty;
    for (const char* key : {"cropId", "plantStolenRecords"}) plot[key] = "";
    for (const char* key : {"startTime", "endTime", "protectedTime", "plantTime", "stolenCount"}) plot[key] = 0;
}

// The seventh has been taken back from the known player, until he next recharges. A card or VIP opens all.
bool isOpen(const Player& owner, const Json::Value& plot) {
    if (plot["plantId"].asInt64() < freePlots || owner.number("shortVipType") > 0 || vipStateOf(owner) >= vipForLastPlot)
        return true;
    // Both conditions must hold: the plot was open once, and a recharge is later than the time
    // noted at the start. A recharge alone does not open a plot that has never been open.
    return plot["isOpenBefore"].asBool() && owner.number("lastChargeTime") > owner.hidden().number("farmLastCharge");
}

void grow(Json::Value& plot) {
    // An empty plot has 0 as its end time, which any clock has passed, so without this return it
    // would turn ripe.
    if (plot["status"].asInt64() == PlotStatus::empty) return;
    const Number start = plot["startTime"].asInt64(), end = plot["endTime"].asInt64();
    // The client counts in whole seconds, and may be a part of one ahead.
    const Number time = now() + second;
    // The status is worked out anew from the two times, so it does not matter how long nobody
    // looked. A crop of 60 minutes is sown for the first 30, then growing, and ripe from minute
    // 60, each a second early.
    plot["status"] = time >= end ? PlotStatus::ripe : time >= (start + end) / 2 ? PlotStatus::growing : PlotStatus::sown;
}

// The lookup goes through plotsOf, so the check sees the right to the plot as it is now, and the
// caller gets a status that fits the clock.
Json::Value& openPlotOf(Player& owner, const Call& call) {
    Json::Value& plot = plotOf(owner, call.number("plantId"));
    require(plot["isOpen"].asBool(), "这块田地还不能使用");
    return plot;
}

// In the city the farm looks as its crops do.
void showRipeCrops(Player& player) {
    if (!player.isPlayable()) return;
    const Json::Value& plots = plotsOf(player);
    // A ripe crop on a closed plot does not count, since the player could not harvest it.
    player["isFarmCanGet"] = std::any_of(plots.begin(), plots.end(), [](const Json::Value& plot) {
        return plot["isOpen"].asBool() && plot["status"].asInt64() == PlotStatus::ripe;
    });
}

bool isInfantry(const Data& hero) { return specOf(hero).text("vocation") == "步将"; }

}  // namespace

// Gives the stored plots themselves, so what a caller changes in them is kept. Each call renews
// status and "isOpen" first; code that reads the hidden plots directly sees them as they were at
// the last call.
Json::Value& plotsOf(Player& owner) {
    Json::Value& plots = owner.hidden()["plots"];
    for (Json::Value& plot : plots) {
        grow(plot);
        plot["isOpen"] = isOpen(owner, plot);
        // This mark is set but not taken back here. When a card runs out, "isOpen" falls to false
        // while the mark stays, and a later recharge can then open the plot again.
        if (plot["isOpen"].asBool()) plot["isOpenBefore"] = true;
    }
    return plots;
}

// The id serves as the index into the list, which holds because the plots are appended in the
// order of their ids and are not moved afterwards.
Json::Value& plotOf(Player& owner, Number plantId) {
    Json::Value& plots = plotsOf(owner);
    require(plantId >= 0 && plantId < plots.size(), "没有这块田地");
    return plots[static_cast<int>(plantId)];
}

// Clearing first removes the thieves and the stolen count of the former crop. The time may lie in
// the past, which gives a crop that is already partly grown; a maturing time of 90 ends 90 minutes
// after it.
void sow(Json::Value& plot, const Data& seed, Number time) {
    clear(plot);
    plot["status"] = PlotStatus::sown;
    plot["cropId"] = seed.text("id");
    plot["plantTime"] = seed.number("maturingTime");
    plot["startTime"] = time;
    plot["endTime"] = time + seed.number("maturingTime") * minute;
}

// Nothing but the status marks the farmer, so whoever sets it must free the former one first, as
// PlantHeroSelectAction does.
Record farmHeroOf(const Player& owner) { return owner.findItem("PHero", "status", HeroStatus::farming); }

// A closed plot looks empty, and keeps nobody busy. What grows there shows again when it opens.
static Json::Value shownPlotsOf(Player& owner) {
    // This has to be a copy: clearing the stored plots would destroy the crops that are only meant
    // to be hidden.
    Json::Value plots = plotsOf(owner);
    for (Json::Value& plot : plots) {
        if (!plot["isOpen"].asBool()) clear(plot);
    }
    return plots;
}

void describeFarm(Call& call, Player& owner) {
    call.answer["Plants"] = shownPlotsOf(owner);
    call.answer["PlantCount"] = farmSetting("plantCount");
    call.answer["nowTime"] = std::to_string(now() / second);
    call.answer["stolenRecord"] = theftRecords(owner, "farm");
    call.answer["hero"] = farmHeroOf(owner).uid();
    // Without a farming hero among his own, the owner shows the one noted in "farmHero", which is
    // how the neighbours get theirs.
    call.answer["iHeroId"] = farmHeroOf(owner) ? farmHeroOf(owner).text("itemId") : owner.hidden().text("farmHero");
}

ON_START {
    player.hidden()["farmLastCharge"] = now();
    for (Number id = 0; id < farmSetting("plantCount"); ++id) {
        Json::Value plot =
            object({{"plantId", id}, {"plantLevel", 1}, {"isOpenBefore", id == freePlots && player.uid() == knownPlayer}});
        clear(plot);
        // Appending in ascending order makes the index equal to "plantId", on which plotOf relies.
        player.hidden()["plots"].append(plot);
    }
    showRipeCrops(player);
}

// A crop can ripen while the player does nothing, so the mark is renewed here as well as after his
// actions.
ON_TIME { showRipeCrops(player); }
AFTER_EVERY_ACTION { showRipeCrops(player); }

ON_ACTION(PlantInitAction) { describeFarm(call, player); }

// The crops grow by the clock, whatever the client thinks.
ON_ACTION(PlantStateUpAction, "uid:text plantId:int toState:int") { describeFarm(call, playerOf(call.text("uid"))); }

// ---------------------------------------------------------------- the work

ON_ACTION(PlantStartSowAction, "seedId:text plantId:int heroId:text") {
    Json::Value& plot = openPlotOf(player, call);
    const std::string seedId = call.text("seedId");
    require(plot["status"].asInt64() == PlotStatus::empty, "这块田地已经播种");
    // Below this level a player sows without a hero. From it on, the hero named by the client must
    // be the one who farms.
    if (player.number("level") >= farmSetting("plantSearchLevelUp"))
        require(farmHeroOf(player) && farmHeroOf(player).uid() == call.text("heroId"), "请先派遣务农的武将");
    if (player.hidden().json()["seeds"][seedId].asInt64() < 1) {
        call.answer["msg"] = "种子用完啦！";
        return;
    }
    store(player, "seeds", seedId, -1);
    const bool evolves = chance(evolutionPercent);
    // The chosen seed is spent either way. In three of a hundred cases the herb grows instead,
    // with its own maturing time.
    sow(plot, seedSpec(evolves ? immortalHerb : seedId));
    call.answer["msg"] = evolves ? immortalHerb : "";
}

ON_ACTION(PlantDeleteAction, "plantId:int") {
    clear(openPlotOf(player, call));
    call.answer["delete"] = "true";
}

// Each level of the land adds a fifth.
ON_ACTION(PlantHarvestfruitAction, "plantId:int seedId:text") {
    Json::Value& plot = openPlotOf(player, call);
    if (plot["status"].asInt64() != PlotStatus::ripe) {
        call.answer["message"] = "没有可以收获的作物";
        return;
    }
    const Data seed = seedSpec(plot["cropId"].asString());
    // Multiplying before dividing keeps the fifths exact until the end. With a maturing count of
    // 30, land of level 3 and 6 stolen, this is 30 * 7 / 5 - 6 = 36.
    const Number count = seed.number("maturingCount") * (4 + plot["plantLevel"].asInt64()) / 5 - plot["stolenCount"].asInt64();
    const Record hero = farmHeroOf(player);
    const Number experience = hero ? count * seed.number("crop") : 0;
    store(player, "fruits", seed.text("id"), count);
    if (hero) giveExperience(player, hero, experience);
    // Only now, because clearing also resets the crop id and the stolen count used above.
    clear(plot);
    // This replaces the whole answer, so the reward for the herb has to come after it.
    call.answer = object({{"count", count},
                          {"fruitName", seed.text("maturingCNName")},
                          {"exp", experience},
                          {"plantCount", farmSetting("plantCount")}});
    if (seed.text("id") == immortalHerb)
        rewardFind(call, player, "farm", "耕种", farmSetting("pearlPlantLimit"), object({{"inlayName", "珍珠"}}));
}

ON_ACTION(PlantLevelUpAction, "plantId:int") {
    Json::Value& plot = openPlotOf(player, call);
    std::istringstream prices(definition("userProfileDefinition.levelUpNeedGold").asString());
    std::string price;
    // The prices stand in one text, parted by "&", and the loop stops at the entry for the present
    // level: at level 2 it has read two and pays the second. When the list runs out, the land is
    // at its top. Levels start at 1, so a price has been read before it is turned into a number.
    for (Number level = 0; level < plot["plantLevel"].asInt64(); ++level)
        require(static_cast<bool>(std::getline(prices, price, '&')), "土地等级已经达到满级");
    player.pay("gold", std::stoll(price));
    plot["plantLevel"] = plot["plantLevel"].asInt64() + 1;
}

// ---------------------------------------------------------------- the hero

// The one who farms comes back; another takes his place.
ON_ACTION(PlantHeroSelectAction, "heroId:text") {
    const Record hero = hiredHero(player, call.text("heroId")), former = farmHeroOf(player);
    if (former) {
        // The shown plots are asked, not the stored ones, so a crop on a closed plot does not hold
        // the hero back.
        for (const Json::Value& plot : shownPlotsOf(player))
            require(plot["status"].asInt64() == PlotStatus::empty, "武将还在农忙中～");
        former["status"] = HeroStatus::idle;
    }
    // Choosing the hero who farms already just calls him home; he is idle by now and stays so.
    if (hero == former) return;
    require(isInfantry(hero), "只有步将才能耕种");
    require(hero.number("status") == HeroStatus::idle, "该武将另有任务");
    hero["status"] = HeroStatus::farming;
}

ON_ACTION(PlantHeroAction) {
    Json::Value& uids = call.answer["heros"] = list();
    for (const Record& hero : player.items("PHero")) {
        if (hero.flag("isEmploied") && isInfantry(hero)) uids.append(hero.uid());
    }
}

AFTER_ACTION(HeroSelectAction) {
    if (call.number("type") == 2) call.answer["武将id"] = farmHeroOf(player).uid();
}

}  // namespace practice
