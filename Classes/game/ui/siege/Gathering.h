// What the screens of a city's battle ask and read alike.
#pragma once

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionBattleRequests.h"

// The city for which the player's legion gathers; empty while none is stored.
std::string gatheredCityId();
// Asks who sits where.
XAction<XCRAllianceTogether>* createGatheringRequest(const std::string& cityId = gatheredCityId());
// Gives up the player's seat.
XActionDefault* createQuitRequest();
// Stores the answer of a gathering request, and opens the map. Without a city the stored one stays.
void enterGathering(String* cityId, XCAsObject* gathering);

// Shows another's formation at the answer, unless the map has been left. The node is any that stands on it.
void spyOn(const std::string& uid, bool isPayGlod, Node* onMap);
