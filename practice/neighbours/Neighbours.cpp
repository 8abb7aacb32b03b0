/*
 * Serves the robbing of farms and mines: it offers a player others to rob, checks the one he
 * picks, and keeps the thefts in the victim's hidden data. Its keys there are made from the place,
 * so farm and mines have separate counters and records. An owner's own finds run through
 * rewardFind, which pays the pearl and then writes to the same theft records with the owner as
 * both sides. The week's find counts lie under one key, which the new day clears when a week
 * begins.
 */
#include "practice/neighbours/Neighbours.h"

#include "practice/package/Pearls.h"
#include "practice/rivals/Rivals.h"

#include <ctime>

namespace practice {

std::vector<Player*> neighbours() {
    const std::vector<Player*> all = rivals();
    // Indices 10 to 16, so the list of rivals must hold at least 17 players.
    return {all.begin() + 10, all.begin() + 17};
}

Json::Value offerNeighbours(Player& player, const std::string& place, const char* waitKey, Number (*waitOf)(const Player&)) {
    constexpr size_t offered = 5;
    const std::vector<Player*> all = neighbours();
    // The counter gives the start before this request: 0 at first, then 1, and so on without end.
    // Only the remainder below wraps it.
    const auto first = static_cast<size_t>(player.hidden().add(place + "Offers", 1) - 1);
    Json::Value rows = list();
    for (size_t i = first; i < first + offered; ++i) {
        // With seven neighbours the third request shows indices 2 to 6, the fourth 3, 4, 5, 6 and
        // 0. Five in a row out of seven never repeat one within a list.
        const Player& owner = *all[i % all.size()];
        rows.append(object({{"uid", owner.uid()},
                            {"username", owner.text("name")},
                            {"icon", std::to_string(owner.number("icon"))},
                            {"level", std::to_string(owner.number("level"))},
                            {"allianceName", legionNameOf(owner)},
                            {"country", std::to_string(owner.number("country"))},
                            {waitKey, std::to_string(waitOf(owner))}}));
    }
    return rows;
}

Player& victimOf(const Player& thief, const std::string& uid, const std::string& levelSetting) {
    require(thief.number("level") >= definedNumber("userProfileDefinition." + levelSetting), "等级不足，还不能摸金");
    require(uid != thief.uid(), "不能对自己摸金");
    return playerOf(uid);
}

static std::string timeText(Number time) {
    // The zone's offset is added by hand and the sum read as UTC, so the host's own time zone
    // plays no part.
    const std::time_t seconds = (time + timeZone) / second;
    std::tm parts{};
    char text[16];
    return {text, std::strftime(text, sizeof text, "%m-%d %H:%M", gmtime_r(&seconds, &parts))};
}

void recordTheft(Player& victim, const std::string& place, const Player& thief, Json::Value loot, Number time) {
    constexpr unsigned kept = 20;
    loot["thiefId"] = thief.uid();
    loot["thiefName"] = thief.text("name");
    loot["thiefTimeStr"] = timeText(time);
    Json::Value& records = victim.hidden()[place + "Thefts"];
    records.append(loot);
    // One goes for each one added, which is enough to hold the limit. Index 0 is the oldest.
    if (records.size() > kept) records.removeIndex(0, nullptr);
}

void rewardFind(Call& call, Player& owner, const std::string& place, const std::string& deed, Number weeklyLimit,
                Json::Value find) {
    Json::Value& found = owner.hidden()["pearlsThisWeek"][place];
    const Number pearls = found.asInt64() + 1;
    found = pearls;
    // The count goes up even when nothing is paid. With a limit of 3, finds 1 to 3 bring a pearl,
    // the third is marked full, and the fourth ends here without a record.
    if (pearls > weeklyLimit) return;
    rewardWithPearls(call, owner, 1, deed);
    find["isPearl"] = true;
    find["isFull"] = pearls == weeklyLimit;
    recordTheft(owner, place, owner, find);
}

ON_NEW_DAY {
    if (startOfDay(now()) == startOfWeek(now())) player.hidden().edit().removeMember("pearlsThisWeek");
}

Json::Value theftRecords(const Player& victim, const std::string& place) {
    const Json::Value& records = victim.hidden().json()[place + "Thefts"];
    // Before the first theft the key is missing and reads as null; callers get an empty list
    // instead.
    return records.isArray() ? records : list();
}

}  // namespace practice
