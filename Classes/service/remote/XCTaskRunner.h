#pragma once

#include "service/event/XCEventDispatcher.h"
#include "service/event/XCEventTypes.h"

// One asynchronous task. Its end is a task event: "task_complete" or "task_error".
class XCTaskRunner : public XCEventDispatcher {
public:
    virtual void execute() {}

    // Hears of either end, and has to remove itself then.
    template <class T>
    void addTaskListener(T* target, Member<T> ended) {
        addEventListener(XC_TASK_COMPLETE, target, ended);
        addEventListener(XC_TASK_ERROR, target, ended);
    }
    void removeTaskListener(Ref* target);

    // Only the first error is told.
    virtual void notifError(const std::string& message, int code);
    virtual void complete();

private:
    void notify(const char* type, const std::string& message, int code);

    bool _errorNotified = false;
};
