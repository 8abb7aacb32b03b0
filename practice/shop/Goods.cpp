/*
 * Turns an id and a count into something a player owns, and into the text by which the client
 * shows it. An id is looked up first among the resources, which are numbers of the profile, and
 * otherwise as a specification, whose class decides how it is stored and described. A sale runs
 * through goodsRow for the offer, payForGoods for the price, and then deliverGoods, which may
 * follow only when the payment returned true. Sale days depend on a count of midnights shared by
 * all players.
 */
#include "practice/shop/Goods.h"

#include "practice/bonus/WeeklyPearls.h"
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/talent/Talents.h"

namespace practice {
namespace {

// The id is what other code names and property is the key in the profile; they can differ, as
// "purpleCrystal" is kept under "purpleCrystalNum". prizeKind is the word that prizeText puts
// before the "@".
struct Resource {
    const char *id, *property, *name, *prizeKind;
};
constexpr Resource resources[] = {
    {"gold", "gold", "元宝", "Gold"},
    {"coin", "coin", "银币", "Coin"},
    {"crop", "crop", "粮草", "Crop"},
    {"token", "token", "军令", "Token"},
    {"exploits", "exploits", "战功", "Exploits"},
    {"prestige", "prestige", "威望", "Prestige"},
    {"pearl", "pearl", "珍珠", "pearl"},
    {"purpleCrystal", "purpleCrystalNum", "紫水晶", "PurpleCrystal"},
    {"orangeCrystal", "orangeCrystalNum", "橙水晶", "OrangeCrystal"},
    {premiumCurrency, "xuanBi", "玄币", "XuanBi"},
};

// Contents of one tool. giveGoods multiplies them by the count, so three of "Tool-1" bring 150
// purpleCrystal.
const std::map<std::string, Goods> toolContents = {
    {"Tool-1", {"purpleCrystal", 50}}, {"Tool-2", {"orangeCrystal", 20}}, {"Tool-3", {"prestige", 500}}};

const Resource* findResource(const std::string& id) {
    // The id given is a std::string, so the entries are compared by their characters and not by
    // pointer.
    const auto* found = std::ranges::find(resources, id, &Resource::id);
    return found == std::end(resources) ? nullptr : found;
}

// Keeps one record for each itemId. A new record is made without a number, and the add at the end
// serves both the new and the old stack.
void addToStack(Player& player, const std::string& className, const Data& kind, Number count) {
    Record stack = player.findItem(className, "itemId", kind.text("id"));
    if (!stack) {
        stack = player.addItem(className, object({{"itemId", kind.text("id")}, {"level", 1}}));
        if (className == "PShopGood") {
            for (const char* key : {"name", "icon"}) stack[key] = kind.text(key);
        }
    }
    stack.add("number", count);
}

void describeItem(Json::Value& row, const Goods& goods) {
    const Data kind = spec(goods.id);
    const std::string className = kind.text("class");
    row["goods"] = goods.id;
    row["goodsName"] = kind.text("name");
    row["goodsNum"] = std::to_string(goods.count);
    row["description"] = className == "IHero"    ? kind.text("color") + "色" + kind.text("vocation")
                         : className == "IEquip" ? std::to_string(kind.number("limit")) + "级可用"
                                                 : kind.text("description");
    // Only a talent's row carries icon, type and color besides the common fields.
    if (className != "ITalent") return;
    for (const char* key : {"icon", "type"}) row[key] = kind.number(key);
    row["color"] = kind.text("color");
}

// Joins several resources into one row: gold 100 and coin 20000 become the id
// "Resource-gold100coin20000", the names "gold@coin" and the amounts "100@20000". The counts are
// part of the id, so another amount is another id.
void describeResources(Json::Value& row, const std::vector<Goods>& goods) {
    std::string id = "Resource-", names, amounts;
    for (const Goods& each : goods) {
        // Has to be taken before names grows, since names is empty only in the first round.
        const std::string separator = names.empty() ? "" : "@";
        id += each.id + std::to_string(each.count);
        names += separator + each.id;
        amounts += separator + std::to_string(each.count);
    }
    row["goods"] = id;
    row["goodsName"] = names;
    row["goodsNum"] = amounts;
    // With a single resource names is its bare id, which goodsName can look up; a joined string
    // would not be found.
    row["description"] = goods.size() == 1 ? goodsName(names) + "补给" : "资源组合";
}

}  // namespace

void giveGoods(Player& player, const Goods& goods) {
    if (const Resource* resource = findResource(goods.id)) return player.give(resource->property, goods.count);
    const Data kind = spec(goods.id);
    const std::string className = kind.text("class");
    if (className == "IHero") {
        // The count plays no part for a hero, and one whom the player has already brings nothing.
        if (!findHero(player, goods.id)) giveHero(player, goods.id, false);
    } else if (className == "IEquip") {
        for (Number i = 0; i < goods.count; ++i) giveBestEquipment(player, goods.id);
    } else if (className == "ITalent") {
        for (Number i = 0; i < goods.count; ++i) giveTalent(player, goods.id);
    } else if (className == "IInlayItem") {
        giveGem(player, goods.id, goods.count);
    } else if (className == "IShopGood" || className == "IBox") {
        // The player's class has the name of the specification's with "P" for "I": "IBox" is
        // stacked as "PBox".
        addToStack(player, "P" + className.substr(1), kind, goods.count);
    } else {
        const auto tool = toolContents.find(goods.id);
        require(tool != toolContents.end(), "没有这种物品");
        // Goes through giveGoods once more with what the tool holds. That ends at once, because
        // each tool in the table holds a resource.
        giveGoods(player, {tool->second.id, tool->second.count * goods.count});
    }
}

void takeCard(Player& player, const std::string& id) {
    const Record cards = player.findItem("PShopGood", "itemId", id);
    require(bool(cards), "没有" + goodsName(id));
    // The record goes with its last card, so finding a record is enough above to know that a card
    // is left.
    if (cards.add("number", -1) <= 0) player.removeItem(cards);
}

std::string goodsName(const std::string& id) {
    const Resource* resource = findResource(id);
    return resource ? resource->name : spec(id).text("name");
}

// Odd counts are sale days: 1 and 3 are, 2 and 4 are not.
bool isSaleDay() { return shared("shop").number("midnights") % 2 == 1; }

ON_WORLD_NEW_DAY { shared("shop").add("midnights", 1); }

std::string prizeText(const Goods& goods) {
    const std::string count = "@" + std::to_string(goods.count);
    if (const Resource* resource = findResource(goods.id)) return resource->prizeKind + count;
    const Data kind = spec(goods.id);
    if (kind.text("class") != "ITalent") return goods.id + count;
    return goods.id + "&" + kind.text("color") + "&" + std::to_string(kind.number("icon")) + "&" +
           std::to_string(kind.number("type")) + "&" + kind.text("name") + count;
}

Json::Value goodsRow(const std::vector<Goods>& goods, const std::string& currency, Number payment) {
    Json::Value row = object({{"currency", currency}, {"payment", payment}, {"canbuy", 1}});
    // Just a single specification is described by its class. Two or more goods go the other way
    // without a check, so the caller must pass resources there.
    if (goods.size() == 1 && !findResource(goods[0].id)) describeItem(row, goods[0]);
    else describeResources(row, goods);
    return row;
}

void addGift(Json::Value& row, const Goods& gift) {
    row["descriptionGift"] = "赠送" + goodsName(gift.id);
    row["giftNum"] = gift.count;
    row["giftType"] = row["activityGiftType"] = gift.id;
}

bool payForGoods(Call& call, Player& player, const std::string& currency, Number price) {
    const Resource* resource = findResource(currency);
    require(resource, "没有这种货币");
    const bool isPremium = currency == premiumCurrency, isEnough = player.number(resource->property) >= price;
    // Both answers are written before any return, so a caller who stops on false still tells the
    // client why nothing was bought.
    call.answer["购买是否使用玄币"] = isPremium;
    call.answer["玄币是否足够购买"] = isEnough;
    if (isPremium && !isEnough) return false;
    require(isEnough, std::string(resource->name) + "不足");
    player.pay(resource->property, price);
    if (isPremium) countMallSpending(call, player, price);
    return true;
}

void deliverGoods(Call& call, Player& player, const std::vector<Goods>& goods) {
    for (const Goods& each : goods) giveGoods(player, each);
    // Asked after the goods are given, so that talents just bought count.
    call.answer["天赋超过警告上限"] = talentWarning(player);
}

}  // namespace practice
