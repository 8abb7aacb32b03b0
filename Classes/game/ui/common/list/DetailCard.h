// The details of what is selected in a list stand beside it, in a node of the layout that clips. A new card takes the place of
// the one before, which slides out to the right and is removed:
//
//     slideCardIn(getClipZone(), XNodeEquipeInfo::create(equip));
//
// Without a zone or a card nothing happens.
#pragma once

#include "engine/engine.h"

enum class CardEntry { FromLeft, FromRight, AtOnce };

// The card ends in the bottom left corner of the zone.
void slideCardIn(eng::Node* zone, eng::Node* card, CardEntry entry = CardEntry::FromLeft);
// It ends in the middle of the zone, and the old one leaves less hastily.
void slideCardToCentre(eng::Node* zone, eng::Node* card, CardEntry entry);

// The card that was given last; null for none.
eng::Node* shownCard(const eng::Node* zone);
