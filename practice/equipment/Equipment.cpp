/*
 * Makes pieces of equipment and keeps their figures in step with their enhancement. A new piece
 * starts with its kind and its flaw; complete adds the base figures, and setEnhancement the growth
 * of its levels. Both add to what is there, so the figures stay right only if complete runs once
 * for a piece and its level changes through setEnhancement. The pieces a player has at the start
 * take the same path.
 */
#include "practice/equipment/Equipment.h"

#include "practice/hero/Heroes.h"

#include <algorithm>

namespace practice {

static std::string mainPropertyOf(const Data& kind) {
    return definition("equipDefinition.mainProperty." + kind.text("partId")).asString();
}

Number mainValueOf(const Data& piece) { return piece.number(mainPropertyOf(specOf(piece))); }

// A treasure's main property is its soldiers, which count once.
static void addFigures(const Record& piece, Number main, Number soldiers) {
    const std::string property = mainPropertyOf(specOf(piece));
    piece.add(property, main);
    if (property != "soldierMax") piece.add("soldierMax", soldiers);
}

// For a kind of 5000 coin, going from level 0 to 1 costs (100 + 100) * 1 = 200, and from 4 to 5 it
// costs 1000. The division drops the rest, so less than 50 coin adds nothing.
Number enhancementPrice(const Record& piece, Number level) { return (100 + specOf(piece).number("coin") / 50) * (level + 1); }

Number enhancementRefund(const Record& piece, Number level) {
    const double share = definition("equipDefinition.enhancedRebates").asDouble();
    // The cast cuts off fractions of a coin.
    return static_cast<Number>(static_cast<double>(enhancementPrice(piece, level)) * share);
}

void setEnhancement(const Record& piece, Number level) {
    const Data kind = specOf(piece);
    // Negative on the way down: from 7 to 4 it is -3 and takes three growths away. It has to be
    // read before the level is overwritten below.
    const Number steps = level - piece.number("enhancedLevel");
    addFigures(piece, steps * kind.number("mainGrow"), steps * kind.number("sgrow"));
    piece["enhancedLevel"] = piece["level"] = level;
    piece["enhancedCoin"] = enhancementPrice(piece, level);
    piece["demoteCoin"] = level > 0 ? enhancementRefund(piece, level - 1) : 0;
}

// Gives a piece, of which only "itemId" and what sets it apart are known, all its figures.
static void complete(const Record& piece) {
    const Data kind = specOf(piece);
    // Kept aside while the piece is set to 0, so that setEnhancement at the end counts the growth
    // of all its levels.
    const Number level = piece.number("enhancedLevel");
    piece["number"] = 1;
    piece["enhancedLevel"] = 0;
    piece["heroName"] = piece.text("heroName");
    piece["sellingPrice"] = kind.number("coin");
    if (!piece.has("inlayItems")) piece["inlayItems"] = list({"", "", "", "", ""});
    for (const char* figure : {"crit", "beatback", "decrease"}) piece[figure] = fromJsonText(kind.text(figure))[0];
    addFigures(piece, kind.number("mainBase") + piece.number("mainRandom"), kind.number("soldier"));
    setEnhancement(piece, level);
}

static Record givePiece(Player& player, const std::string& specId, Number flaw) {
    // The flaw is stored as a negative number because complete adds it to the base: a base of 40
    // and a flaw of 3 make 37.
    const Record piece = player.addItem("PEquip", object({{"itemId", specId}, {"mainRandom", -flaw}}));
    complete(piece);
    return piece;
}

Record giveEquipment(Player& player, const std::string& specId) { return givePiece(player, specId, roll(0, 3)); }
Record givePlainEquipment(Player& player, const std::string& specId) { return givePiece(player, specId, 1); }
Record giveBestEquipment(Player& player, const std::string& specId) { return givePiece(player, specId, 0); }

void takeEquipment(Player& player, const Record& piece) {
    require(piece.text("heroName").empty(), "请先卸下这件装备");
    for (const Json::Value& gem : piece.json()["inlayItems"]) require(gem.asString().empty(), "请先拆除装备上的宝石");
    player.removeItem(piece);
}

Record wearerOf(const Player& player, const Record& piece) {
    for (const Record& hero : player.items("PHero")) {
        const Json::Value& worn = hero.json()["equips"];
        if (std::find(worn.begin(), worn.end(), piece.uid()) != worn.end()) return hero;
    }
    return {};
}

void recomputeWearer(Player& player, const Record& piece) {
    if (const Record hero = wearerOf(player, piece)) recomputeHero(player, hero);
}

ON_START {
    for (const Record& piece : player.items("PEquip")) complete(piece);
}

}  // namespace practice
