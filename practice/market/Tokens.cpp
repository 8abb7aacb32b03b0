/*
 * Gives tokens back as time passes, sells them for gold and turns them into edicts. Regaining
 * counts the spacing boundaries crossed since the last look and stops at "tokenMax", whereas
 * buying may go up to the limit of mostTokens.
 */
#include "practice/kit/Kit.h"

namespace practice {

// Where searches are paid in tokens, a player may hold more of them.
static Number mostTokens() {
    const Data rules(definition("userProfileDefinition"));
    // Either of the two flags is enough for the higher limit.
    return rules.number(rules.flag("isSearchGoldOrToken") || rules.flag("isOpenTokenSearch") ? "newTokenMax" : "tokenMax");
}

// One comes back after each spacing.
ON_TIME {
    const Number spacing = definedNumber("userProfileDefinition.tokenSpacing");
    if (spacing <= 0) return;
    const Number due = now() / spacing - since / spacing;
    if (due <= 0) return;
    const Number room = definedNumber("userProfileDefinition.tokenMax") - player.number("token");
    if (room > 0) player.give("token", std::min(due, room));
}

ON_ACTION(BuyTokenAction, "num:int") {
    const Number count = call.number("num");
    // A negative count would turn the payment below around.
    require(count > 0, "数量不对");
    // A purchase that does not fit is refused whole, not cut down to the room left.
    require(player.number("token") + count <= mostTokens(), "军令已达上限");
    player.pay("gold", count * definedNumber("userProfileDefinition.tokenPrice"));
    player.give("token", count);
}

ON_ACTION(BuyEdictAction, "num:int") {
    const Number count = call.number("num");
    require(count > 0, "数量不对");
    player.pay("token", count * definedNumber("talentDefinition.tokenToEdict"));
    player.give("talentEdict", count);
}

}  // namespace practice
