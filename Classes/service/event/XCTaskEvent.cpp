/*
 * Makes a task event that has a type but no task yet.
 */
#include "service/event/XCTaskEvent.h"

XCTaskEvent* XCTaskEvent::createWithType(const std::string& type) {
    auto* event = make<XCTaskEvent>();
    event->setType(type);
    return event;
}
