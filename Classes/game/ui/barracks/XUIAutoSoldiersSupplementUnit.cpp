/*
 * Writes the row's String into its gold label, or "null" for anything else.
 */
#include "game/ui/barracks/XUIAutoSoldiersSupplementUnit.h"

XL_REGISTER(XUIAutoSoldiersSupplementUnit)

void XUIAutoSoldiersSupplementUnit::refreshDate(Ref* item) {
    const auto* text = as<String>(item);
    getLabelGold()->setString(text ? text->getText() : "null");
}
