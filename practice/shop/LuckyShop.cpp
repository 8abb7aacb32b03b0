/*
 * Shows each player six bargains at a time, replaced after two hours or when he pays for a change.
 * The shelf itself is not stored: luckyShopFirst says where in the fixed list it begins, and
 * luckyShopBought holds the places already sold. Showing the shop restocks an expired shelf, while
 * buying refuses it.
 */
#include "practice/gem/Gems.h"
#include "practice/shop/Activities.h"

namespace practice {
namespace {

constexpr Number shelfLife = 2 * hour, offersAtOnce = 6;

// payment is the full price and tenths the part of it to pay: 40000 at 5 costs 20000, and 10 is no
// discount.
struct Bargain {
    std::vector<Goods> goods;
    std::string currency;
    Number payment, tenths = 10;
};

// Each stock is the next few of these.
std::vector<Bargain> bargains() {
    return {{{{"crop", 20000}}, "coin", 40000, 5},
            {{{gemId(0, 3)}}, "gold", 100, 8},
            {{{"gold", 100}, {"coin", 20000}, {"crop", 5000}}, premiumCurrency, 20},
            {{{"Equip-305"}}, "gold", 200, 7},
            {{{"token", 10}}, "crop", 15000},
            {{{"Equip-607"}}, premiumCurrency, 300, 9},
            {{{"coin", 100000}}, "gold", 100, 6},
            {{{gemId(1, 2)}}, "coin", 100000, 7},
            {{{"Equip-205"}}, "gold", 200, 5},
            {{{"exploits", 2000}}, "coin", 25000},
            {{{gemId(2, 4)}}, premiumCurrency, 60, 5},
            {{{"gold", 500}}, premiumCurrency, 50, 8},
            {{{"Equip-404"}}, "coin", 80000, 5}};
}

Bargain bargainAt(const Player& player, Number place) {
    const std::vector<Bargain> all = bargains();
    // Wraps around the list: with 13 bargains and a first of 12, the six places show entries 12,
    // 0, 1, 2, 3 and 4. Changing the list therefore changes shelves that players already have.
    return all[static_cast<size_t>((player.hidden().number("luckyShopFirst") + place) % std::ssize(all))];
}

bool isBought(const Player& player, Number place) {
    return player.hidden().json()["luckyShopBought"].isMember(std::to_string(place));
}

bool hasExpired(const Player& player) { return now() >= player.hidden().number("luckyShopEnd"); }

void restock(Player& player) {
    // The first shelf has none before it, so nothing is skipped then.
    if (player.hidden().has("luckyShopEnd")) player.hidden().add("luckyShopFirst", offersAtOnce);
    player.hidden()["luckyShopEnd"] = now() + shelfLife;
    player.hidden()["luckyShopBought"] = object();
}

bool mayRefresh(const Player& player) {
    return player.hidden().number("luckyShopRefreshes") < definedNumber("shopDefinition.luckyShopGoodsChangeTimes");
}

// The price rises with the changes made since the last new day: the first two cost coin, the third
// to fifth purpleCrystal, the later ones orangeCrystal, with 40 in place of 30 from the ninth.
Goods refreshPrice(const Player& player) {
    const Number done = player.hidden().number("luckyShopRefreshes");
    if (done < 2) return {"coin", 50000};
    if (done < 5) return {"purpleCrystal", 30};
    return {"orangeCrystal", done < 8 ? 30 : 40};
}

void tellShop(Call& call, const Player& player) {
    for (Number place = 0; place < offersAtOnce; ++place) {
        const Bargain bargain = bargainAt(player, place);
        Json::Value row = goodsRow(bargain.goods, bargain.currency, bargain.payment);
        row["打折数"] = static_cast<double>(bargain.tenths) / 10;
        row["是否已经购买"] = isBought(player, place);
        activityInfo(call, "luckyShop")["luckyShop"].append(row);
    }
    call.answer["今天是否可以刷新"] = mayRefresh(player);
    call.answer["changeType"] = refreshPrice(player).id;
    call.answer["money"] = refreshPrice(player).count;
    call.answer["下次刷新物品剩余时间"] = (player.hidden().number("luckyShopEnd") - now() + second - 1) / second;
}

}  // namespace

AFTER_ACTION(ShopActivityAction) {
    if (call.flag("changeLuckyShop")) {
        require(mayRefresh(player), "今日刷新次数已用完");
        // Read before the count goes up, because the count sets the price.
        const Goods price = refreshPrice(player);
        if (!payForGoods(call, player, price.id, price.count)) return;
        player.hidden().add("luckyShopRefreshes", 1);
    }
    // One restock is enough when a paid change meets an expired shelf.
    if (call.flag("changeLuckyShop") || hasExpired(player)) restock(player);
    tellShop(call, player);
}

ON_ACTION(ShopActivityLuckyShopBuyAction, "selectNum:int") {
    const Number place = call.number("selectNum");
    require(place >= 0 && place < offersAtOnce && !hasExpired(player), "商品已经下架");
    require(!isBought(player, place), "该商品已购买");
    const Bargain bargain = bargainAt(player, place);
    // Multiplied before the division, which would otherwise drop a remainder. When premium
    // currency is short, nothing is marked as bought and the shop is still told.
    if (payForGoods(call, player, bargain.currency, bargain.payment * bargain.tenths / 10)) {
        deliverGoods(call, player, bargain.goods);
        player.hidden()["luckyShopBought"][std::to_string(place)] = true;
    }
    tellShop(call, player);
}

ON_NEW_DAY { player.hidden()["luckyShopRefreshes"] = 0; }

}  // namespace practice
