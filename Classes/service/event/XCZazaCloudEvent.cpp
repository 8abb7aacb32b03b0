/*
 * Creates events, each with its own empty lists of records.
 */
#include "service/event/XCZazaCloudEvent.h"

#include "service/object/XCAsObject.h"

XCZazaCloudEvent* XCZazaCloudEvent::createWithType(const std::string& type) {
    XCZazaCloudEvent* event = create();
    // The status code is still -1, so this event counts as failed until one is set.
    event->setType(type);
    return event;
}

bool XCZazaCloudEvent::init() {
    setItemsAdd(Array::create());
    setItemsRemove(Array::create());
    setItemsUpdate(Array::create());
    return true;
}
