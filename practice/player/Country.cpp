/*
 * Sets a player's country, free of charge at registration and for gold later; both go through the
 * same range check.
 */
#include "practice/kit/Kit.h"

namespace practice {

static constexpr Number countryCount = 3, changePrice = 100;

static void join(Player& player, Number country) {
    require(country >= 0 && country < countryCount, "没有这个国家");
    player["country"] = country;
}

ON_ACTION(RegisterCountryAction, "countryId:int") {
    const Number chosen = call.number("countryId");
    // The number for a random choice is replaced by 0, 1 or 2 before `join` checks the range.
    join(player, chosen == definedNumber("countryDefinition.countryRandom") ? roll(0, countryCount - 1) : chosen);
}

ON_ACTION(UpdateCountryAction, "countryId:int type:int") {
    constexpr Number change = 1;  // any other type asks for the price
    if (call.number("type") == change) {
        require(call.number("countryId") != player.number("country"), "您已经在这个国家");
        player.pay("gold", changePrice);
        join(player, call.number("countryId"));
    }
    // Built after the change, so it shows the new country; when only the price is asked, the
    // present one.
    call.answer = object({{"isupdateCountry", true},
                          {"money", "更换国家需要" + std::to_string(changePrice) + "元宝"},
                          {"country", player["country"]}});
}

}  // namespace practice
