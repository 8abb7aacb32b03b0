// What members give for their legion's five technologies.
#include "practice/legion/Rules.h"
#include "practice/office/Taxes.h"

#include <cmath>

namespace practice {
namespace {

// "donations" is the player's counter of coin given today, "effect" the words for what grows, and
// "advance" the definition's key for the gain per level.
struct Kind {
    const char *name, *donations, *effect, *advance;
};

// The order must be that of Technology, whose values index this table. The spellings are lookup
// keys, so changing one would address another entry. The first row has no effect or advance, and
// describe treats it apart.
constexpr Kind kinds[technologyCount] = {
    {"军团等级", "allianceGreadDonateCoin", "", ""},
    {"税收", "allianceTaxesdDonateCoin", "征收所得的银币", "allianceTaxesdAdvance"},
    {"屯田", "allianceWaterConDonateCoin", "收获的粮草", "allianceWaterConAdvance"},
    {"战功", "allianceExploitsDonateCoin", "征战所得的战功", "alliancehExploitsAdvance"},
    {"威望", "alliancePrestigeDonateCoin", "征战所得的威望", "alliancePrestigeAdvance"},
};

Number setting(const std::string& key) { return definedNumber("allianceDefinition." + key); }

Number levelOf(const Legion& legion, int type) { return legion.levelOf(static_cast<Technology>(type)); }

// The price of the next level grows with the present one.
Number coinNeeded(const Legion& legion, int type) { return levelOf(legion, type) * setting("techLevelUpNeedCoinM"); }

// In whole per cent, as the members read it.
Number advanceAt(Number level, int type) {
    // Linear in the level: an advance of 0.02 at level 3 gives 6. Rounding keeps a product just
    // below a whole number from losing one per cent.
    const double advance = definition(std::string("allianceDefinition.") + kinds[type].advance).asDouble();
    return std::lround(100 * advance * static_cast<double>(level));
}

std::string describe(const Legion& legion, int type) {
    if (type == 0) return "军团可容纳" + std::to_string(legion.capacity()) + "名成员。其他科技的等级不能超过军团等级。";
    const auto percent = [&](Number level) { return std::to_string(advanceAt(level, type)) + "%"; };
    const Number level = levelOf(legion, type);
    return std::string("全体成员") + kinds[type].effect + "增加" + percent(level) + "，下一级增加" + percent(level + 1) + "。";
}

// The other technologies are capped by the legion's own level, so that one has to rise first.
Number highestLevel(const Legion& legion, int type) { return type == 0 ? setting("maxLevel") : legion.level(); }

// The type that was sent, if that technology can still rise.
int typeToRaise(const Call& call, const Legion& legion) {
    // Checked before the number is used as an index into the table and the legion's technologies.
    require(call.number("techType") >= 0 && call.number("techType") < technologyCount, "没有这项科技");
    const int type = static_cast<int>(call.number("techType"));
    require(levelOf(legion, type) < highestLevel(legion, type), type == 0 ? "军团已经达到最高等级" : "科技等级不能超过军团等级");
    return type;
}

// Raises by one level and charges nothing, which is left to the callers. The level is stored
// before the members' taxes are assessed again.
void raise(const Legion& legion, int type, const Player& donor) {
    const Number level = levelOf(legion, type) + 1;
    legion["technologies"][type]["level"] = level;
    for (Player* member : legion.members()) assessTaxes(*member);
    legion.addEvent(donor.text("name") + "将" + kinds[type].name + "提升到" + std::to_string(level) + "级");
}

}  // namespace

// Adding 50 before the division rounds to the nearest whole: 130 at 5 per cent is (650 + 50) / 100
// = 7, which makes 137. Without a legion the gain is returned as it is. The technology must be one
// with an advance key, so not Level.
Number withTechnology(const Player& player, Technology technology, Number gain) {
    const Legion legion = findLegionOf(player);
    if (!legion) return gain;
    const Number percent = advanceAt(legion.levelOf(technology), static_cast<int>(technology));
    return gain + (gain * percent + 50) / 100;
}

ON_ACTION(AllianceTechListAction, "allianceUid:text uid:text") {
    const Legion legion = legionOf(player);
    requireMembershipUid(call, player);
    for (int type = 0; type < technologyCount; ++type) {
        call.answer["军团科技"]["科技"].append(object({{"名称", kinds[type].name},
                                                       {"等级", levelOf(legion, type)},
                                                       {"描述", describe(legion, type)},
                                                       {"当前值", legion["technologies"][type]["coin"]},
                                                       {"需要值", coinNeeded(legion, type)}}));
    }
}

ON_ACTION(AllianceTechLevelUpAction, "allianceUid:text techType:int coin:int") {
    const Legion legion = legionOf(player);
    requireLegionUid(call, player);
    const int type = typeToRaise(call, legion);
    // The daily maximum applies to each technology separately, as each has its own counter.
    const Number coin = call.number("coin"), allowed = setting("techDonateCoinMax") - player.number(kinds[type].donations);
    require(allowed > 0 && coin <= allowed, "今日的捐献已达上限");
    require(coin > 0, "请选择捐献的数量");
    player.pay("coin", coin);
    player.add(kinds[type].donations, coin);
    // Whole division drops the rest: at a rate of 1000, a gift of 2500 earns 2.
    addContribution(player, coin / setting("contributionAndCoinExchangeRate"));

    Number gathered = legion["technologies"][type]["coin"].asInt64() + coin;
    // One gift can raise several levels, each dearer than the last. At a price of 1000 per level,
    // 5500 gathered at level 2 pays 2000 and then 3000, reaching level 4 with 500 left. At the cap
    // the surplus stays stored.
    while (gathered >= coinNeeded(legion, type) && levelOf(legion, type) < highestLevel(legion, type)) {
        // Deducted before raise, because coinNeeded follows the level and would otherwise charge
        // the next one's price.
        gathered -= coinNeeded(legion, type);
        raise(legion, type, player);
    }
    legion["technologies"][type]["coin"] = gathered;
}

// Buys one level outright. The coin gathered so far is not used and counts towards the next level.
ON_ACTION(AllianceTechLevelUpByGoldAction, "allianceUid:text techType:int") {
    const Legion legion = legionOf(player);
    const int type = typeToRaise(call, legion);
    player.pay("gold", setting("techDonateGold"));
    addContribution(player, setting("techDonateGold"));
    raise(legion, type, player);
}

ON_NEW_DAY {
    for (const Kind& kind : kinds) {
        // Players who have no such counter do not get one.
        if (player.has(kind.donations)) player[kind.donations] = 0;
    }
    const Record membership = membershipOf(player);
    if (membership && isMonday()) {
        // Last week's sum is saved before it is set to 0; the total contribution is left alone.
        membership["lastPcontribution"] = membership.number("pcontribution");
        membership["pcontribution"] = 0;
    }
}

}  // namespace practice
