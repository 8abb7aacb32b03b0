/*
 * Sets gems into equipment and takes them out again. Both actions find the piece and read the hole
 * through gemIn, which refuses a hole outside 0 to 4. They settle the stack or the price, then
 * write through setHole, which also brings the wearer's figures up to date. A hole holds the gem's
 * id, and an empty text means that it is free.
 */
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/shop/Goods.h"

namespace practice {

static constexpr const char* inlayKeys = "pItemUid:text gemUid:text holeIndex:int";

static std::string gemIn(const Data& piece, Number hole) {
    require(hole >= 0 && hole < gemHoles, "没有这个镶嵌位置");
    return piece.json()["inlayItems"][static_cast<int>(hole)].asString();
}

// A piece that nobody wears is changed without recomputing a hero.
static void setHole(Player& player, const Record& piece, Number hole, const std::string& gem) {
    piece["inlayItems"][static_cast<int>(hole)] = gem;
    if (const Record hero = wearerOf(player, piece)) recomputeHero(player, hero);
}

// Grade 8 still takes "ShopGood-2", grade 9 takes "ShopGood-3".
static void useRemovalCard(Player& player, Number grade) {
    constexpr Number lastPlainGrade = 8;
    takeCard(player, grade > lastPlainGrade ? "ShopGood-3" : "ShopGood-2");
}

ON_ACTION(EquipInlayAction, inlayKeys) {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    const Data gem = specOf(player.item("PInlayItem", call.text("gemUid")));
    const std::string color = specOf(piece).text("color");
    const Number hole = call.number("holeIndex");
    require(color == "红" || color == "紫" || color == "橙", "该装备不能镶嵌宝石");
    require(hole == gemHole(gem.number("type")), "宝石与镶嵌位置不符");
    require(gemIn(piece, hole).empty(), "该位置已镶嵌宝石");
    takeGem(player, gem.text("id"));
    setHole(player, piece, hole, gem.text("id"));
}

// Holes 3 and 4 cost gold and give the gem back whole. The others cost a card or, without
// "useFreeDegrade", a grade: 5 comes back as 4, and 0 stays 0.
ON_ACTION(EquipUninlayAction, inlayKeys, "useFreeDegrade:bool") {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    const Number hole = call.number("holeIndex");
    require(!gemIn(piece, hole).empty(), "该位置没有宝石");
    const Data gem = spec(gemIn(piece, hole));
    Number grade = gem.number("grade");
    if (hole == 3) player.pay("gold", definedNumber("gemDefinition.inlayItemUninlayGold"));
    else if (hole == 4) player.pay("gold", definedNumber("gemDefinition.auxiliaryInlayUninlayGold"));
    else if (call.flag("useFreeDegrade")) useRemovalCard(player, grade);
    else grade = std::max<Number>(0, grade - 1);
    giveGem(player, gemId(gem.number("type"), grade));
    setHole(player, piece, hole, "");
}

}  // namespace practice
