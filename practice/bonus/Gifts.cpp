// Gift codes, the gift for new players, and the count of how often the day's activity has been read.
#include "practice/kit/Pieces.h"
#include "practice/shop/Goods.h"

#include <map>

namespace practice {

static const std::map<std::string, std::vector<Goods>> codes = {
    {"WELCOME", {{"gold", 100}, {"coin", 20000}}},
    {"JUNLING", {{"token", 10}}},
    {"BAOJIAN", {{"Equip-104"}}},
};

ON_ACTION(UseCodeAction, "code:text") {
    const auto code = codes.find(call.text("code"));
    require(code != codes.end(), "兑换码无效");
    Json::Value& isUsed = player.hidden()["usedCodes"][code->first];
    require(!isUsed.asBool(), "该兑换码已经使用过了");
    isUsed = true;
    std::string text = "兑换成功";
    for (const Goods& goods : code->second) {
        giveGoods(player, goods);
        text += "\n获得" + goodsName(goods.id) + "×" + std::to_string(goods.count);
    }
    call.answer["describe"] = text;
}

static void claimGift(Player& player) {
    require(player.number("newHandNum") < definedNumber("publicDefinition.numNewHand"), "新手礼包已经领取过了");
    player.add("newHandNum", 1);
    for (const std::string& reward : split(definition("publicDefinition.newHandReward").asString(), '@'))
        giveGoods(player, {pieceAt(reward, ',', 0), numberAt(reward, ',', 1)});
}

ON_ACTION(NewHandAndEveryAction, "numNewHandOrEveryActivity:int") {
    if (call.number("numNewHandOrEveryActivity") == 1) return claimGift(player);
    // The client hides its button only at just this number.
    if (player.number("everyActiveiyNum") < definedNumber("publicDefinition.numEveryDayActivity"))
        player.add("everyActiveiyNum", 1);
}

ON_NEW_DAY {
    if (player.number("everyActiveiyNum") > 0) player["everyActiveiyNum"] = 0;
}

}  // namespace practice
