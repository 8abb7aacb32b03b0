#pragma once

#include "service/object/XCAsObject.h"

// One asynchronous task. It ends with one task event: "task_complete" or "task_error".
class XCTaskRunner : public XCEventDispatcher {
public:
    virtual void execute() { doExecute(); }
    virtual void doExecute() {}
    // Only the first error is told.
    virtual void notifError(const std::string& message, int code);
    virtual void complete();

private:
    bool _errorNotified = false;
};

// One call to the game server.
class XCRemoting : public XCTaskRunner {
};
