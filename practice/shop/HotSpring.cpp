/*
 * Sells a bath for coin and gives a reward once it is over. hotSpringStopTime is 0 before a bath
 * and afterwards the time of its end; hasGetHotSpringReward says whether the reward was taken.
 * Starting sets the first, collecting the second, and openForNextBath clears both. A request with
 * neither flag only reads the state.
 */
#include "practice/shop/HotSpring.h"

#include "practice/shop/Goods.h"

namespace practice {

static bool hasBathed(const Player& player) { return player.number("hotSpringStopTime") > 0; }

static void openForNextBath(Player& player) {
    player["hotSpringStopTime"] = 0;
    player["hasGetHotSpringReward"] = false;
}

static std::string giveRewards(Player& player) {
    std::string lines;
    for (const Goods& reward : {Goods{"token", 5}, Goods{"exploits", 2000}}) {
        giveGoods(player, reward);
        lines += (lines.empty() ? "" : "@") + goodsName(reward.id) + "+" + std::to_string(reward.count);
    }
    return lines;
}

ON_ACTION(ShopActivityHotSpringAction, "getReward:bool start:bool") {
    const Number price = definedNumber("shopDefinition.hotSpringCoin");
    if (call.flag("start")) {
        require(!hasBathed(player), "今天已经泡过温泉了");
        player.pay("coin", price);
        player["hotSpringStopTime"] = now() + definedNumber("shopDefinition.hotSpringTime") * minute;
        player.hidden()["bathDay"] = startOfDay(now());
    } else if (call.flag("getReward")) {
        require(hasBathed(player) && !isBathing(player) && !player.flag("hasGetHotSpringReward"), "没有可领取的奖励");
        player["hasGetHotSpringReward"] = true;
        call.answer["获得奖励"] = giveRewards(player);
        call.answer["现在是否在领取奖励"] = true;
        // A bath of an earlier day has outlasted the change of day, which leaves uncollected
        // rewards alone. Without this reset, collecting it would use up today's bath.
        if (player.hidden().number("bathDay") < startOfDay(now())) openForNextBath(player);
    }
    const bool isCollected = player.flag("hasGetHotSpringReward");
    // Rounded up to whole seconds, so 0 appears only when the bath is over.
    call.answer["温泉旅馆剩余时间"] = std::max<Number>(0, player.number("hotSpringStopTime") - now() + second - 1) / second;
    call.answer["是否已经领取奖励"] = isCollected;
    call.answer["是否显示领取奖励"] = hasBathed(player) && !isCollected;
    call.answer["需要消耗银币数"] = price;
    call.answer["玩家今天是否泡温泉了"] = hasBathed(player);
}

// A reward that was not collected waits for him.
ON_NEW_DAY {
    if (player.flag("hasGetHotSpringReward")) openForNextBath(player);
}

}  // namespace practice
