/*
 * Turns several gems of one grade into gems of the next, either one at a time or all that a player
 * has. Both ways go through compose, which takes the material before it gives the result.
 */
#include "practice/gem/Gems.h"
#include "practice/kit/Kit.h"

namespace practice {

// At least two, so that a small setting cannot make gems rise one for one.
static Number materialCount() { return std::max<Number>(2, definedNumber("gemDefinition.gemMaterialNum")); }

// Makes so many gems of the next grade, and gives their stack.
static Record compose(Player& player, Number type, Number grade, Number count) {
    require(grade < topGemGrade(type), "宝石已达到最高等级");
    takeGem(player, gemId(type, grade), count * materialCount());
    return giveGem(player, gemId(type, grade + 1), count);
}

// From the lowest grade up, so that what is made is used again.
static void composeAll(Player& player) {
    bool hasComposed = false;
    for (Number type = 0; type < gemTypes; ++type) {
        // With 3 needed, 9 gems of grade 0 become 3 of grade 1, and these become 1 of grade 2 in
        // the same pass. A remainder stays as it is.
        for (Number grade = 0; grade < topGemGrade(type); ++grade) {
            const Number count = countGems(player, gemId(type, grade)) / materialCount();
            if (count == 0) continue;
            compose(player, type, grade, count);
            hasComposed = true;
        }
    }
    require(hasComposed, "没有可以合成的宝石");
}

ON_ACTION(GemCompositeAction, "pItemUid:text gemComActionType:int") {
    const Number way = call.number("gemComActionType");
    if (way == definedNumber("gemDefinition.gemComActionTypeAll")) return composeAll(player);
    require(way == definedNumber("gemDefinition.gemComActionTypeSingle"), "没有这种合成方式");
    const Data gem = specOf(player.item("PInlayItem", call.text("pItemUid")));
    call.answer["gemComposite"] = compose(player, gem.number("type"), gem.number("grade"), 1).uid();
}

}  // namespace practice
