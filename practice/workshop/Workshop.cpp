/*
 * Turns the production turns of a day into stock of goods, and stock into coin or gems. The single
 * and the bulk action both settle a turn first, free or forced with gold, and then go through
 * produce(), which finds or adds the record, trains its level and fills its stock. setStock()
 * writes the number and the income together, so that a sale can pay out the stored income. The
 * count of turns and the forced price are kept on the player, and the new day resets both.
 */
#include "practice/building/Buildings.h"
#include "practice/gem/Gems.h"
#include "practice/kit/Kit.h"
#include "practice/package/Pearls.h"

namespace practice {
namespace {

constexpr Number plainYield = 20, raisedYield = 30;
constexpr Number productionsPerLevel = 5, productionsForPearls = 10, pearlsAtGoal = 2;
constexpr Number firstForcedPrice = 2, highestForcedPrice = 10;

Number setting(const std::string& key) { return definedNumber("workShopDefinition." + key); }
Number storeSize() { return definedNumber("formulaDefinition.goodsProductionStoreMax"); }

// std::stoi() throws on text that does not begin with a number, so ask this of goods only.
Number gemTypeOf(const Data& kind) { return std::stoi(kind.text("exchangeType")); }
// The tab on which they stand.
Number categoryOf(const Data& kind) { return std::max<Number>(0, gemHole(gemTypeOf(kind)) - 2); }

// Tab 0 is open to all, tab 1 hangs on one switch, and the rest need a switch as well as their id
// in a list.
bool isOnOffer(const Data& kind) {
    if (categoryOf(kind) == 0) return true;
    if (categoryOf(kind) == 1) return definition("gemDefinition.openMianYiInlays").asBool();
    // The "@" added at the end lets the last id of the list be found in the same way as those
    // before it.
    const std::string offers = definition("gemDefinition.auxiliaryInlays").asString() + "@";
    return definition("gemDefinition.openAuxiliaryInlays").asBool() && offers.find(kind.text("id") + "@") != std::string::npos;
}

// Empty until the first production of this kind; produce() then adds the record.
Record findGoods(const Player& player, const Data& kind) { return player.findItem("PGoods", "goodsId", kind.text("id")); }
bool isFull(const Player& player, const Data& kind) { return findGoods(player, kind).number("number") >= storeSize(); }
bool hasProductionsLeft(const Player& player) { return player.number("productionGoodsTimes") < setting("productionTimesMax"); }

void setStock(const Record& goods, Number stock) {
    // On tab 0 at level 1 a piece brings 50 * 1 + 20 * 1 = 70, so a stock of 20 has an income of
    // 1400. The level is part of the price: whoever changes it must set the stock again.
    const Number price = 50 * (categoryOf(spec(goods.text("goodsId"))) + 1) + 20 * goods.number("level");
    goods["number"] = stock;
    goods["income"] = stock * price;
}

// Practice makes better goods: each level takes longer than the one before.
void practise(const Record& goods, const Data& kind) {
    // Indexed by categoryOf(), so the order of the names must follow the tabs.
    static constexpr const char* topLevels[] = {"levelMax", "mianYiLevelMax", "fuZhuLevelMax"};
    const Number level = goods.number("level");
    // At the top level the first test ends it and "times" is no longer counted. Below that, level
    // 1 needs 5 productions and level 2 needs 10, counted anew from zero after each rise.
    if (level >= setting(topLevels[categoryOf(kind)]) || goods.add("times", 1) < productionsPerLevel * level) return;
    goods["times"] = 0;
    goods["level"] = level + 1;
}

void useProduction(Player& player, bool clearsCoolDown) {
    require(hasProductionsLeft(player), "今日生产次数已用完");
    // Counted before the cool-down is chosen, because the choice below asks again whether any
    // productions are left.
    player.add("productionGoodsTimes", 1);
    // After the last one of a day there is nothing to wait for: forced ones follow at once.
    useCoolDown(player, CoolDown::Production, hasProductionsLeft(player) ? setting("productionCD") : 0,
                setting("productionUpperLimit"), clearsCoolDown);
}

void payForcedProduction(Player& player) {
    // Gold is taken only once the free productions are used up.
    require(!hasProductionsLeft(player), "还有免费生产次数");
    const Number price = player.number("forceProductionGoodsMoney");
    player.pay("gold", price);
    // The price climbs 2, 3, 4 and so on; the ninth forced production of a day costs 10, and so do
    // those after it.
    player["forceProductionGoodsMoney"] = std::min(price + 1, highestForcedPrice);
}

// The caller has already settled the turn and made sure that there is room.
void produce(Call& call, Player& player, const Data& kind) {
    const bool isRaised = call.flag("upOutput");
    // Paid anew for each production, so a bulk action with "upOutput" pays it in every round.
    if (isRaised) player.pay("gold", setting("upProductionMoney"));
    Record goods = findGoods(player, kind);
    if (!goods) goods = player.addItem("PGoods", object({{"goodsId", kind.text("id")}, {"level", 1}}));
    // Before setStock(), whose income must be reckoned with the new level.
    practise(goods, kind);
    // What goes beyond the store is lost: with room for 100, a stock of 90 and a yield of 20 end
    // at 100.
    setStock(goods, std::min(storeSize(), goods.number("number") + (isRaised ? raisedYield : plainYield)));

    // Counts productions of all goods together and is not reset by the new day, so the 10th, the
    // 20th and so on bring pearls.
    if (player.hidden().add("productions", 1) % productionsForPearls == 0)
        rewardWithPearls(call, player, pearlsAtGoal, "作坊生产");
}

}  // namespace

ON_ACTION(GoodsProductionAction, buildingKeys, "type:int upOutput:bool goodsId:text") {
    const Data kind = spec(call.text("goodsId"));
    // The class is tested first: isOnOffer() reads fields that belong to goods.
    require(kind.text("class") == "IGoods" && isOnOffer(kind), "不能生产这种商品");
    // Tested before any turn or gold is spent, since a full store would gain nothing.
    require(!isFull(player, kind), "库存已满，请先卖出或交换");
    if (call.number("type") == setting("productionTypePay")) payForcedProduction(player);
    else useProduction(player, call.flag("isClearTime"));
    produce(call, player, kind);
}

// Fills the goods of one tab to the brim, first with free productions and then with forced ones at
// their rising price.
ON_ACTION(GoodsSuperProductionAction, buildingKeys, "type:int upOutput:bool") {
    bool hasProduced = false;
    for (const Data& kind : specsOfGroup("IGoods")) {
        if (categoryOf(kind) != call.number("type") || !isOnOffer(kind)) continue;
        while (!isFull(player, kind)) {
            // The flag clears the cool-down, without which the next round would have to wait.
            if (hasProductionsLeft(player)) useProduction(player, true);
            else payForcedProduction(player);
            produce(call, player, kind);
            hasProduced = true;
        }
    }
    // Fails when the tab has no goods on offer or all of them were full from the start.
    require(hasProduced, "库存已满，请先卖出或交换");
}

ON_ACTION(GoodsSellAction, buildingKeys, "goodsUid:text") {
    const Record goods = player.item("PGoods", call.text("goodsUid"));
    require(goods.number("number") > 0, "没有可以卖出的商品");
    // The income must be given before the stock is emptied, which sets it to zero.
    player.give("coin", goods.number("income"));
    setStock(goods, 0);
}

ON_ACTION(GoodsExchangeAction, buildingKeys, "goodsUid:text") {
    const Record goods = player.item("PGoods", call.text("goodsUid"));
    // Using up the stock exactly is allowed; only a negative rest is refused.
    const Number rest = goods.number("number") - setting("exchangeInlayGoodsNum");
    require(rest >= 0, "商品数量不足");
    setStock(goods, rest);
    // The gem's level is one below that of the goods: goods of level 3 ask gemId() for 2.
    giveGem(player, gemId(gemTypeOf(spec(goods.text("goodsId"))), goods.number("level") - 1));
}

ON_START {
    player["forceProductionGoodsMoney"] = firstForcedPrice;
    for (const Record& goods : player.items("PGoods")) setStock(goods, goods.number("number"));
}

ON_NEW_DAY {
    player["productionGoodsTimes"] = 0;
    player["forceProductionGoodsMoney"] = firstForcedPrice;
}

}  // namespace practice
