// What the old man does for a player: opening the sect, the deposit, his return, and fame.
#include "practice/recharge/Recharge.h"
#include "practice/rivals/Rivals.h"
#include "practice/sect/Invitations.h"
#include "practice/sect/Sect.h"

#include <algorithm>

namespace practice {

static constexpr Number restartGoldPerDay = 20, rechargeForOneFame = 20;

// All rivals have opened their sects, and two of them have found each other.
ON_WORLD_START {
    for (Player* rival : rivals()) {
        // The fame set next follows from the level: level 10 gives 370 % 260 - 40 = 70, level 1
        // gives 37 - 40 = -3. It lies between -40 and 219, so some rivals start below zero.
        openSect(*rival);
        (*rival)["chuShiPro"] = rival->number("level") * 37 % 260 - 40;
    }
    pairUp(playerOf("rival-28"), playerOf("rival-07"));
}

ON_ACTION(ShiTuOpenAction, sectKeys) {
    require(definition("shiTuDefinition.shiTuIsOpen").asBool(), "功能暂未开启，请时刻关注哦");
    // Both checks stand before the payment, so a refused request costs nothing. The invitations
    // come last because they go only to a player whose sect is already open.
    require(standingOf(player) == Standing::Closed, "您已经开启了师门");
    player.pay("gold", sectNumber("needGold"));
    openSect(player);
    sendWelcomeInvitations(player);
}

ON_ACTION(ShiTuAddSecurityMoneyAction, sectKeys) {
    require(standingOf(player) != Standing::Closed, "请先开启师门");
    // The same threshold as in ownObstacle. What is left of a deposit cannot be topped up: he pays
    // the full sum again once it has fallen below 1.
    require(player.number("securityMoney") < 1, "师门保证金还没有用完");
    player.pay("gold", sectNumber("needGold"));
    player["securityMoney"] = sectNumber("needGold");
}

// ---------------------------------------------------------------- how things stand

static Number absence(const Player& player) { return std::max<Number>(player.number("leaveShiTuTime") - now(), 0); }
// A day that has begun counts in full: one and a half days cost 2 * 20 = 40, exactly one day costs
// 20, and no absence costs nothing.
static Number restartGold(const Player& player) { return (absence(player) + day - 1) / day * restartGoldPerDay; }

static void restart(Player& player) {
    require(standingOf(player) == Standing::Departed, "师门不需要重启");
    // The price depends on "leaveShiTuTime", so it has to be paid before that is cleared.
    player.pay("gold", restartGold(player));
    player["leaveShiTuTime"] = 0;
}

// A graduation pays at once, so only what has been set by hand is left to collect.
static void collectReward(Call& call, Player& player) {
    const Number gold = player.hidden().number("graduationGold");
    // Emptied as it is collected, so that a second request gives 0 and answers that there is
    // nothing to collect.
    player.hidden()["graduationGold"] = 0;
    player.give("gold", gold);
    call.answer["是否可以领取"] = gold > 0;
    call.answer["可以领取元宝数"] = gold;
}

ON_ACTION(ShiTuToolAction, sectKeys, "isAddInvitedTimes:bool isGetReword:bool isResetShiMen:bool") {
    // Both steps run before the answers are filled in, so these describe the state after a
    // restart. Setting "isOldManLight" to true puts the light out, as false is what lights it.
    if (call.flag("isResetShiMen")) restart(player);
    if (call.flag("isGetReword")) collectReward(call, player);
    player["isOldManLight"] = true;

    call.answer["玩家是否已经开启师门"] = standingOf(player) != Standing::Closed;
    call.answer["玩家是否已经进入师门"] = player.number("isInShiTu");
    call.answer["神秘老叟是否消失"] = standingOf(player) == Standing::Departed;
    call.answer["神秘老叟消失倒计时"] = wholeSeconds(absence(player));
    call.answer["重启师门需要元宝数"] = restartGold(player);
    // Fame below zero is lifted to 0 when the day changes, so the countdown runs to the next start
    // of a day. Without such a debt it is 0.
    call.answer["名望恢复倒计时"] = player.number("chuShiPro") < 0 ? wholeSeconds(startOfDay(now()) + day - now()) : 0;
}

// ---------------------------------------------------------------- fame

ON_NEW_DAY {
    if (player.isPlayable() && player.number("chuShiPro") < 0) player["chuShiPro"] = 0;
}

// Rounds down for each recharge on its own: 50 gives 2 fame, and the remaining 10 are not carried
// over.
ON_RECHARGE {
    if (standingOf(player) != Standing::Closed) player.give("chuShiPro", amount / rechargeForOneFame);
}

ON_ACTION(ShiTuChargeAction, sectKeys, "num:int isBothStore:bool isPrivateStore:bool") {
    const Record bond = bondOf(player);
    const Number amount = call.number("num");
    // Exactly one of the two must be set; both or neither is refused.
    require(call.flag("isBothStore") != call.flag("isPrivateStore"), "这里不能存储名望");
    require(amount > 0, "请选择要存储的名望");
    require(amount <= player.number("chuShiPro"), "名望不足");
    player.add("chuShiPro", -amount);
    // Fame moves from the player into the bond. The shared store is one field for both, while the
    // private one depends on which of the two he is.
    bond.add(call.flag("isBothStore") ? "bothFame" : player.flag("isTeacher") ? "teacherFame" : "apprenticeFame", amount);
}

// ---------------------------------------------------------------- heads

ON_ACTION(ShiTuHeadChangeAction, "headId:int") {
    const Number head = call.number("headId"), heads = sectNumber("headIconNum");
    // With 5 heads, 0 to 4 can be chosen. -1 is let through as well: it changes nothing and just
    // fetches the list.
    require(head >= -1 && head < heads, "没有这个头像");
    if (head >= 0) player["icon"] = call.answer["新头像"] = head;
    for (Number each = 0; each < heads; ++each) call.answer["头像列表"]["头像"].append(object({{"头像序号", each}}));
}

}  // namespace practice
