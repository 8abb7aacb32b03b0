// The sixteen kinds of VIP: 0 is the beginners', the others are the levels.
#include "practice/recharge/Recharge.h"

#include <algorithm>

namespace practice {
namespace {

// Grants a daily reward by VIP level and tells the client what each level offers. A reward can be
// claimed for the player's own level alone, while that VIP is running, and one hidden flag marks
// it as taken for the day. Level 0 counts as VIP for beginners, who may prolong it once for
// payment. The clock ends both kinds by clearing their flags, which the checks read.
constexpr Number topLevel = std::ssize(vipThresholds) - 1;

struct DailyReward {
    const char *property, *name;
    Number base, perLevel;
    // Kind 3 gets 5000 + 10000 * 3 = 35000 coins; kind 0 gets no gold, as its base is 0.
    Number of(Number kind) const { return base + perLevel * kind; }
};
constexpr DailyReward dailyRewards[] = {
    {"coin", "银币", 5000, 10000}, {"crop", "粮草", 1000, 2000}, {"token", "军令", 1, 1}, {"gold", "元宝", 0, 10}};

Number setting(const std::string& key) { return definedNumber("shortVipDefinition." + key); }

bool isBeginner(const Player& player) {
    return player.number("vipLevel") == 0 && (player.flag("isNewHandVip") || player.flag("isNewHandExtend"));
}

bool enjoys(const Player& player, Number kind) {
    // The kind must equal the level: level 5 does not enjoy the reward of level 3. Beginners do
    // not need "isVipAlive".
    return kind == player.number("vipLevel") && (kind == 0 ? isBeginner(player) : player.flag("isVipAlive"));
}

bool canClaim(const Player& player, Number kind) { return enjoys(player, kind) && !player.hidden().flag("hasVipReward"); }

std::string bright(Number amount) { return "<font color='#FFD24A'>" + std::to_string(amount) + "</font>"; }

std::string describe(Number kind) {
    std::string text = kind == 0 ? bright(setting("newHandVipLimitLevel")) + "级前免费体验"
                                 : "累计充值" + bright(vipThresholds[kind]) + "玄币即可享有";
    for (int shown = 0; const DailyReward& reward : dailyRewards) {
        // Rewards stand two to a line: an even count opens a new line, an odd one adds a
        // separator. Those of 0 are left out and not counted, so the layout has no gaps.
        if (reward.of(kind) > 0) text += (shown++ % 2 ? "、" : "</br>每日领取") + bright(reward.of(kind)) + reward.name;
    }
    if (kind >= 1) text += "</br>开启VIP建筑队列，每日多" + bright(kind) + "次免费领悟";
    if (kind >= 2) text += "</br>可选择显示的VIP等级";
    // Rounded down, so the bonus rises every third level: 3 to 5 show 1, and 7 shows 2.
    if (kind >= 3) text += "，先攻值提高" + bright(kind / 3) + "点";
    return text;
}

void claim(Call& call, Player& player, Number kind) {
    require(enjoys(player, kind), "您不能领取这一档VIP奖励");
    // Tested after enjoys(), so that what fails here is the daily flag and the message fits.
    require(canClaim(player, kind), "今天的VIP奖励已经领取过了");
    player.hidden()["hasVipReward"] = true;
    for (const DailyReward& reward : dailyRewards) {
        player.give(reward.property, reward.of(kind));
        call.answer[std::string("领取") + reward.name] = reward.of(kind);
    }
}

void extend(Player& player) {
    require(player.number("vipLevel") == 0, "只有新手VIP可以续期");
    // The start time is not reset when the extension ends, and so it remains as the mark that it
    // was used.
    require(player.number("newHandExtendStartTime") == 0, "新手VIP只能续期一次");
    player.pay("xuanBi", setting("newHandVipExtendMoney"));
    player["isNewHandExtend"] = true;
    player["newHandExtendStartTime"] = now();
}

void tellStanding(Json::Value& answer, const Player& player) {
    // Clamped because it is the index into vipThresholds below.
    const Number level = std::clamp<Number>(player.number("vipLevel"), 0, topLevel);
    answer["玩家当前的vip等级"] = answer["selsectNum"] = level;
    answer["玩家目前的充值玄币"] = player.number("chargeVipMoney");
    answer["这一档需要充值玄币"] = vipThresholds[level];
    // At the top level this repeats the level's own threshold instead of reading past the end.
    answer["玩家下一档vip所需玄币"] = vipThresholds[std::min(level + 1, topLevel)];
    answer["玩家是否是顶级vip"] = level == topLevel;
    answer["vip是否激活状态激活"] = player.flag("isVipAlive");
    answer["玩家是否是新手vip"] = isBeginner(player);
    for (Number kind = 0; kind <= topLevel; ++kind) {
        answer["vip种类"].append(object({{"序号", kind}}));
        answer["vip数据"].append(
            object({{"vip描述", describe(kind)}, {"今天的普通vip奖励是否可以领取", canClaim(player, kind)}}));
    }
}

}  // namespace

ON_ACTION(VipShowAction, "vipType:int isGetReward:bool isExend:bool") {
    // A call that asks for both claims first, so the reward needs a VIP that runs before the
    // extension. The standing is told last and shows the results of both.
    if (call.flag("isGetReward")) claim(call, player, call.number("vipType"));
    if (call.flag("isExend")) extend(player);
    tellStanding(call.answer, player);
}

// The VIP's days are counted from here, so a player who starts with it gets the full term.
ON_START {
    if (player.isPlayable() && player.flag("isVipAlive")) player["vipStartTime"] = now();
}

// The rivals keep theirs for ever.
ON_TIME {
    if (!player.isPlayable()) return;
    const auto endWhen = [&](const char* flag, bool isOver) {
        // Written while the flag still stands, so that later ticks change nothing.
        if (isOver && player.flag(flag)) player[flag] = false;
    };
    const Number activeSince = player.number("vipStartTime");
    endWhen("isVipAlive", activeSince > 0 && now() >= activeSince + setting("vipActivityDays") * day);
    endWhen("isNewHandVip", player.number("level") >= setting("newHandVipLimitLevel"));
    const Number extendedSince = player.number("newHandExtendStartTime");
    endWhen("isNewHandExtend", extendedSince > 0 && now() >= extendedSince + setting("newHandVipExtendDays") * day);
}

// The flag is shared by all kinds, so rising a level after claiming brings no second reward until
// this runs.
ON_NEW_DAY { player.hidden()["hasVipReward"] = false; }

}  // namespace practice
