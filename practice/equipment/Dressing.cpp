/*
 * Puts equipment on heroes and takes it off. The tie is kept on both sides, as the piece's uid in
 * the hero's "equips" at its part and as the hero's name in the piece's "heroName"; putOn and
 * takeOff change the two together. Both actions call recomputeHero last, once the pieces are
 * settled, so that the hero's figures follow. Hooks after a dismissal and at the start bring the
 * two sides into agreement.
 */
#include "practice/equipment/Equipment.h"
#include "practice/hero/Heroes.h"

namespace practice {

static constexpr int parts = 7;

static int partOf(const Data& piece) { return static_cast<int>(specOf(piece).number("partId")); }

static Record wornAt(const Player& player, const Data& hero, int part) {
    return player.findItem("PEquip", "uid", hero.json()["equips"][part]);
}

static void takeOff(const Player& player, const Record& hero, int part) {
    // Done before the slot is emptied, since wornAt reads the slot.
    if (const Record piece = wornAt(player, hero, part)) piece["heroName"] = "";
    hero["equips"][part] = "";
}

static void putOn(const Player& player, const Record& hero, const Record& piece) {
    while (hero["equips"].size() < parts) hero["equips"].append("");
    // Frees the piece worn there until now. It has to come before the lines below: if the slot
    // already holds this very piece, its name is cleared here and set again there.
    takeOff(player, hero, partOf(piece));
    hero["equips"][partOf(piece)] = piece.uid();
    piece["heroName"] = hero["name"];
}

static bool isOldEnough(const Data& hero, const Data& piece) { return hero.number("level") >= specOf(piece).number("limit"); }

// Gives him every spare piece that is better than what he wears, and says whether there was one.
static bool putOnTheBest(const Player& player, const Record& hero) {
    bool hasChanged = false;
    for (const Record& piece : player.items("PEquip")) {
        if (!piece.text("heroName").empty() || !isOldEnough(hero, piece)) continue;
        // Goes by the main value alone, and an equal piece does not replace the worn one. With 10
        // worn and spare ones of 12 and 15 in that order, he puts on the 12, then the 15, and the
        // 12 is spare again.
        if (const Record worn = wornAt(player, hero, partOf(piece)); worn && mainValueOf(worn) >= mainValueOf(piece)) continue;
        putOn(player, hero, piece);
        hasChanged = true;
    }
    return hasChanged;
}

ON_ACTION(HeroAddEquipAction, "heroUid:text isAll:bool partId:int equipUid:text") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    if (call.flag("isAll")) {
        require(putOnTheBest(player, hero), "没有更好的装备可以穿戴");
    } else {
        const Record piece = player.item("PEquip", call.text("equipUid"));
        require(piece.text("heroName").empty(), "这件装备已被穿戴");
        require(partOf(piece) == call.number("partId"), "装备位置不正确");
        require(isOldEnough(hero, piece), "武将等级不足，无法穿戴");
        putOn(player, hero, piece);
    }
    recomputeHero(player, hero);
}

ON_ACTION(HeroUnloadEquipAction, "heroUid:text isAll:bool partId:int") {
    const Record hero = hiredHero(player, call.text("heroUid"));
    bool hasChanged = false;
    for (int part = 0; part < parts; ++part) {
        if (!call.flag("isAll") && part != call.number("partId")) continue;
        // Asked before takeOff, which empties the slot.
        if (wornAt(player, hero, part)) hasChanged = true;
        takeOff(player, hero, part);
    }
    require(hasChanged, "没有可以卸下的装备");
    recomputeHero(player, hero);
}

// A hero who is dismissed leaves what he wore.
AFTER_ACTION(HeroEmployOrFiredAction) {
    for (const Record& piece : player.items("PEquip")) {
        if (piece.text("heroName").empty()) continue;
        const Record hero = wearerOf(player, piece);
        if (hero && hero.flag("isEmploied")) continue;
        piece["heroName"] = "";
        // When no hero holds the piece, its name is all there is to clear.
        if (!hero) continue;
        takeOff(player, hero, partOf(piece));
        recomputeHero(player, hero);
    }
}

// The data files name the wearers. The heroes' own hook comes later, and counts the pieces.
ON_START {
    for (const Record& piece : player.items("PEquip")) {
        if (piece.text("heroName").empty()) continue;
        if (const Record hero = player.findItem("PHero", "name", piece["heroName"])) putOn(player, hero, piece);
    }
}

}  // namespace practice
