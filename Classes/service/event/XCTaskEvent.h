/*
 * Adds the task to an event; until setTask is called, getTask gives null.
 */
#pragma once

#include "service/event/XCZazaCloudEvent.h"

class XCTaskRunner;

// The end of a task.
class XCTaskEvent : public XCZazaCloudEvent {
public:
    static XCTaskEvent* createWithType(const std::string& type);

    XCTaskRunner* getTask() const { return _task; }
    void setTask(XCTaskRunner* task) { _task = task; }

private:
    // Weak, so an event that is kept does not keep its task.
    WeakPtr<XCTaskRunner> _task;
};
