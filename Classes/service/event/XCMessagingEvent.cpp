/*
 * Fills an event from the answer to one action of a batch.
 */
#include "service/event/XCMessagingEvent.h"

#include "service/event/XCEventTypes.h"
#include "service/object/XCAsObject.h"

XCMessagingEvent* XCMessagingEvent::createWithAsObj(XCAsObject* answer) {
    auto* event = make<XCMessagingEvent>();
    event->setType(XC_MESSAGING_EVENT);
    if (!answer) return event;
    event->setCode(answer->getPropertyInt("code"));
    // Code 500 is a refusal, 200 a success, and 0 a failure that says nothing of the server's
    // judgement.
    event->setIsRefusal(event->getCode() && !event->isSuccess());
    event->setData(answer->getPropertyAsObj("data"));
    event->setMessage(answer->getPropertyStdStr("message"));
    return event;
}
