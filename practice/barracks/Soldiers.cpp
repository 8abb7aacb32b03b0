/*
 * Fills a player's barracks in three ways: free volunteers a few times a day, soldiers bought with
 * crop, and a supplement that turns crop into soldiers after every action. The room and the size
 * of a volunteer batch follow from the barracks' level and are measured again after a building is
 * upgraded. The supplement runs on time bought with gold; when that is up, the timed step turns
 * its switches off, and the step after the actions looks at the switches alone.
 */
#include "practice/building/Buildings.h"
#include "practice/kit/Kit.h"

namespace practice {

static Number soldiersPerCrop() { return definedNumber("soldierDefinition.soldierPayCronRate"); }
// Below 0 when volunteers have overfilled the barracks, so callers test for more than 0.
static Number roomForSoldiers(const Player& player) { return player.number("soldierMax") - player.number("soldier"); }

// Rounded as the client shows it, but never nothing.
static Number cropFor(Number soldiers) {
    require(soldiersPerCrop() > 0, "现在不能征兵");
    // At 10 soldiers per crop, 26 soldiers cost 3 crop, and 3 soldiers cost 1 instead of 0.
    return std::max<Number>(1, std::llrint(static_cast<double>(soldiers) / static_cast<double>(soldiersPerCrop())));
}

static void measureBarracks(Player& player) {
    const Number level = buildingLevel(player, "buildingLocalBarrack");
    player["soldierMax"] = 6'000 + 1'000 * level;
    player["collectFreeSoldierNum"] = 300 + 50 * level;
}

ON_START { measureBarracks(player); }
AFTER_ACTION(BuildingLevelUpAction) { measureBarracks(player); }
ON_NEW_DAY { player["collectFreeSoldierTimes"] = 0; }

// Volunteers are not sent away from a barracks that they overfill.
ON_ACTION(CollectFreeSoldierAction, buildingKeys) {
    // The count is raised first and then compared: with a maximum of 3, the third call passes and
    // the fourth is refused.
    require(player.add("collectFreeSoldierTimes", 1) <= player.number("collectFreeSoldierTimesMax"), "今日义兵已经招募完了");
    require(roomForSoldiers(player) > 0, "兵营已满");
    player.give("soldier", player.number("collectFreeSoldierNum"));
}

ON_ACTION(CollectPaySoldierAction, buildingKeys, "num:int") {
    const Number soldiers = call.number("num");
    require(soldiers > 0, "数量不对");
    require(soldiers <= roomForSoldiers(player), "兵营已满");
    player.pay("crop", cropFor(soldiers));
    player.give("soldier", soldiers);
}

// ---------------------------------------------------------------- the automatic supplement

static Number supplementTimeLeft(const Player& player) {
    return std::max<Number>(0, player.number("autoSoldiersSupplementStopTime") - now());
}

static void buySupplement(Player& player, Number gold, Number days) {
    // The bars at both ends make an offer match as a whole: "50@7" is not found within "150@7" or
    // "50@70".
    const std::string offers = "|" + definition("soldierDefinition.autoSoldiersSupplement").asString() + "|";
    require(offers.find("|" + std::to_string(gold) + "@" + std::to_string(days) + "|") != std::string::npos, "没有这种套餐");
    player.pay("gold", gold);
    // Time that is left is kept: 7 days bought with 2 remaining make 9.
    player["autoSoldiersSupplementStopTime"] = now() + supplementTimeLeft(player) + days * day;
}

static void turnSwitch(Player& player, const char* key, Number order) {
    constexpr Number on = 100, off = 200;
    // Turning off needs no paid time. An order other than 100 or 200 leaves the switch as it is.
    require(order != on || supplementTimeLeft(player) > 0, "请先购买自动补兵");
    if (order == on || order == off) player[key] = order == on;
}

// Silver pays the crop that the granary lacks, as far as it goes.
static void buyCropFor(Player& player, Number soldiers) {
    const double price = definition("markeDefinition.cropBlackMarketPrice").asDouble();
    if (price <= 0) return;
    const auto affordable = static_cast<Number>(player.real("coin") / price);
    // The division drops a remainder, which the extra crop covers: room for 95 soldiers at 10 per
    // crop asks for 10, and with 4 in the granary 6 are bought. The caller has made sure that the
    // rate is not 0.
    const Number crop = std::min(affordable, soldiers / soldiersPerCrop() + 1 - player.number("crop"));
    if (crop <= 0) return;
    player.pay("coin", static_cast<Number>(static_cast<double>(crop) * price));
    player.give("crop", crop);
}

ON_ACTION(AutoSoldiersSupplementAction, "gold:int days:int isOpen:int isCoinBuyCrop:int") {
    // Buying comes first, so that one request can buy the time and turn the switch on.
    if (call.number("gold") || call.number("days")) buySupplement(player, call.number("gold"), call.number("days"));
    turnSwitch(player, "autoSoldiersSupplement", call.number("isOpen"));
    turnSwitch(player, "isCoinBuyCrop", call.number("isCoinBuyCrop"));
    call.answer["倒计时"] = supplementTimeLeft(player) / second;
}

ON_TIME {
    if (!player.flag("autoSoldiersSupplement") || supplementTimeLeft(player) > 0) return;
    player["autoSoldiersSupplement"] = false;
    player["isCoinBuyCrop"] = false;
}

// Soldiers are limited by the crop at hand as well as by the room, so the price cannot exceed the
// granary: 4 crop at 10 soldiers each give 40 soldiers and cost 4 again.
AFTER_EVERY_ACTION {
    if (!player.flag("autoSoldiersSupplement") || roomForSoldiers(player) <= 0 || soldiersPerCrop() <= 0) return;
    if (player.flag("isCoinBuyCrop")) buyCropFor(player, roomForSoldiers(player));
    const Number soldiers = std::min(roomForSoldiers(player), player.number("crop") * soldiersPerCrop());
    if (soldiers <= 0) return;
    player.pay("crop", cropFor(soldiers));
    player.give("soldier", soldiers);
}

}  // namespace practice
