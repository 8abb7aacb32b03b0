/*
 * Keeps the tie between a lord and his captives, and pays the lord by the hour. The tie has two
 * halves, a "PSlave" record with the lord and the lord's uid and name with the captive;
 * takeCaptive and freeCaptive change both together. Tribute is not paid by a timer: it piles up
 * since "lastTribute" in the captive's hidden data until the lord's client asks for an update. The
 * start of the world uses the same path to give the known player his first captives.
 */
#include "practice/office/Captives.h"

#include "practice/kit/Kit.h"
#include "practice/rivals/Rivals.h"

#include <ctime>

namespace practice {

static constexpr Number tributePerLevel = 20, linesKept = 5;

// The record has the captive's own uid, and follows his profile.
static void portray(const Record& record, const Player& captive) {
    for (const char* key : {"name", "titleId"}) record[key] = captive.text(key);
    for (const char* key : {"level", "pkValue"}) record[key] = captive.number(key);
    record["icon"] = std::to_string(captive.number("icon"));
}

static std::string tributeLine(Number time, Number coin) {
    const std::time_t seconds = (time + timeZone) / second;
    std::tm local{};
    char date[32];
    std::strftime(date, sizeof date, "%m月%d日 %H:%M", gmtime_r(&seconds, &local));
    return date + (" 上贡银币" + std::to_string(coin));
}

// For each hour since the last one, the newest line first.
static void collectTribute(Player& lord, const Record& record, Player& captive) {
    // The present level counts for all hours owed. At level 10 each brings 200, even those from
    // before he reached it.
    const Number coin = tributePerLevel * captive.number("level");
    // Each round moves the mark by exactly one hour and not to the present. After two and a half
    // hours two are paid, and the half stays towards the next.
    while (captive.hidden().number("lastTribute") + hour <= now()) {
        lord.give("coin", coin);
        // The line bears the hour at which the tribute fell due, which is the mark just moved, and
        // not the time of collecting.
        record["tributaryRecord"].insert(0, tributeLine(captive.hidden().add("lastTribute", hour), coin));
        if (record["tributaryRecord"].size() > linesKept) record["tributaryRecord"].resize(linesKept);
    }
}

// The limit grows with the lord's title, 2 and one more for each rank.
bool hasRoomForCaptive(const Player& lord) { return std::ssize(lord.items("PSlave")) < lord.number("slaveNum"); }

Record takeCaptive(Player& lord, Player& captive) {
    // This comes before the count, so that a captive whom this lord already holds does not take up
    // the room he needs himself.
    freeCaptive(captive);
    require(hasRoomForCaptive(lord), "俘虏已满");
    captive["lordUid"] = lord.uid();
    captive["lordName"] = lord.text("name");
    // The new lord earns from now on; without this he would be paid for hours before he had the
    // captive.
    captive.hidden()["lastTribute"] = now();
    const Record record =
        lord.addItem("PSlave", object({{"uid", captive.uid()}, {"slaveUid", newUid("slave")}, {"tributaryRecord", list()}}));
    portray(record, captive);
    return record;
}

void freeCaptive(Player& captive) {
    if (captive.text("lordUid").empty()) return;
    Player& lord = playerOf(captive.text("lordUid"));
    lord.removeItem(lord.findItem("PSlave", "uid", captive.uid()));
    captive["lordUid"] = "";
    captive["lordName"] = "";
}

ON_WORLD_START {
    raiseArmy(playerOf("captive-1"), {20, 34, 22}, 0);
    raiseArmy(playerOf("captive-2"), {4, 28}, 1);
    raiseArmy(playerOf("captive-3"), {21}, 2);
    for (Player* each : allPlayers()) {
        if (!each->hidden().has("hoursCaptive")) continue;
        takeCaptive(playerOf(knownPlayer), *each);
        // It has to follow takeCaptive, which sets the mark to now. With 3 hours set back, the
        // first update pays three tributes.
        each->hidden().add("lastTribute", -hour * each->hidden().number("hoursCaptive"));
    }
}

ON_ACTION(UpdateTributeRecordAction) {
    for (const Record& record : player.items("PSlave")) {
        Player& captive = playerOf(record.uid());
        portray(record, captive);
        collectTribute(player, record, captive);
    }
}

ON_ACTION(FireSlaveAction, "slaveUid:text") {
    // The search covers only the player's own records, so he can't free the captive of another
    // lord. The "slaveUid" names the record, its uid the captive.
    const Record record = player.findItem("PSlave", "slaveUid", call.text("slaveUid"));
    require(bool(record), "没有这个俘虏");
    freeCaptive(playerOf(record.uid()));
}

}  // namespace practice
