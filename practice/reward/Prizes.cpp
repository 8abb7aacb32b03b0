/*
 * Reads prize definitions, pays their entries and keeps the flags of what waits and what was
 * taken. A prize is first offered, then taken, and paid by a separate call, so callers take before
 * they pay.
 */
#include "practice/reward/Prizes.h"

#include "practice/kit/Pieces.h"

namespace practice {

std::vector<std::string> prizeList(const std::string& key, char separator) {
    return split(definition("prizeDefinition." + key).asString(), separator);
}

void payPrize(Player& player, const std::string& key, Number index, const std::vector<const char*>& currencies, size_t growing) {
    const std::vector<std::string> entries = prizeList(key, '|');
    require(index >= 0 && index < std::ssize(entries), "没有这份奖励");
    const std::vector<std::string> amounts = split(entries[index], '@');
    // With one growing currency, "100@5" pays a lord of level 10 1000 of the first and 5 of the
    // second. Values without a partner in the other list are ignored.
    for (size_t i = 0; i < std::min(amounts.size(), currencies.size()); ++i)
        player.give(currencies[i], std::atoll(amounts[i].c_str()) * (i < growing ? player.number("level") : 1));
}

// The count also sets which indexes take() accepts later.
void PrizeFlags::reset(Player& player, Number count) const {
    Json::Value none = list();
    for (Number i = 0; i < count; ++i) none.append(false);
    player[waiting] = player[taken] = none;
}

void PrizeFlags::offer(Player& player, Number index) const {
    const int at = static_cast<int>(index);
    if (!player.json()[taken][at].asBool()) player[waiting][at] = true;
}

void PrizeFlags::take(Player& player, Number index) const {
    require(index >= 0 && index < player[waiting].size(), "没有这份奖励");
    const int at = static_cast<int>(index);
    // Asked first, because a taken prize no longer waits and would otherwise get the wrong
    // message.
    require(!player[taken][at].asBool(), "奖励已经领取");
    require(player[waiting][at].asBool(), "还没有达到领取条件");
    player[waiting][at] = false;
    player[taken][at] = true;
}

}  // namespace practice
