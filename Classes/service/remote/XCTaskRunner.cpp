/*
 * Tells the listeners of a task how it ended, by an event that carries the task, a message and a
 * code.
 */
#include "service/remote/XCTaskRunner.h"

#include "service/event/XCTaskEvent.h"

void XCTaskRunner::removeTaskListener(Ref* target) {
    removeEventListener(XC_TASK_COMPLETE, target);
    removeEventListener(XC_TASK_ERROR, target);
}

void XCTaskRunner::notifError(const std::string& message, int code) {
    // The flag is set before the event goes out, so an error raised by a listener meanwhile is not
    // told.
    if (!std::exchange(_errorNotified, true)) notify(XC_TASK_ERROR, message, code);
}

void XCTaskRunner::complete() { notify(XC_TASK_COMPLETE, "", XCTaskEvent::success); }

void XCTaskRunner::notify(const char* type, const std::string& message, int code) {
    XCTaskEvent* event = XCTaskEvent::createWithType(type);
    event->setTask(this);
    event->setMessage(message);
    event->setStatusCode(code);
    dispatchEvent(event);
}
