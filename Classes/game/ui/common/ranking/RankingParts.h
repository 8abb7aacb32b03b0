// What the rankings of the city, the tower and the arena have in common.
#pragma once

#include "game/ui/common/ranking/XModelTopUnit.h"
#include "xlib/util/XLArrayUtil.h"

// The ground on which a rank is written; the first three have their own.
XLGraph* createRankMedal(int rank);

// Hides the placeholder, and shows the picture where it stands. Nothing happens when either is null.
void showOverPlaceholder(Node* placeholder, Node* picture);

// Some servers answer with keys in the player's language: the translated key if the data have it, or else the key itself.
std::string translatedKey(const XCAsObject* data, const std::string& key);

// An entry for each object among the rows, which may be null.
template <std::derived_from<XModelTopUnit> Entry>
Array* createRankingEntries(const Array* rows) {
    Array* entries = Array::create();
    for (XCAsObject* row : objectsOf<XCAsObject>(rows)) entries->addObject(Entry::create()->fillSource(row));
    return entries;
}
