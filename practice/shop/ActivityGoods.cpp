// The activities that sell a fixed list of goods: three exchanges, limited goods and uncommon ones.
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/shop/Activities.h"

#include <cmath>
#include <ctime>

namespace practice {
namespace {

constexpr Number coinBuysADay = 5, pearlExchangesAWeek = 3;

// The order of the first four fields matters, since many lists below fill them by position: goods,
// currency, payment, tenths.
struct Ware {
    std::vector<Goods> goods;
    std::string currency;
    Number payment = 0;
    Number tenths = 10;  // of the payment that are paid
    Goods gift = {"", 0};
    std::string material = "", ways = "";
    // Limited goods: others have bought some by midnight, and buy one more every few hours.
    Number limit = 0, soldAtMidnight = 0;
    bool isOpen = true;

    // Made from the goods alone, without currency or price. The client sends it back as "goodId",
    // and the counts of limited goods and of pearl exchanges are kept under it, so two wares of
    // one activity must not have the same goods.
    std::string id() const { return goodsRow(goods, "", 0)["goods"].asString(); }
    // Serves the price and the gift alike: at 5 tenths a payment of 400 becomes 200 and a gift of
    // 40 becomes 20. A fraction is dropped.
    Number lowered(Number amount) const { return amount * tenths / 10; }
};

// Built anew on each call, since one ware is open only on a sale day. An unknown activity has no
// wares, so a purchase with a wrong type ends in the refusal for goods that cannot be bought.
std::vector<Ware> waresOf(const std::string& activity) {
    const std::string premium = premiumCurrency;
    if (activity == "shopCoinBuy") {
        return {{{{"crop", 10000}}, "coin", 20000},       {{{"token", 5}}, "coin", 25000},
                {{{"exploits", 1000}}, "coin", 10000, 8}, {{{gemId(0, 1)}}, "coin", 30000},
                {{{"ShopGood-2"}}, "coin", 40000},        {{{"gold", 20}, {"token", 2}, {"crop", 2000}}, "coin", 50000}};
    }
    if (activity == "cropBuyToken") {
        return {{{{"token", 1}}, "crop", 2000},      {{{"token", 5}}, "crop", 10000},     {{{"token", 10}}, "crop", 20000, 9},
                {{{"token", 20}}, "crop", 40000, 8}, {{{"token", 30}}, "crop", 60000, 7}, {{{"token", 50}}, "crop", 100000, 6}};
    }
    if (activity == "shopPearlExchange") {
        return {{{{"coin", 100000}}, "pearl", 2}, {{{"gold", 100}}, "pearl", 3},  {{{gemId(1, 3)}}, "pearl", 4},
                {{{"ShopGood-3"}}, "pearl", 5},   {{{"Talent-104"}}, "pearl", 8}, {{{"Equip-106"}}, "pearl", 10}};
    }
    if (activity == "restrictions") {
        // Each ware here needs a limit above 0, because that alone turns on the checks, the count
        // and the extra fields of limited goods. The third one has 10 of 10 sold at midnight and
        // is therefore sold out all day.
        return {
            {.goods = {{"Equip-507"}},
             .currency = "gold",
             .payment = 400,
             .tenths = 5,
             .gift = {"gold", 40},
             .limit = 100,
             .soldAtMidnight = 37},
            {.goods = {{"gold", 100}, {"token", 5}, {"coin", 20000}},
             .currency = premium,
             .payment = 20,
             .limit = 50,
             .soldAtMidnight = 12},
            {.goods = {{"Talent-204"}}, .currency = premium, .payment = 100, .tenths = 7, .limit = 10, .soldAtMidnight = 10},
            {.goods = {{"Hero-23"}}, .currency = premium, .payment = 500, .limit = 20},
            {.goods = {{"crop", 50000}}, .currency = "coin", .payment = 100000, .tenths = 5, .limit = 200, .soldAtMidnight = 80},
            {.goods = {{gemId(2, 5)}}, .currency = "gold", .payment = 300, .limit = 30, .isOpen = isSaleDay()}};
    }
    if (activity != "uncommon") return {};
    // The first ware costs a gem of the grade below on top of the pearls. The one with ways is
    // only shown.
    return {{.goods = {{gemId(0, 6)}}, .currency = "pearl", .payment = 5, .material = gemId(0, 5)},
            {{{"Hero-30"}}, "pearl", 30},
            {{{"Equip-107"}}, "gold", 500, 8},
            {.goods = {{"Equip-707"}}, .currency = "coin", .payment = 900000, .ways = "参加幸运抽奖,在百战塔用橙水晶兑换"},
            {{{"Talent-304"}}, "pearl", 12},
            {{{"Tool-2", 3}}, premium, 200}};
}

// What was bought today.
Number countOf(const Data& counts, const Ware& ware) { return counts.json()["today"][ware.id()].asInt64(); }

// At ten in the morning three full spans of three hours have passed, so a ware with 37 sold at
// midnight stands at 40, plus what the players here have bought. The cap keeps the shown number
// from passing the limit. A ware that is not open counts no other buyers.
Number soldOf(const Ware& ware) {
    const Number byOthers = ware.isOpen ? ware.soldAtMidnight + (now() - startOfDay(now())) / (3 * hour) : 0;
    return std::min(ware.limit, byOthers + countOf(shared("limitedGoods"), ware));
}

std::string dateOf(Number time) {
    // The zone is added by hand and the result read as UTC, so the zone set on the machine has no
    // influence.
    const std::time_t seconds = (time + timeZone) / second;
    std::tm parts{};
    char text[32];
    std::strftime(text, sizeof text, "%m-%d %H:%M", gmtime_r(&seconds, &parts));
    return text;
}

void addLimit(Json::Value& row, const Ware& ware) {
    // A ware that is not open shows the next day's span. Either way it runs from 00:00 to 23:59 of
    // one day.
    const Number begin = startOfDay(now()) + (ware.isOpen ? 0 : day);
    row["limitNum"] = ware.limit;
    row["buyNum"] = soldOf(ware);
    row["begin"] = dateOf(begin);
    row["end"] = dateOf(begin + day - minute);
    row["isShow"] = ware.isOpen;
    // The two pictures are copies of fields that goodsRow() has set, so a row without an icon is
    // finished here.
    if (!row.isMember("icon")) return;
    row["天赋图片"] = row["icon"];
    row["颜色图片"] = row["color"];
}

Json::Value rowOf(const Ware& ware) {
    Json::Value row = goodsRow(ware.goods, ware.currency, ware.payment);
    row["打折数"] = static_cast<double>(ware.tenths) / 10;
    // At the full 10 tenths the row has no "discount" and no "describe", while the number above is
    // then 1.
    if (ware.tenths < 10) {
        row["discount"] = std::to_string(ware.tenths);
        row["describe"] = std::to_string(ware.tenths) + "折";
    }
    if (ware.gift.count > 0) addGift(row, ware.gift);
    if (ware.limit > 0) addLimit(row, ware);
    row["needMaterial"] = ware.material;
    row["way"] = ware.ways;
    row["canbuy"] = ware.ways.empty() ? 1 : 0;
    return row;
}

void listWares(Call& call, const std::string& activity) {
    for (const Ware& ware : waresOf(activity)) activityInfo(call, activity)[activity].append(rowOf(ware));
}

// Each exchange adds an id that ends in "@", so the signs count the exchanges:
// "Talent-104@Equip-106@" leaves 1 of 3.
Number pearlExchangesLeft(const Player& player) {
    return pearlExchangesAWeek - std::ranges::count(player.text("pearlExchange"), '@');
}

void tellTimesLeft(Call& call, const Player& player) {
    call.answer["今天剩余购买次数"] = coinBuysADay - player.hidden().number("coinBuysToday");
    call.answer["本周限定兑换总次数"] = pearlExchangesAWeek;
    call.answer["本周限定兑换剩余次数"] = pearlExchangesLeft(player);
}

void requireAllowance(const Player& player, const std::string& activity, const Ware& ware) {
    // Looks at the first goods only, which is enough while a hero is sold alone, as in the lists
    // above.
    require(!findHero(player, ware.goods[0].id), "已拥有该武将");
    if (activity == "shopCoinBuy") {
        require(player.hidden().number("coinBuysToday") < coinBuysADay, "今日兑换次数已用完");
    } else if (activity == "shopPearlExchange") {
        require(pearlExchangesLeft(player) > 0, "本周兑换次数已用完");
        // With a "@" on both sides only a whole id matches, not one that is the end or the
        // beginning of another. The one put in front serves the first id of the list.
        require(("@" + player.text("pearlExchange")).find("@" + ware.id() + "@") == std::string::npos, "本周已兑换过该物品");
    } else if (ware.limit > 0) {
        require(ware.isOpen, "限购尚未开启");
        require(soldOf(ware) < ware.limit, "该商品已售罄");
    }
}

// Its branches mirror those of requireAllowance(). A new kind of allowance needs a branch in both,
// or it is checked but not used up.
void countPurchase(Player& player, const std::string& activity, const Ware& ware) {
    if (activity == "shopCoinBuy") player.hidden().add("coinBuysToday", 1);
    else if (activity == "shopPearlExchange") player["pearlExchange"] = player.text("pearlExchange") + ware.id() + "@";
    else if (ware.limit > 0) shared("limitedGoods")["today"][ware.id()] = countOf(shared("limitedGoods"), ware) + 1;
}

}  // namespace

AFTER_ACTION(ShopActivityAction) {
    for (const char* activity : {"shopCoinBuy", "cropBuyToken", "shopPearlExchange", "restrictions", "uncommon"})
        listWares(call, activity);
    tellTimesLeft(call, player);
}

ON_ACTION(ShopActivityBuyAction, "goodId:text money:real type:text hasDiscount:bool") {
    const std::string activity = call.text("type");
    const std::vector<Ware> wares = waresOf(activity);
    const auto ware = std::ranges::find(wares, call.text("goodId"), &Ware::id);
    require(ware != wares.end() && ware->ways.empty(), "该商品不能购买");
    const Number price = ware->lowered(ware->payment);
    // The client's price may be off by less than 1, as its fraction is dropped here: for a price
    // of 200 it may send 200.5, but not 201.
    require(std::abs(call.real("money") - static_cast<double>(price)) < 1, "商品价格已变化");
    requireAllowance(player, activity, *ware);

    // On false the request ends before anything is handed over or counted.
    if (!payForGoods(call, player, ware->currency, price)) return;
    if (!ware->material.empty()) takeGem(player, ware->material);
    deliverGoods(call, player, ware->goods);
    if (ware->gift.count > 0) giveGoods(player, {ware->gift.id, ware->lowered(ware->gift.count)});
    countPurchase(player, activity, *ware);
    tellTimesLeft(call, player);
    // The stock has changed, so the answer brings the limited goods again with their new numbers.
    if (ware->limit > 0) listWares(call, activity);
}

// This count belongs to all players together and is emptied once for the world, unlike the
// allowances below, which each player has for himself.
ON_WORLD_NEW_DAY { shared("limitedGoods")["today"] = object(); }

// The allowance for coins starts afresh every day, the one for pearls only on the day that begins
// a week.
ON_NEW_DAY {
    if (!player.isPlayable()) return;
    player.hidden()["coinBuysToday"] = 0;
    if (startOfDay(now()) == startOfWeek(now())) player["pearlExchange"] = "";
}

}  // namespace practice
