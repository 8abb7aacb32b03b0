// What the rankings of the city, the tower and the arena have in common.
#pragma once

#include "game/ui/common/ranking/XModelTopUnit.h"
#include "xlib/util/XLArrayUtil.h"

// The ground on which a rank is written; the first three have their own.
XLGraph* createRankMedal(int rank);

// Of somebody whose rank has not been told; it reads "-".
inline constexpr int unknownRank = 2147483647;

// In the player's own line, where the rank has the tag 7, its medal 13 and the legion 12. The text stands for no rank.
void showOwnRank(XLNode* line, int rank, const XLGraph* medal, const std::string& unranked, const std::string& legion);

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
