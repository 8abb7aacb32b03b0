// A search throws the die for what it finds: below 70 a piece of equipment, below 90 a gem, and otherwise a box.
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/kit/Pieces.h"

namespace practice {

// He takes no time, and gold or tokens in the place of silver.
static constexpr Number masterSearcher = 3;

static Number termOf(const std::string& key, Number index) {
    const std::vector<std::string> terms = split(definition("formulaDefinition." + key).asString(), '@');
    require(index >= 0 && index < std::ssize(terms), "没有这个搜寻地点或搜寻人");
    return std::atoll(terms[index].c_str());
}

static void payForSearch(Player& player, Number place, Number searcher) {
    const Number price = termOf("searchEquipMoney", searcher);
    if (searcher != masterSearcher) player.pay("coin", price);
    else if (Data(definition("userProfileDefinition")).flag("isOpenTokenSearch"))
        player.pay("token", termOf("searchEquipMoneyToken", place));
    else player.pay("gold", price * (place + 1) / 4);
}

// Helmets, shields, horses and books.
static void findEquipment(Player& player, Number skill) {
    const Number part = pick(std::vector<Number>{1, 2, 4, 5});
    const Number quality = 1 + skill * 2 / 3 + roll(0, 2);
    giveEquipment(player, "Equip-" + std::to_string(100 * (part + 1) + quality));
}

// The client shows only records that are new, so it has to be of a kind that he has none of.
static bool findGem(Player& player, Number skill) {
    std::vector<std::string> lacking;
    for (Number type = 0; type < gemTypes; ++type) {
        if (const std::string id = gemId(type, skill / 3); countGems(player, id) == 0) lacking.push_back(id);
    }
    if (!lacking.empty()) giveGem(player, pick(lacking));
    return !lacking.empty();
}

ON_ACTION(EquipSearchAction, "pItemUid:text addressNum:int guyNum:int") {
    const Number place = call.number("addressNum"), searcher = call.number("guyNum");
    const Number time = termOf("searchEquipTime", place) * minute;
    require(!isLocked(player, CoolDown::EquipmentSearch), "装备搜寻冷却中");
    payForSearch(player, place, searcher);
    if (searcher != masterSearcher) useCoolDown(player, CoolDown::EquipmentSearch, time);

    const Number skill = place + searcher, luck = roll(0, 99);
    if (luck >= 90) player.addItem("PBox", object({{"itemId", skill > 3 ? "Box-2" : "Box-1"}, {"level", 1}, {"number", 1}}));
    else if (luck < 70 || !findGem(player, skill)) findEquipment(player, skill);
}

}  // namespace practice
