/*
 * Enhances pieces for silver or gold, gives silver back for undoing it, and refines three further
 * figures. Prices and limits come from "equipDefinition" through rule. Enhancing goes through
 * setEnhancement, so that figures and next price follow the level; refining writes the figures
 * itself and leaves the changes in "lastRefining", from which the cancelling action takes them
 * back. Each action recomputes the wearer after the piece has changed.
 */
#include "practice/equipment/Equipment.h"

#include <algorithm>
#include <cmath>

namespace practice {

static Number rule(const std::string& key) { return definedNumber("equipDefinition." + key); }

// ---------------------------------------------------------------- enhancing

static constexpr Number enhancingLimit = 30 * minute;

// Each success makes the next one less likely, and a failure makes up for two of them.
static bool tryLuck(Player& player) {
    const Number percent = std::lround(player.real("enhancedRate") * 100);
    const bool isLucky = chance(percent);
    // The throw above used the old rate. From 95 percent a success leads to 90 and a failure to
    // 100, since 105 is cut; the rate does not fall below 50.
    player["enhancedRate"] = static_cast<double>(std::clamp<Number>(percent + (isLucky ? -5 : 10), 50, 100)) / 100;
    return isLucky;
}

// Ten attempts end early where the purse or the lord's level does; they are a success if one of them is.
ON_ACTION(EquipEnhancedUpAction, "pItemUid:text isPayedEnhanced:bool isTenEnhanced:bool") {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    const bool isForced = call.flag("isPayedEnhanced");
    const std::string currency = isForced ? "gold" : "coin";
    // A function, since each success changes "enhancedCoin".
    const auto price = [&] { return isForced ? rule("enforceGoldNum") : piece.number("enhancedCoin"); };
    const auto canRise = [&] { return piece.number("enhancedLevel") < player.number("level"); };
    require(canRise(), "强化等级不能超过官府等级");

    const Number before = piece.number("enhancedLevel"), wanted = call.flag("isTenEnhanced") ? 10 : 1;
    Number attempts = 0;
    do {
        player.pay(currency, price());
        // A forced attempt succeeds without a throw, and so leaves the rate as it was.
        if (isForced || tryLuck(player)) setEnhancement(piece, piece.number("enhancedLevel") + 1);
    } while (++attempts < wanted && canRise() && player.number(currency) >= price());
    // Counts the attempts that were made, failed ones too.
    useCoolDown(player, CoolDown::Enhancing, attempts * rule("enhancedLevelUpCDTime"), enhancingLimit);
    recomputeWearer(player, piece);
    call.answer["success"] = piece.number("enhancedLevel") > before;
}

ON_ACTION(EquipEnhancedDownAction, "pItemUid:text isAll:bool") {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    const Number before = piece.number("enhancedLevel"), after = call.flag("isAll") ? 0 : before - 1;
    require(before > 0, "这件装备还没有强化过");
    // Going from 3 to 0 gives back the refunds of levels 0, 1 and 2, each for the step that led up
    // from that level.
    for (Number level = after; level < before; ++level) player.give("coin", enhancementRefund(piece, level));
    setEnhancement(piece, after);
    recomputeWearer(player, piece);
}

// ---------------------------------------------------------------- refining

namespace {

struct Refining {
    // These are keys for rule to look up; the number behind the type is what the client sends as
    // "refiningType".
    const char *type, *currency, *price;  // without a currency, another piece is melted
    Number worst, best;                   // change of each figure
};

constexpr Refining refinings[] = {
    {"refiningTypeEquip", nullptr, nullptr, -1, 5},
    {"refiningTypeNormal", "coin", "refiningNormalNeed", -3, 3},
    {"refiningTypeHigh", "gold", "refiningHighNeed", -2, 4},
    {"refiningTypeSpecial", "gold", "refiningSpecialNeed", 0, 6},
};

const std::string refinedFigures[] = {"beatback", "crit", "decrease"};

}  // namespace

ON_ACTION(EquipRefiningAction, "pItemUid:text refiningType:int equipMaterialPEquipUid:text") {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    const auto* way =
        std::ranges::find(refinings, call.number("refiningType"), [](const Refining& each) { return rule(each.type); });
    require(way != std::end(refinings), "没有这种精炼方式");
    if (way->currency) {
        player.pay(way->currency, rule(way->price));
    } else {
        const Record material = player.item("PEquip", call.text("equipMaterialPEquipUid"));
        // Checked before takeEquipment, which would remove the very piece that is to be refined.
        require(material != piece, "装备不能熔炼自己");
        takeEquipment(player, material);
    }

    Json::Value result = object({{"pItemUid", piece.uid()}});
    for (const std::string& figure : refinedFigures) {
        const Number before = piece.number(figure);
        const Number after = std::clamp<Number>(before + roll(way->worst, way->best), 0, rule("addAttrMax"));
        piece[figure] = after;
        // The change is what remains after clamping, not the throw: a figure of 2 with a throw of
        // -3 becomes 0 and is noted as -2, so that cancelling brings back exactly 2.
        call.answer[figure + "Change"] = result[figure + "Change"] = after - before;
    }
    player.hidden()["lastRefining"] = result;
    recomputeWearer(player, piece);
}

// Only the last one can be taken back, and only as it was. Its price is not.
ON_ACTION(EquipRefiningCancelAction, "pItemUid:text beatbackChange:int critChange:int decreaseChange:int") {
    const Record piece = player.item("PEquip", call.text("pItemUid"));
    // The note is emptied as it is read, so that one refining cannot be taken back twice.
    const Data last(std::exchange(player.hidden()["lastRefining"], object()));
    require(last.text("pItemUid") == piece.uid(), "没有可以取消的精炼");
    for (const std::string& figure : refinedFigures) {
        const Number change = last.number(figure + "Change");
        require(call.number(figure + "Change") == change, "没有可以取消的精炼");
        piece.add(figure, -change);
    }
    recomputeWearer(player, piece);
}

}  // namespace practice
