// Week and month cards. A card's type is its number of days.
#include "practice/kit/Kit.h"
#include "practice/kit/Pieces.h"

namespace practice {
namespace {

// Sells membership cards for 玄币 and hands out their daily gold and tokens. The card's type selects
// its price, its length and its daily gift from the definitions. Buying stores the type and a stop
// time, and the clock sets the type back to 0 when that time is reached. A flag cleared each new
// day limits the gift to once a day.
constexpr Number week = 7;
// The fields of a card in "vipData".
constexpr size_t dailyGold = 1, dailyTokens = 2, weekPrice = 16;

Number figureOf(Number type, size_t field) {
    // The week card has the second block of the '@' list; every other type shares the first.
    return numberAt(pieceAt(definition("shortVipDefinition.vipData").asString(), '@', type == week ? 1 : 0), '&', field);
}

Number priceOf(Number type) {
    if (type == week) return figureOf(week, weekPrice);
    // Entries read "days&price": with "30&300@90&800", type 90 costs 800.
    for (const std::string& duration : split(definition("shortVipDefinition.shortVipMonth").asString(), '@')) {
        if (numberAt(duration, '&', 0) == type) return numberAt(duration, '&', 1);
    }
    refuse("没有这种会员卡");
}

// Its days follow those that he has left. Too little 玄币 is no refusal.
bool buy(Player& player, Number type) {
    const Number price = priceOf(type);
    if (player.number("xuanBi") < price) return false;
    player.pay("xuanBi", price);
    player["shortVipType"] = type;
    // With three days left, a card of 30 days makes 33. The new type replaces the old for the
    // remaining days too.
    player["shortVipStopTime"] = std::max(now(), player.number("shortVipStopTime")) + type * day;
    return true;
}

void claim(Call& call, Player& player) {
    const Number type = player.number("shortVipType");
    require(type != 0, "您的会员卡已到期");
    require(!player.flag("hasGetShortVipReward"), "今天的奖励已经领取过了");
    player["hasGetShortVipReward"] = true;
    player.give("gold", figureOf(type, dailyGold));
    player.give("token", figureOf(type, dailyTokens));
    call.answer["获取元宝数"] = figureOf(type, dailyGold);
    call.answer["获取军令数"] = figureOf(type, dailyTokens);
}

}  // namespace

ON_ACTION(ShortVipAddAction, "type:int isGet:bool") {
    const Number type = call.number("type");
    // Type 0 and the type already held buy nothing and are answered with true, whatever the purse
    // holds. This also keeps type 0 away from priceOf(), which would refuse it.
    const bool onlyAsks = type == 0 || type == player.number("shortVipType");
    if (call.flag("isGet")) claim(call, player);
    else call.answer["玄币是否足够"] = onlyAsks || buy(player, type);

    const bool isMember = player.number("shortVipType") != 0;
    call.answer["玩家是否是会员"] = isMember;
    call.answer["会员天数"] = player.number("shortVipType");
    // Cut at 0 in case the stop time has passed before the clock has cleared the type.
    call.answer["会员剩余时间"] = isMember ? std::max<Number>(player.number("shortVipStopTime") - now(), 0) / second : 0;
    call.answer["玩家今天是否已经领取了奖励"] = !isMember || player.flag("hasGetShortVipReward");
}

// A stop time of 0 means that the card does not run out. The old time stays behind, which buy()
// allows for by starting from now.
ON_TIME {
    const Number end = player.number("shortVipStopTime");
    if (player.number("shortVipType") != 0 && end != 0 && now() >= end) player["shortVipType"] = 0;
}

// Buying does not clear the flag, so a change of card brings no second gift on the same day.
ON_NEW_DAY {
    if (player.flag("hasGetShortVipReward")) player["hasGetShortVipReward"] = false;
}

}  // namespace practice
