/*
 * Makes one remote call and passes its end on. execute builds a remoting from the command, method
 * and params and listens to it; the event then goes to the service's own hook first and to the
 * delegate second.
 */
#include "service/direct/XCService.h"

bool XCService::init() {
    setMethod(XLHttpMethodPost);
    setType(XC_CUSTOM_SERVICE);
    setParams(XCAsObject::create());
    return true;
}

void XCService::execute() {
    if (!readyExecute()) return;
    // The member is a weak pointer, so it does not keep the remoting alive.
    _call = executor();
    _call->execute();
}

void XCService::abandon() {
    const RefPtr<XCService> self = this;  // the call may be the last that holds it
    _delegate = {};
    if (_call) _call->removeTaskListener(this);
}

// "user.user.login" gives "user.user" here and "login" in functionName.
std::string XCService::apiName() const { return getCommand().substr(0, getCommand().rfind('.')); }

std::string XCService::functionName() const { return getCommand().substr(getCommand().rfind('.') + 1); }

XCRemoting* XCService::executor() {
    XCRemoting* remoting = XCRemoting::create();
    remoting->setCommand(getCommand());
    remoting->setMethod(getMethod());
    remoting->setParams(getParams());
    remoting->addTaskListener(this, &XCService::servicePerformEvent);
    return remoting;
}

void XCService::servicePerformEvent(XCZazaCloudEvent* event) {
    event->setCurrentTarget(this);
    if (event->isSuccess()) handleSuccessed(event);
    else handleFailed(event);
    // Comes last, as the handlers before it may still ask the event for its target.
    event->getTarget()->removeTaskListener(this);
}

void XCService::handleSuccessed(XCZazaCloudEvent* event) {
    serviceSuccessed(event);
    _delegate.tell(true, event);
}

void XCService::handleFailed(XCZazaCloudEvent* event) {
    serviceFailed(event);
    _delegate.tell(false, event);
}
