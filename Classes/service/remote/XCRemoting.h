#pragma once

#include "service/object/XCAsObject.h"
#include "service/remote/XCResponse.h"
#include "service/remote/XCTaskRunner.h"
#include "xlib/http/XLHttpRequest.h"

// One call to the game server: a JSON object posted to the gateway, with the command as the path. It lives until its
// listeners have heard of the end, whoever else lets it go.
class XCRemoting : public XCTaskRunner {
public:
    static XCRemoting* create() { return make<XCRemoting>(); }
    bool init() override;

    // Where new calls go.
    static const std::string& getDefaultGateway();
    static void setDefaultGateway(const std::string& gateway);

    // Once; the listeners are added before. They never hear of the end during this call.
    void execute() override;

    XL_VALUE(std::string, Gateway)
    XL_VALUE(std::string, Command)  // such as "user.user.login"
    XL_VALUE(XLHttpMethod, Method)
    XL_VALUE(XCAsObject*, Params)  // what the server wants to know stands under "data"
    // Whether the answer may be an XML file. Anywhere else that is the page of a network that wants the player to log in.
    XL_VALUE(bool, ExpectsFile)
    XL_VALUE(XCResponse*, Response)

    const std::string& getCurRemotingID() const { return _curRemotingID; }
    // Whether no answer came at all.
    bool isRequestTimeOut() const { return _requestTimeOut; }

private:
    void sendPost(const std::string& url);
    void remotingFinished(XLHttpRequest* request);
    void remotingFailed(XLHttpRequest* request);
    void endWithoutAnswer(const std::string& reason, int status);

    std::string _curRemotingID;
    bool _requestTimeOut = false;
};
