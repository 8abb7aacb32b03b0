#pragma once

#include "service/event/XCZazaCloudEvent.h"

// The answer to one action of a batch. Its own code tells whether the action succeeded, whatever the status code.
class XCMessagingEvent : public XCZazaCloudEvent {
public:
    // From the "code", "data" and "message" of the answer; without one the event is a failure with code 0.
    static XCMessagingEvent* createWithAsObj(XCAsObject* answer);

    bool isSuccess() const override { return getCode() == success; }

    XL_VALUE(int, Code)
};
