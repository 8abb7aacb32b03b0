// What crystals buy. A player has sixteen goods of each kind on offer, until he pays for others or the day ends.
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/talent/Talents.h"

#include <algorithm>

namespace practice {
namespace {

// Sells equipment, gems and talents for purple or orange crystals. Opening the exchange draws a
// random selection from the full stock of a kind and keeps it in the player's hidden data, where a
// purchase must find its goods again with their price. Equipment marked for crystals can also be
// bought directly from its specification. Both ways end in the same payment and delivery.
enum Kind : Number { Equipment = 1, Gems, Talents };
constexpr unsigned goodsOnOffer = 16;

Json::Value goodsAt(const std::string& id, Number price, bool isOrange) {
    return object(
        {{"id", id}, {"exchangeType", int(isOrange)}, {"purple", isOrange ? 0 : price}, {"orange", isOrange ? price : 0}});
}

bool isForCrystals(const Data& piece) {
    return piece.number("saleType") == definedNumber("equipDefinition.saleTypeCrystalExchange");
}

Json::Value goodsOfPiece(const Data& piece) {
    // Other pieces get their price from their worth in coins, rounded down: 12000 coins make 24
    // purple crystals.
    if (!isForCrystals(piece)) return goodsAt(piece.text("id"), piece.number("coin") / 500, false);
    return goodsAt(piece.text("id"), piece.number("exchangeNumber"),
                   piece.number("exchangeType") == definedNumber("equipDefinition.exchangeTypeOrangeC"));
}

Json::Value goodsOfTalent(const Data& talent) {
    const bool isBest = talent.text("color") == "紫";
    // Green costs 15 purple and purple 30 orange; what remains, yellow once white is left out,
    // costs 50 purple.
    Json::Value goods = goodsAt(talent.text("id"), talent.text("color") == "绿" ? 15 : isBest ? 30 : 50, isBest);
    for (const char* key : {"name", "color", "description"}) goods[key] = talent.text(key);
    for (const char* key : {"icon", "type"}) goods[key] = talent.number(key);
    return goods;
}

std::vector<Json::Value> stockOf(Number kind) {
    std::vector<Json::Value> stock;
    if (kind == Equipment) {
        for (const Data& piece : specsOfGroup("IEquip")) {
            if (isForCrystals(piece) || piece.text("color") == "黄") stock.push_back(goodsOfPiece(piece));
        }
    } else if (kind == Gems) {
        for (Number type = 0; type < gemTypes; ++type) {
            // Grades 0 and 1 cost 10 and 25 purple, grade 2 costs 10 + 5 * 2 = 20 orange. Types
            // with a lower top grade offer fewer.
            for (Number grade = 0; grade <= std::min<Number>(2, topGemGrade(type)); ++grade)
                stock.push_back(goodsAt(gemId(type, grade), grade == 1 ? 25 : 10 + 5 * grade, grade == 2));
        }
    } else if (kind == Talents) {
        for (const Data& talent : specsOfGroup("ITalent")) {
            if (talent.has("description") && talent.text("color") != "白") stock.push_back(goodsOfTalent(talent));
        }
    }
    // An unknown kind falls through the branches above and is refused here.
    require(!stock.empty(), "没有这类兑换");
    return stock;
}

Json::Value drawOffer(Number kind) {
    std::vector<Json::Value> stock = stockOf(kind);
    Json::Value offer = list();
    while (offer.size() < goodsOnOffer && !stock.empty()) {
        // Drawn goods leave the stock, so one entry is not offered twice, and a stock below
        // sixteen is offered whole. The copy into the offer must come before the erasing, which
        // invalidates the iterator.
        const auto drawn = stock.begin() + roll(0, std::ssize(stock) - 1);
        offer.append(*drawn);
        stock.erase(drawn);
    }
    return offer;
}

Json::Value& offerOf(Player& player, Number kind) { return player.hidden()["crystalOffers"][std::to_string(kind)]; }

void buy(Player& player, Number kind, const Json::Value& goods) {
    const bool isOrange = goods["exchangeType"].asBool();
    const char* purse = isOrange ? "orangeCrystalNum" : "purpleCrystalNum";
    // The price is taken from the goods that the server built, not from the call. Payment precedes
    // delivery, so a lack of crystals gives nothing.
    require(player.add(purse, -goods[isOrange ? "orange" : "purple"].asInt64()) >= 0, isOrange ? "橙水晶不足" : "紫水晶不足");
    const std::string id = goods["id"].asString();
    if (kind == Equipment) giveEquipment(player, id);
    else if (kind == Gems) giveGem(player, id);
    else giveTalent(player, id);
}

}  // namespace

ON_ACTION(BaiZhanExchangeAction, "changeType:int flushType:int") {
    const Number kind = call.number("changeType"), price = definedNumber("battleDefinition.baiZhanRefreshGold");
    const bool refreshes = call.number("flushType") != 0;
    if (refreshes) player.pay("gold", price);
    // The first opening of a kind draws without payment; later ones show the kept offer until he
    // refreshes it.
    if (refreshes || offerOf(player, kind).isNull()) offerOf(player, kind) = drawOffer(kind);
    call.answer["兑换列表"]["兑换物品"] = offerOf(player, kind);
    call.answer["刷新商品需要元宝数"] = price;
}

ON_ACTION(CrystalExchangeAction, "itemId:text type:int") {
    const Number kind = call.number("type");
    // A copy, so that the goods found in it stay valid while buy() changes the player. Goods stay
    // on offer after a purchase and can be bought again.
    const Json::Value offer = offerOf(player, kind);
    const auto goods =
        std::find_if(offer.begin(), offer.end(), [&](const Json::Value& each) { return each["id"] == call.text("itemId"); });
    // Also refuses when no offer was drawn yet, since the list is then null and holds nothing.
    require(goods != offer.end(), "商品已经更换，请重新打开");
    buy(player, kind, *goods);
    if (kind == Talents) call.answer["天赋超过警告上限"] = talentWarning(player);
}

ON_ACTION(CrystalEquipExchangeAction, "equipItemId:text") {
    const Data piece = spec(call.text("equipItemId"));
    // With this check goodsOfPiece() takes the price set for crystals, and its price from coins
    // does not apply.
    require(isForCrystals(piece), "这件装备不能兑换");
    buy(player, Equipment, goodsOfPiece(piece));
}

// Drops the offers of every kind together. The next opening draws anew, and until then purchases
// by offer are refused.
ON_NEW_DAY { player.hidden().edit().removeMember("crystalOffers"); }

}  // namespace practice
