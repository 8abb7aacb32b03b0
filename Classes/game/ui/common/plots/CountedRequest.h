// The farm and the private mines do one thing at a time: their plots and bars wait while a counted request is out.
//
//     if (isRequestInFlight()) return;
//     sendCounted(XActionDefault::create<XCRPlantInit>(), this, &Scene_Plant::serviceFinished);
#pragma once

#include "game/request/XActionDefault.h"

bool isRequestInFlight();
// For a scene that begins: what earlier ones have sent counts no longer.
void forgetRequestsInFlight();

// One of XUILogicManager's requestsInFlight, from its making to end(), or to its own end if nobody hears the answer.
class RequestCount {
public:
    RequestCount();
    RequestCount(const RequestCount&) = delete;
    ~RequestCount() { end(); }
    void end();

private:
    std::optional<int> _visit;
};

// The request counts no longer when a listener is called, which may therefore send the next one. The target, a node or a
// controller, hears nothing once its scene has been left.
template <class T>
void sendCounted(XActionDefault* action, T* target, const XActionDefault::Listener<T>& succeeded,
                 const XActionDefault::Listener<T>& failed = nullptr) {
    action->setOnlyOnStage(target);
    action->sendForOutcome(target, [=, count = std::make_shared<RequestCount>()](XActionDefault* answer) {
        count->end();
        (answer->isSuccessed() ? succeeded : failed)(target, answer);
    });
}
