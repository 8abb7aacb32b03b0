#pragma once

#include "service/event/XCOneShotDelegate.h"
#include "service/remote/XCRemoting.h"

// One call to the server outside the batches of actions. It is made once and tells its delegate of the end.
class XCService : public Ref {
public:
    static XCService* create() { return make<XCService>(); }
    virtual bool init();

    XL_VALUE(std::string, Type)
    XL_VALUE(std::string, Command)
    XL_VALUE(XLHttpMethod, Method)
    XL_VALUE(XCAsObject*, Params)  // what the server wants to know stands under "data"

    // Called once with the task event, after the service's own handling. The target is kept until then.
    template <class T>
    void setDelegate(T* target, XCEventDispatcher::Member<T> succeeded, XCEventDispatcher::Member<T> failed) {
        _delegate.set(target, succeeded, failed);
    }

    virtual void execute();
    // Whatever the answer is, it changes nothing, and nobody hears of it.
    void abandon();
    // The last chance to fill in the params. False keeps the service from being called.
    virtual bool readyExecute() { return true; }

    // The parts of the command before and after its last dot; a command without one is both.
    std::string apiName() const;
    std::string functionName() const;

protected:
    // The call, ready to go out.
    virtual XCRemoting* executor();

    // With the task event. Its target is the call, which has the answer.
    virtual void handleSuccessed(XCZazaCloudEvent* event);
    virtual void handleFailed(XCZazaCloudEvent* event);
    // For what a service does with its answer.
    virtual void serviceSuccessed(XCZazaCloudEvent*) {}
    virtual void serviceFailed(XCZazaCloudEvent*) {}

private:
    void servicePerformEvent(XCZazaCloudEvent* event);

    WeakPtr<XCRemoting> _call;  // that is out
    XCOneShotDelegate<XCZazaCloudEvent*> _delegate;
};
