#pragma once
#include "practice/mail/Mail.h"

namespace practice {

// A reward for doing something often enough: the pearls go into his bag, a mail tells of them, and the answer counts them.
inline void rewardWithPearls(Call& call, Player& player, Number pearls, const std::string& deed) {
    player.give("pearl", pearls);
    call.answer["pearl"] = call.answer["pearl"].asInt64() + pearls;
    const std::string content = "主公勤于" + deed + "，" + std::to_string(pearls) + "颗珍珠已存入府库。";
    postSystemMail(player, deed + "奖励", content);
}

}  // namespace practice
