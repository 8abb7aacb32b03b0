// The two series in which each prize is due some seconds after the one before was taken: the server's opening, and the day's.
#include "practice/equipment/Equipment.h"
#include "practice/reward/Prizes.h"

namespace practice {
namespace {

// By the word with which its keys begin, in the profile and in the definition.
struct Series {
    std::string name;

    void reach(Player& player, Number level) const {
        const std::vector<std::string> waits = prizeList(name + "TimeBlank", '@');
        const bool isOver = level >= std::ssize(waits);
        player[name + "Level"] = level;
        player[name + "Finish"] = isOver;
        player[name + "Time"] = now() + (isOver ? 0 : std::stoi(waits[level]) * second);
    }
    void take(Player& player, Number level) const {
        require(!player.flag(name + "Finish") && level == player.number(name + "Level"), "奖励已经领取");
        require(now() >= player.number(name + "Time"), "领取时间还没有到");
        reach(player, level + 1);
    }
};

const Series opening{"onlinePrize"}, daily{"everyDayOnlinePrize"};

}  // namespace

ON_START {
    if (!player.isPlayable()) return;
    opening.reach(player, 0);
    daily.reach(player, 0);
}

ON_NEW_DAY {
    if (player.isPlayable()) daily.reach(player, 0);
}

ON_ACTION(OnlinePrizeDrawAction, "boxOrderNum:int level:int") {
    const Number level = call.number("level");
    opening.take(player, level);
    payPrize(player, "onlineResourcePrizes", level, {"coin", "exploits", "gold"}, 0);
    const std::vector<std::string> pieces = prizeList("onlineEquipPrizes", '@');
    if (level < std::ssize(pieces) && findSpec(pieces[level])) giveBestEquipment(player, pieces[level]);
}

ON_ACTION(EverydayOnlinePrizeAction, "boxOrderNum:int level:int") {
    daily.take(player, call.number("level"));
    payPrize(player, "everyDayOnlineResourcePrizes", call.number("level"), {"exploits", "crop", "prestige", "token"}, 3);
}

}  // namespace practice
