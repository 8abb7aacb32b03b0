/*
 * Posts one command with its parameters as JSON to the gateway and turns whatever comes back into
 * a response and a notice to the listeners. execute fills in the parameters, sendPost hands them
 * to a Transfer, and that request reports to remotingFinished or remotingFailed. Either way a
 * response object is set before the listeners are told, so they can read it from the call.
 */
#include "service/remote/XCRemoting.h"

#include "engine/time/MainQueue.h"
#include "service/remote/XCConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLUUID.h"

namespace {

constexpr int furtherAttempts = 3;

// Copied into a call by init, so a change reaches only calls created after it.
std::string defaultGateway;

// Keeps the call alive while it runs.
class Transfer : public XLHttpRequest {
public:
    RefPtr<XCRemoting> remoting;
};

}  // namespace

const std::string& XCRemoting::getDefaultGateway() { return defaultGateway; }

void XCRemoting::setDefaultGateway(const std::string& gateway) { defaultGateway = gateway; }

bool XCRemoting::init() {
    _curRemotingID = XLUUID::generateV4();
    setGateway(defaultGateway);
    setMethod(XLHttpMethodPost);
    return true;
}

void XCRemoting::execute() {
    if (getGateway().empty() || getCommand().empty() || getMethod() != XLHttpMethodPost) {
        // The lambda holds a reference, so the call still exists when the main thread gets to it,
        // even if its owner has let go.
        RefPtr<XCRemoting> self = this;
        return runOnMainThread([self] { self->endWithoutAnswer("no address", 0); });
    }
    if (!getParams()) setParams(XCAsObject::create());
    getParams()->setProperty("id", _curRemotingID);
    getParams()->setProperty("info", XCConfig::getAppInfo());
    if (!getParams()->hasProperty("data")) getParams()->setProperty("data", "");

    std::string path = getCommand();
    // With the command "user.user.login" the address ends in "/user/user/login".
    std::replace(path.begin(), path.end(), '.', '/');
    sendPost(getGateway() + "/" + path);
}

void XCRemoting::sendPost(const std::string& url) {
    auto* transfer = makeWith<Transfer>(&Transfer::initWithURL, url);
    transfer->remoting = this;
    transfer->setMethod(XLHttpMethodPost);
    transfer->setRequestStr(getParams()->toJsonString());
    transfer->setRetryTimesOnTimeout(furtherAttempts);
    transfer->setDelegate(this, &XCRemoting::remotingFinished, &XCRemoting::remotingFailed);
    transfer->startAsynchronous();
}

void XCRemoting::remotingFinished(XLHttpRequest* request) {
    constexpr int ok = 200, notFound = 404;
    int status = request->getResponseCode();
    // Stands in for the answer in the two early errors below; a body that arrives replaces it.
    setResponse(XCResponse::create());
    if (status != ok) return notifError(XLLocal::localized_f("服务器错误 (http status = %d)", status), status);
    const std::string& body = request->getResponseStr();
    // An empty body fails even with status 200, and the listeners then get 404 as the code.
    if (body.empty()) return notifError(XLLocal::localized("服务器错误 (response size = 0)"), notFound);

    XCResponse* response = getExpectsFile() ? XCResponse::createWithFile(body) : XCResponse::createWithJsonString(body);
    setResponse(response);
    if (response->isSuccess()) return complete();
    int code = response->getCode();
    std::string message = response->getMessage();
    notifError(
        message.empty() ? XLLocal::localized_f("服务器%d错误", code) : XLLocal::localized_f("%s (%d)", message.c_str(), code),
        code);
}

void XCRemoting::remotingFailed(XLHttpRequest* request) { endWithoutAnswer(request->getErrorStr(), request->getResponseCode()); }

void XCRemoting::endWithoutAnswer(const std::string& reason, int status) {
    // Also set when execute refuses to send, where the status is 0.
    _requestTimeOut = true;
    setResponse(XCResponse::create());
    notifError(XLLocal::localized_f("服务器连接失败 (%s)", reason.c_str()), status);
}
