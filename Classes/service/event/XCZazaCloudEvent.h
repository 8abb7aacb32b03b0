#pragma once

#include "xlib/reflect/Reflect.h"

class XCAsObject;
class XCRemoting;

// What became of a request or a service.
class XCZazaCloudEvent : public Ref {
public:
    static constexpr int success = 200;

    static XCZazaCloudEvent* create() { return make<XCZazaCloudEvent>(); }
    static XCZazaCloudEvent* createWithType(const std::string& type);
    virtual bool init();

    virtual bool isSuccess() const { return getStatusCode() == success; }
    bool isError() const { return !isSuccess(); }
    bool isTimeOut() const { return getIsTimeOut(); }

    XL_VALUE(std::string, Type)
    XL_VALUE(std::string, Message)
    XL_VALUE(XCAsObject*, Data)
    // Owned records that the answer has added, updated and removed.
    XL_VALUE(Array*, ItemsAdd)
    XL_VALUE(Array*, ItemsRemove)
    XL_VALUE(Array*, ItemsUpdate)
    XL_VALUE(bool, IsTimeOut)
    // Whether the server has looked at this very request and said no. Any other failure tells nothing of what it would say.
    XL_VALUE(bool, IsRefusal)

    int getStatusCode() const { return _statusCode; }
    void setStatusCode(int code) { _statusCode = code; }
    // Who handles the event now, and the remoting that sent it.
    Ref* getCurrentTarget() const { return _currentTarget; }
    void setCurrentTarget(Ref* target) { _currentTarget = target; }
    XCRemoting* getTarget() const { return _target; }
    void setTarget(XCRemoting* target) { _target = target; }

private:
    int _statusCode = -1;
    WeakPtr<Ref> _currentTarget;
    WeakPtr<XCRemoting> _target;
};
