// The prizes for coming day after day. Who misses a day, or has had them all, begins again.
#include "practice/reward/Prizes.h"

namespace practice {

static constexpr PrizeFlags days{"isCanDrawLoginSignPrize", "isHasDrawLoginSignPrize"};

static void signIn(Player& player) {
    const Number today = startOfDay(now()), last = player.number("lastLoginSignTime");
    if (!player.isPlayable() || last >= today) return;
    const Number dayCount = definedNumber("prizeDefinition.loginSignTatalDaysMax");
    if (last < today - day || player.number("loginSignTitalTimes") >= dayCount) {
        player["loginSignTitalTimes"] = 0;
        days.reset(player, dayCount);
    }
    player["lastLoginSignTime"] = now();
    days.offer(player, player.add("loginSignTitalTimes", 1) - 1);
}

ON_START { signIn(player); }
ON_LOGIN { signIn(player); }
AFTER_EVERY_ACTION { signIn(player); }

ON_ACTION(SignPrizeDrawAction, "boxOrderNum:int") {
    days.take(player, call.number("boxOrderNum"));
    payPrize(player, "loginSignPrize", call.number("boxOrderNum"), {"coin", "exploits", "gold", "token"}, 2);
}

}  // namespace practice
