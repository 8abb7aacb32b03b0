#pragma once

#include "service/event/XCEventDispatcher.h"
#include "service/event/XCOneShotDelegate.h"
#include "service/event/XCZazaCloudEvent.h"

// A message that travels to the server in a batch with others and hears its own result. It is sent once.
class XCRemotingMessage : public Ref {
public:
    virtual bool init() { return true; }
    virtual const char* getClassName() const = 0;

    // What the server calls it: the class without its leading "X", unless a name is set.
    virtual std::string getName() const;
    virtual void setName(const std::string& name) { _name = name; }

    XL_VALUE(XCAsObject*, Params)
    XL_VALUE(bool, Sended)

    // Called once with the result, after the message's own handling. The target is kept until then.
    template <class T>
    void setDelegate(T* target, XCEventDispatcher::Member<T> succeeded, XCEventDispatcher::Member<T> failed) {
        _delegate.set(target, succeeded, failed);
    }
    template <class T>
    void setDelegate(T* target, XCEventDispatcher::Member<T> answered) {
        _delegate.set(target, answered, answered);
    }

    // Adds what the message has to say to its place in the batch.
    virtual void appendMessage(XCAsObject*) {}
    virtual void handleDataBack(XCZazaCloudEvent* event);
    virtual void handleSuccessed(XCZazaCloudEvent*) {}
    virtual void handleFailed(XCZazaCloudEvent*) {}

protected:
    void tellDelegate(XCZazaCloudEvent* event) { _delegate.tell(event->isSuccess(), event); }

private:
    std::string _name;
    XCOneShotDelegate<XCZazaCloudEvent*> _delegate;
};
