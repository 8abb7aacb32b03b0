/*
 * Builds the shelves of the mall's tabs. shelvesOf() picks one builder by the number of the tab,
 * and the builder puts together its shelves from fixed lists or from the game's definitions.
 * Heroes, equipment and talents get their prices from their colour through byQuality(), gems from
 * their own definition. Nothing is stored between calls. Some marks are set by position after a
 * shelf is filled, so the order of the lists is part of their meaning.
 */
#include "practice/shop/Catalogue.h"

#include "practice/gem/Gems.h"

namespace practice {
namespace {

const std::string premium = premiumCurrency;

// Whatever stands here stands on no other shelf, where it would have other terms.
std::vector<MallShelf> weeklyOffers() {
    // Made on each call because the last three offers depend on the day: on a sale day they are in
    // force, on other days they are marked for tomorrow.
    return {
        {"本周优惠信息",
         {{.goods =
               {{"Hero-17"}, {"Equip-104"}, {gemId(0, 2), 3}, {"Talent-303"}, {"ShopGood-2"}, {"Tool-1", 2}, {"coin", 50000}},
           .currency = premium,
           .payment = 300,
           .bundle = "猛将礼包",
           .discount = 6},
          {.goods = {{"crop", 20000}, {"token", 10}, {"exploits", 2000}},
           .currency = "gold",
           .payment = 120,
           .bundle = "出征礼包",
           .isNew = true},
          {.goods = {{gemId(0, 6)}}, .currency = "gold", .payment = 500, .gift = {"coin", 5000}, .discount = 8, .isNew = true},
          {.goods = {{"coin", 200000}}, .currency = "gold", .payment = 160, .gift = {"crop", 2000}, .raise = 50},
          {.goods = {{"ShopGood-1"}}, .currency = premium, .payment = 100, .discount = 5},
          {.goods = {{"Tool-1"}}, .currency = "gold", .payment = 80},
          {.goods = {{"Tool-2"}}, .currency = premium, .payment = 60},
          {.goods = {{"Talent-1104", 3}}, .currency = premium, .payment = 900, .discount = 7.5},
          {.goods = {{"gold", 300}, {"token", 20}, {"coin", 60000}}, .currency = premium, .payment = 50, .gift = {"crop", 10000}},
          {.goods = {{"Equip-903"}}, .currency = "gold", .payment = 600, .discount = 7, .isForTomorrow = !isSaleDay()},
          {.goods = {{"crop", 80000}}, .currency = "gold", .payment = 100, .raise = 25, .isForTomorrow = !isSaleDay()},
          {.goods = {{"Equip-506"}, {"gold", 200}},
           .currency = premium,
           .payment = 200,
           .bundle = "名驹礼包",
           .isForTomorrow = !isSaleDay()}}}};
}

std::vector<MallShelf> resourceShelves() {
    return {{"资源信息",
             {{.goods = {{"coin", 50000}}, .currency = "gold", .payment = 50, .isNew = true},
              {.goods = {{"coin", 500000}}, .currency = "gold", .payment = 500, .discount = 8},
              {.goods = {{"crop", 10000}}, .currency = "coin", .payment = 20000, .raise = 50},
              {.goods = {{"token", 10}}, .currency = "gold", .payment = 40, .gift = {"crop", 500}},
              {.goods = {{"gold", 1000}}, .currency = premium, .payment = 100, .gift = {"gold", 100}},
              {.goods = {{"coin", 50000}, {"crop", 20000}, {"token", 100}}, .currency = premium, .payment = 60},
              {.goods = {{"ShopGood-2"}}, .currency = "gold", .payment = 30},
              {.goods = {{"ShopGood-3"}}, .currency = premium, .payment = 30},
              {.goods = {{"exploits", 1000}}, .currency = "crop", .payment = 5000},
              {.goods = {{"token", 5}}, .currency = "exploits", .payment = 2500},
              {.goods = {{"Tool-3"}}, .currency = "gold", .payment = 60},
              {.goods = {{"gold", 10000}}, .currency = premium, .payment = 950}}}};
}

// The dearer a quality, the harder its currency.
Offer byQuality(const Data& kind, Number weight) {
    // The price is for weight 1. A white hero of weight 3 costs 15000 coins, an orange one of
    // weight 6 costs 1800 of the premium currency.
    static const std::map<std::string, std::pair<std::string, Number>> prices = {
        {"白", {"coin", 5000}}, {"绿", {"coin", 20000}}, {"蓝", {"gold", 40}},  {"黄", {"gold", 100}},
        {"红", {"gold", 200}},  {"紫", {premium, 100}},  {"橙", {premium, 300}}};
    // A colour that has no price makes at() throw, so a new quality needs a line in the table
    // first.
    const auto& [currency, price] = prices.at(kind.text("color"));
    return {.goods = {{kind.text("id")}}, .currency = currency, .payment = price * weight};
}

std::vector<MallShelf> heroShelves() {
    MallShelf best{"极品武将信息", {}};
    for (const char* id : {"Hero-15", "Hero-23", "Hero-30"}) best.offers.push_back(byQuality(spec(id), 6));
    // Both marks go by the place in the list of ids: 1 is Hero-23 and 2 is Hero-30. They must be
    // set before best is copied into the shelves, for later changes would not reach the copy.
    best.offers[1].isNew = true;
    best.offers[2].ways = "参加幸运抽奖,在活动中用珍珠兑换";

    std::vector<MallShelf> shelves{best};
    // Heroes of the other colours get no shelf and can be seen only among the best.
    for (const std::string color : {"紫", "黄", "绿", "白"}) {
        MallShelf& shelf = shelves.emplace_back(MallShelf{color + "色武将信息", {}});
        for (const Data& hero : specsOfGroup("IHero")) {
            // A hero among the best costs six times the price of his colour, so he is left out
            // here, where he would cost three times.
            const bool isBest =
                std::ranges::any_of(best.offers, [&](const Offer& each) { return each.goods[0].id == hero.text("id"); });
            if (hero.text("color") == color && !isBest) shelf.offers.push_back(byQuality(hero, 3));
        }
    }
    return shelves;
}

std::vector<MallShelf> gemShelves() {
    using Types = std::vector<std::pair<const char*, std::vector<Number>>>;
    // The numbers are gem types, the first argument of gemId(). Both tables sell types 0 to 6; the
    // longer one has more types and puts several on one shelf.
    static const Types seven = {{"攻石信息", {0}},       {"防石信息", {1}},       {"兵石信息", {2}},      {"免混乱宝石信息", {5}},
                                {"免眩晕宝石信息", {4}}, {"免睡眠宝石信息", {3}}, {"免减怒宝石信息", {6}}};
    static const Types eight = {{"攻防兵石信息", {0, 1, 2}}, {"免疫宝石信息", {3, 4, 5, 6}},
                                {"混乱石信息", {7}},         {"催眠石信息", {9}},
                                {"眩晕石信息", {8}},         {"辅攻石信息", {17}},
                                {"治疗石信息", {18}},        {"辅助宝石信息", {10, 11, 12, 13, 14, 15, 16}}};
    // The names are joined by "&", so seven signs mean eight sub-categories. Any other number
    // falls back to the table of seven.
    const bool hasEight = std::ranges::count(definition("shopDefinition.shopItemProject")[4].asString(), '&') == 7;
    std::vector<MallShelf> shelves;
    for (const auto& [key, types] : hasEight ? eight : seven) {
        MallShelf& shelf = shelves.emplace_back(MallShelf{key, {}});
        // A shelf of one type shows the five grades 0 to 4. A shelf of several takes only 0, 2 and
        // 4 to stay short: three types make 9 offers instead of 15. With the grade in the outer
        // loop, the cheap grades of all its types come first.
        for (Number grade = 0; grade<5; grade += types.size()> 1 ? 2 : 1) {
            for (const Number type : types) {
                const std::string id = gemId(type, grade);
                shelf.offers.push_back({.goods = {{id}}, .currency = "gold", .payment = 2 * spec(id).number("gold")});
            }
        }
    }
    return shelves;
}

std::vector<MallShelf> equipmentShelves() {
    // The number is the hundreds of the ids: 6 stands for Equip-601 to Equip-607, where the last
    // digit is the quality. The order of the parts decides the places used at the end of this
    // function.
    static constexpr std::pair<const char*, int> parts[] = {{"兵书", 6}, {"坐骑", 5}, {"武器", 1}, {"宝物", 7},
                                                            {"铠甲", 4}, {"头盔", 2}, {"盾牌", 3}};
    constexpr int bestQuality = 7;
    std::vector<MallShelf> shelves{{"极品装备信息", {}}};
    for (const auto& [name, hundreds] : parts) {
        const auto piece = [first = 100 * hundreds](int quality) {
            return byQuality(spec("Equip-" + std::to_string(first + quality)), 1);
        };
        // Fetched by front() each time, because adding a shelf can move the vector and leave an
        // older reference dangling.
        shelves.front().offers.push_back(piece(bestQuality));
        MallShelf& shelf = shelves.emplace_back(MallShelf{name + std::string("装备信息"), {}});
        // Goes from 6 down to 1, as the seventh quality is on the first shelf already.
        for (int quality = bestQuality - 1; quality > 0; --quality) shelf.offers.push_back(piece(quality));
    }
    // Place 3 among the best is the fourth part, so this is Equip-707.
    shelves[0].offers[3].ways = "在百战塔用橙水晶兑换,参加幸运抽奖";
    // Shelf 0 has the best pieces, so shelf 2 is the second part. Its first offer has quality 6
    // and its second is Equip-505.
    shelves[2].offers[1].isNew = true;
    return shelves;
}

std::vector<MallShelf> talentShelves() {
    std::vector<MallShelf> shelves;
    // Runs along with the colours, from 4 for the first to 1 for the last. The id is the kind in
    // hundreds plus this number, so the first shelf has Talent-104, Talent-204 and so on to
    // Talent-804.
    int quality = 4;
    for (const std::string color : {"紫", "黄", "绿", "白"}) {
        MallShelf& shelf = shelves.emplace_back(MallShelf{color + "色天赋信息", {}});
        for (int kind = 1; kind <= 8; ++kind)
            shelf.offers.push_back(byQuality(spec("Talent-" + std::to_string(100 * kind + quality)), 1));
        --quality;
    }
    return shelves;
}

}  // namespace

std::vector<MallShelf> shelvesOf(Number mainType) {
    static constexpr std::vector<MallShelf> (*tabs[mallTabs])() = {weeklyOffers, nullptr,          resourceShelves, heroShelves,
                                                                   gemShelves,   equipmentShelves, talentShelves};
    // Tab 1 has no builder. It gives an empty list, just as a number below 0 or from 7 on does, so
    // a caller must be ready for no shelves.
    return mainType >= 0 && mainType < mallTabs && tabs[mainType] ? tabs[mainType]() : std::vector<MallShelf>{};
}

}  // namespace practice
