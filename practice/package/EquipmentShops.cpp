// Plain equipment is sold for silver, rare pieces and a few gems for gold.
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"

namespace practice {
namespace {

// For a gem `id` is only the name in the shop; `kind` keeps the gem's own id, which is needed to
// give it.
struct Offer {
    std::string id;
    Data kind;
};

bool isGem(const Data& kind) { return kind.text("class") == "IInlayItem"; }

// Both the list and the purchase build the offers here, so an id that was shown is found again
// when it is bought.
std::vector<Offer> goldOffers() {
    std::vector<Offer> offers;
    for (const Data& kind : specsOfGroup("IEquip")) {
        if (kind.number("saleType") == definedNumber("equipDefinition.saleTypeSearch")) offers.push_back({kind.text("id"), kind});
    }
    for (const Number type : {0, 1, 2}) {
        const std::string gem = gemId(type, 2);
        // Only the part from the hyphen on is kept: a gem "A-7" is offered as "Equip-7".
        offers.push_back({"Equip" + gem.substr(gem.find('-')), spec(gem)});
    }
    return offers;
}

Json::Value recordOf(const Offer& offer) {
    const Data& kind = offer.kind;
    Json::Value record = object({{"className", "ShopEquip"}, {"uid", "offer-" + offer.id}, {"id", offer.id}});
    for (const char* key : {"name", "cnname", "icon"}) record[key] = kind.text(key);
    record["gold"] = record["vqMoney"] = kind.number("gold");
    if (isGem(kind)) {
        // Gems lie among the treasures, and use the keys of equipment for their level and description.
        record["partId"] = definedNumber("equipDefinition.equipTypeTreasure");
        // Grades count from 0 and the shown level from 1, so grade 2 appears as 3.
        record["mainBase"] = kind.number("grade") + 1;
        record["color"] = kind.text("description");
        return record;
    }
    record["color"] = kind.text("color");
    for (const char* key : {"partId", "limit", "mainBase", "soldier"}) record[key] = kind.number(key);
    // The definition holds these as JSON lists in text; the shop shows the first entry.
    for (const char* key : {"crit", "beatback", "decrease"}) record[key] = fromJsonText(kind.text(key))[0];
    return record;
}

// Gold pieces are sought by their shop id among the offers. For silver the id is that of the spec
// itself, and class and sale type must both fit, or else any known id could be bought for silver.
// What matches neither way reaches the refusal.
Data kindOnOffer(const std::string& id, bool isForGold) {
    if (isForGold) {
        for (const Offer& offer : goldOffers()) {
            if (offer.id == id) return offer.kind;
        }
    } else if (const Data kind = spec(id);
               kind.text("class") == "IEquip" && kind.number("saleType") == definedNumber("equipDefinition.saleTypeCoin")) {
        return kind;
    }
    refuse("商铺不出售这件物品");
}

}  // namespace

ON_ACTION(ShopListAction) {
    Json::Value& listed = call.answer[definition("serverDefinition.synchronizationserver").asString()]["shopEquips"]["added"];
    for (const Offer& offer : goldOffers()) listed.append(recordOf(offer));
}

ON_ACTION(EquipBuyAction, "pItemUid:text equipItemId:text moneyId:int shopType:int") {
    const bool isForGold = call.number("moneyId") == definedNumber("equipDefinition.saleTypeGold");
    // The kind is settled before paying, so an item that is not on offer costs nothing.
    const Data kind = kindOnOffer(call.text("equipItemId"), isForGold);
    const char* money = isForGold ? "gold" : "coin";
    player.pay(money, kind.number(money));
    // The id comes from the kind and not from the request, which for a gem carries the shop id.
    if (isGem(kind)) giveGem(player, kind.text("id"));
    else giveBestEquipment(player, kind.text("id"));
}

}  // namespace practice
