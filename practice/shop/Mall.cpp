/*
 * Lists the shelves of the mall and sells from them. A purchase finds its offer by working out
 * each offer's id anew and comparing it with the one the client sends back, so listing and buying
 * must share idOf. It then checks the terms, takes the price, delivers and, for a bundle, records
 * the contents. That record limits a bundle to one a day and is emptied on a new day, when the red
 * dots are also switched on again.
 */
#include "practice/hero/Heroes.h"
#include "practice/shop/Catalogue.h"

#include <cmath>

namespace practice {
namespace {

// Reads the id out of a goodsRow built only for this, so that it equals the one in the row the
// client got.
std::string idOf(const Offer& offer) {
    return offer.bundle.empty() ? goodsRow(offer.goods, "", 0)["goods"].asString() : "Package-" + offer.bundle;
}

// Rounded as the client shows it.
Number afterDiscount(const Offer& offer, Number amount) {
    // A discount is the tenths to pay, and 0 means none. 99 at 7.5 is 74.25 and becomes 74; by
    // default an exact half goes to the even number, so 30 at 7.5, which is 22.5, becomes 22.
    return offer.discount > 0 ? std::llrint(static_cast<double>(amount) * offer.discount / 10) : amount;
}

std::vector<Goods> raisedGoods(const Offer& offer) {
    std::vector<Goods> goods = offer.goods;
    // raise is a percentage, rounded down: 500 with a raise of 20 becomes 600, but 5 with a raise
    // of 10 stays 5.
    for (Goods& each : goods) each.count += each.count * offer.raise / 100;
    return goods;
}

// A bundle is sold every day, so it holds gold in the place of a hero whom the player has.
std::vector<Goods> bundleContents(const Player& player, const Offer& offer) {
    std::vector<Goods> goods = offer.goods;
    std::ranges::replace_if(
        goods, [&](const Goods& each) { return bool(findHero(player, each.id)); }, Goods{"gold", 1000});
    return goods;
}

// What the day's bundles have brought, under their names, as their panels go on to list it.
const Json::Value& bundlesBought(const Player& player) { return player.hidden().json()["bundlesBought"]; }

// The name of the bundle is the key, so two bundles of the same name would share one purchase a
// day.
bool hasBought(const Player& player, const Offer& offer) { return bundlesBought(player).isMember(offer.bundle); }

Json::Value describeContents(const std::vector<Goods>& goods) {
    Json::Value contents = list();
    for (const Goods& each : goods) contents.append(object({{"商品", prizeText(each)}}));
    return contents;
}

// "7.5折"
std::string captionOf(const Offer& offer) {
    char text[32];
    std::snprintf(text, sizeof text, "%g折", offer.discount);
    return text;
}

const char* discountKey(const Offer& offer) { return offer.isForTomorrow ? "tomorrowDiscount" : "discount"; }

Json::Value bundleRow(const Player& player, const Offer& offer) {
    Json::Value row = object({{"goods", idOf(offer)},
                              {"goodsName", offer.bundle},
                              {"description", "每日限购一次"},
                              {"currency", offer.currency},
                              {"payment", offer.payment},
                              {"canbuy", 1},
                              {"isPackage", true},
                              {"canPackageBuy", !hasBought(player, offer)},
                              {"isPackageTorrow", offer.isForTomorrow}});
    // After the purchase the recorded contents are shown. Worked out again, they would list 1000
    // gold in the place of the hero he has just received.
    row["套餐物品"] =
        hasBought(player, offer) ? bundlesBought(player)[offer.bundle] : describeContents(bundleContents(player, offer));
    return row;
}

void addActivityTerms(Json::Value& row, const Offer& offer) {
    static constexpr std::pair<const char*, const char*> twins[] = {
        {"goods", "activityGoods"},       {"goodsName", "activityGoodsName"}, {"description", "activityDescription"},
        {"currency", "activityCurrency"}, {"payment", "activityPayment"},     {"descriptionGift", "activityDescriptionGift"},
        {"giftNum", "activityGiftNum"}};
    for (const auto& [plain, twin] : twins) {
        // Rows without a gift have no gift fields, so those twins are left out.
        if (row.isMember(plain)) row[twin] = row[plain];
    }
    // goodsNum keeps the plain count and the twin gets the raised one: "500" beside "600" for a
    // raise of 20.
    row["activityGoodsNum"] = goodsRow(raisedGoods(offer), "", 0)["goodsNum"];
    row[offer.isForTomorrow ? "isTomorrowActivity" : "isActivity"] = true;
}

Json::Value rowOf(const Player& player, const Offer& offer) {
    Json::Value row = offer.bundle.empty() ? goodsRow(offer.goods, offer.currency, offer.payment) : bundleRow(player, offer);
    // Comes before addActivityTerms, which copies the gift's text and number from the row.
    if (offer.gift.count > 0) addGift(row, offer.gift);
    if (offer.raise > 0) addActivityTerms(row, offer);
    if (offer.discount > 0) {
        row[discountKey(offer)] = offer.discount;
        row["describe"] = captionOf(offer);
    }
    if (!offer.ways.empty()) {
        // An offer with ways is shown but not sold; the purchase refuses it as well.
        row["canbuy"] = 0;
        row["way"] = offer.ways;
    }
    return row;
}

template <class Visit>
void forEachOffer(Visit visit) {
    for (Number tab = 0; tab < mallTabs; ++tab) {
        // Counts the shelves within a tab, empty ones too, so "1_0" is the first shelf of tab 1.
        int place = 0;
        for (const MallShelf& shelf : shelvesOf(tab)) {
            for (const Offer& offer : shelf.offers) visit(offer, std::to_string(tab) + "_" + std::to_string(place));
            ++place;
        }
    }
}

void tellRedDots(Call& call) {
    std::string shelves, goods;
    forEachOffer([&](const Offer& offer, const std::string& shelf) {
        if (!offer.isNew) return;
        // A shelf is named once for each new offer on it, so it can appear several times.
        shelves += shelf + "@";
        goods += idOf(offer) + "|" + shelf + "@";
    });
    call.answer["红点显示"] = shelves;
    call.answer["显示红点的优惠物品id"] = goods;
}

}  // namespace

ON_ACTION(ShopGoodsListAction, "mainType:int secondType:int") {
    const std::vector<MallShelf> shelves = shelvesOf(call.number("mainType"));
    // A tab with one shelf ignores secondType.
    const Number place = shelves.size() == 1 ? 0 : call.number("secondType");
    Json::Value& info = call.answer["商城信息"] = object({{"今明两天的打折物品", list()}});
    // A place out of range is not refused; the answer just has no shelf in it.
    if (place >= 0 && place < std::ssize(shelves)) {
        const MallShelf& shelf = shelves[static_cast<size_t>(place)];
        for (const Offer& offer : shelf.offers) {
            info[shelf.key].append(rowOf(player, offer));
            // A cell reads the discount of a bundle from its row, and any other from this list.
            if (offer.discount <= 0 || !offer.bundle.empty()) continue;
            info["今明两天的打折物品"].append(
                object({{"goods", idOf(offer)}, {discountKey(offer), offer.discount}, {"describe", captionOf(offer)}}));
        }
    }

    constexpr Number gemsTab = 4;
    std::string gemKeys;
    for (const MallShelf& shelf : shelvesOf(gemsTab)) gemKeys += shelf.key + ":";
    call.answer["inlayItems"] = gemKeys;

    call.answer["活动是否显示红点"] = player.hidden().flag("hasUnseenShopActivities");
    // The dots are told on the first listing after they were switched on, and the next line
    // switches them off.
    if (player.flag("showShopRed")) tellRedDots(call);
    player["showShopRed"] = false;
}

ON_ACTION(ShopGoodsBuyAction, "goodId:text money:real type:int goodsUrl:text hasDiscount:bool isActivity:bool isPackage:bool") {
    // Holds a copy of the offer, for use after the walk. If several offers have the same id, the
    // last one visited counts.
    std::optional<Offer> found;
    forEachOffer([&](const Offer& offer, const std::string&) {
        if (idOf(offer) == call.text("goodId")) found = offer;
    });
    require(found && found->ways.empty(), "该商品不能购买");
    const Offer& offer = *found;
    require(!offer.isForTomorrow, "该商品明日才能购买");
    const Number price = afterDiscount(offer, offer.payment);
    // The client's price is only compared and not charged. The tolerance of 0.5 allows for its own
    // rounding: 22.5 is accepted for 22.
    require(std::abs(call.real("money") - static_cast<double>(price)) <= 0.5, "商品价格已变化");
    if (offer.bundle.empty()) require(!findHero(player, offer.goods[0].id), "已拥有该武将");
    else require(!hasBought(player, offer), "该礼包今日已购买");

    if (!payForGoods(call, player, offer.currency, price)) return;
    // Settled before delivery, since afterwards findHero would find the new hero and the record
    // would name gold instead.
    const std::vector<Goods> goods = offer.bundle.empty() ? raisedGoods(offer) : bundleContents(player, offer);
    deliverGoods(call, player, goods);
    // The discount cuts the gift too: a gift of 100 at 7.5 brings 75.
    if (offer.gift.count > 0) giveGoods(player, {offer.gift.id, afterDiscount(offer, offer.gift.count)});
    if (!offer.bundle.empty()) player.hidden()["bundlesBought"][offer.bundle] = describeContents(goods);
}

ON_NEW_DAY {
    if (!player.isPlayable()) return;
    player.hidden()["bundlesBought"] = object();
    player["showShopRed"] = true;
}

}  // namespace practice
