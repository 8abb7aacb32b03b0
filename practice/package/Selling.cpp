/*
 * Sells a player's things for silver, one by its uid or many pieces of equipment in a row. Both
 * ways check the purse first and then let takeForSale remove the thing and name its price. The
 * check looks at the silver before the sale, so a single sale may still lift it above the limit;
 * only the next one is refused.
 */
#include "practice/equipment/Equipment.h"
#include "practice/kit/Pieces.h"

#include <algorithm>

namespace practice {

static bool hasRoomForSilver(const Player& player) {
    return player.number("coin") < definedNumber("equipDefinition.equipRemoveMaxCoin");
}

// Takes the thing, or one of its stack, and gives its price.
static Number takeForSale(Player& player, const Record& item) {
    const std::string className = item.text("className");
    if (className == "PEquip") {
        takeEquipment(player, item);
        return item.number("sellingPrice");
    }
    if (className == "PTalent") {
        // A talent that a hero wears has to be taken off first.
        require(item.text("pHeroId").empty(), "请先卸下这个天赋");
        player.removeItem(item);
        // Grade 0 brings 1000, grade 2 brings 3000.
        return 1000 * (item.number("grade") + 1);
    }
    require(className == "PInlayItem" || className == "PBox", "该物品不能出售");
    if (item.add("number", -1) <= 0) player.removeItem(item);
    return specOf(item).number("coin");
}

ON_ACTION(ItemSellAction, "pItemUid:text itemId:text") {
    const auto found = std::ranges::find(player.allItems(), call.text("pItemUid"), &Record::uid);
    require(found != player.allItems().end() && found->text("itemId") == call.text("itemId"), "物品不存在");
    require(hasRoomForSilver(player), "您的银币已经超过上限，请消耗部分银币后再进行出售！");
    // Copied, because the sale may remove the entry that `found` points to.
    const Record item = *found;
    player.give("coin", takeForSale(player, item));
}

// It stops where the purse is full.
ON_ACTION(EquipOnekeySellAction, "equipUids:text") {
    Number sold = 0, silver = 0;
    bool isComplete = true;
    for (const std::string& uid : split(call.text("equipUids"), '@')) {
        // It turns false only with a piece still waiting. If the last one fills the purse, the
        // sale counts as complete.
        isComplete = hasRoomForSilver(player);
        if (!isComplete) break;
        const Number price = takeForSale(player, player.item("PEquip", uid));
        player.give("coin", price);
        silver += price;
        ++sold;
    }
    call.answer = object({{"结果", isComplete ? 1 : 0}, {"num", sold}, {"money", silver}});
}

}  // namespace practice
