#include "practice/kit/Kit.h"

namespace practice {

// A new piece with the figures of its specification. Every fourth turns out as good as it can be.
static void giveEquipment(Player& player, const Data& kind) {
    const Number flaw = roll(0, 3);
    const Record piece = player.addItem("PEquip", object({{"itemId", kind.text("id")}, {"number", 1}, {"mainRandom", -flaw}}));
    piece[definition("equipDefinition.mainProperty." + kind.text("partId")).asString()] = kind.number("mainBase") - flaw;
    piece.add("soldierMax", kind.number("soldier"));
    piece["sellingPrice"] = kind.number("coin");
    for (const char* chance : {"crit", "beatback", "decrease"}) piece[chance] = fromJsonText(kind.text(chance))[0];
}

ON_ACTION(OpenBoxAction, "pItemUid:text") {
    const Record box = player.item("PBox", call.text("pItemUid"));
    giveEquipment(player, spec(pick(fromJsonText(specOf(box).text("linkedItemId"))).asString()));
    if (box.add("number", -1) <= 0) player.removeItem(box);
}

}  // namespace practice
