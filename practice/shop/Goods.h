// Goods and prizes of every kind, for all features that sell or give them. An id is that of a specification ("Hero-8",
// "Equip-305", "InlayItem-10001", "Talent-104", "ShopGood-1", "Tool-1", "Box-1") or a number of the profile ("gold", "coin",
// "crop", "token", "exploits", "prestige", "pearl", "purpleCrystal", "orangeCrystal", and "￥" for the premium currency).
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

inline constexpr const char* premiumCurrency = "￥";

struct Goods {
    std::string id;
    Number count = 1;
};

// Refuses an unknown id. A hero joins the free ones, unless the player has him already. Equipment is as good as it can be, as
// the client shows goods and prizes.
void giveGoods(Player& player, const Goods& goods);
// Uses up a "ShopGood". Refuses when he has none.
void takeCard(Player& player, const std::string& id);
// "元宝", "关羽".
std::string goodsName(const std::string& id);
// Every second day since the server's start, but not the first: some goods are sold then, and announced on the others.
bool isSaleDay();
// As the client reads one thing of a bundle: "Gold@500", "Equip-305@1", "Talent-104&紫&2001&1&骁勇@1".
std::string prizeText(const Goods& goods);

// The row of an offer as every list of goods has it, ready to be bought. Its "goods" is the id, and for resources
// "Resource-coin50000". Several goods are resources, three at most.
Json::Value goodsRow(const std::vector<Goods>& goods, const std::string& currency, Number payment);
// Adds a gift to the row: "gold", "coin", "crop", "exploits" or the premium currency.
void addGift(Json::Value& row, const Goods& gift);

// Takes the price, and says in the answer what the client asks after every purchase. False when premium currency is short, which
// is no refusal: return at once. Any other lack refuses.
[[nodiscard]] bool payForGoods(Call& call, Player& player, const std::string& currency, Number price);
// Gives what was bought, with the warning of too many talents.
void deliverGoods(Call& call, Player& player, const std::vector<Goods>& goods);

}  // namespace practice
