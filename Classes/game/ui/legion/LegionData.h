// How the legion's screens read the server's answers. What is missing in them is empty.
#pragma once

#include "game/ui/common/list/AnswerRows.h"

// That of the player's membership record, which some actions take in place of the legion's. Empty without a legion.
std::string membershipUid();

// Whether a player is peaceful or warlike, in that state's colour.
void showFightingState(XLLabelTTF* label, const XCAsObject* player);
