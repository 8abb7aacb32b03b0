/*
 * Opens one box: a random entry of its linked items becomes equipment, and an emptied stack goes.
 */
#include "practice/equipment/Equipment.h"

namespace practice {

ON_ACTION(OpenBoxAction, "pItemUid:text") {
    const Record box = player.item("PBox", call.text("pItemUid"));
    giveEquipment(player, pick(fromJsonText(specOf(box).text("linkedItemId"))).asString());
    if (box.add("number", -1) <= 0) player.removeItem(box);
}

}  // namespace practice
