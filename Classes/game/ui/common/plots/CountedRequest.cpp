/*
 * Counts the requests that are out, each marked with its visit, so that a late answer from an
 * earlier scene leaves the present count alone.
 */
#include "game/ui/common/plots/CountedRequest.h"

#include "game/ui/common/registry/XUILogicManager.h"

static int s_visit = 0;

static int& requestsInFlight() { return XUILogicManager::sharedManger()->requestsInFlight; }

bool isRequestInFlight() { return requestsInFlight() > 0; }

void forgetRequestsInFlight() {
    ++s_visit;
    requestsInFlight() = 0;
}

RequestCount::RequestCount() : _visit(s_visit) { ++requestsInFlight(); }

void RequestCount::end() {
    // The exchange empties _visit, so the destructor subtracts nothing after an earlier end().
    if (std::exchange(_visit, std::nullopt) == s_visit) --requestsInFlight();
}
