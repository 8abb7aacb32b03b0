/*
 * Fetches the server list, rebuilds both lists from the answer and then tells the caller. The same
 * answer also carries settings for the client: whether the list is shown, which login address to
 * remember and whether to offer an update.
 */
#include "game/login/XServerManager.h"

#include "engine/platform/JavaShell.h"
#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/login/XGatewayUtil.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

bool XServerManager::init() {
    setServerList(Array::create());
    setRecommendServerList(Array::create());
    return true;
}

void XServerManager::startRequest() {
    XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Login);
    // Both requests would report to this object, so an answer to the older one would otherwise
    // reach the newer caller.
    if (_request) _request->abandon();
    _request = XPushServerListService::create();
    _request->setDelegate(this, &XServerManager::requestSuccessed, &XServerManager::requestFailed);
    _request->execute();
}

void XServerManager::requestSuccessed(XCZazaCloudEvent* event) {
    // Cleared before the delegate is told, so that a new request made from there is not lost.
    _request = nullptr;
    // Fresh lists keep a repeated request from adding servers twice. An answer without data leaves
    // them empty and still counts as a success; a failure keeps the old ones.
    init();
    if (XCAsObject* data = event->getTarget()->getResponse()->getData()) {
        if (const Array* servers = data->getPropertyArray("server")) {
            for (Ref* each : *servers) addServer(as<XCAsObject>(each));
        }
        updateClientWithData(data);
    }
    _delegate.tell(true, event);
}

void XServerManager::requestFailed(XCZazaCloudEvent* event) {
    _request = nullptr;
    _delegate.tell(false, event);
}

void XServerManager::addServer(XCAsObject* data) {
    if (!data) return;
    XServer* server = XServer::create();
    server->parseFromObject(data);
    getServerList()->addObject(server);
    if (server->getPush()) getRecommendServerList()->addObject(server);
}

// ---------------------------------------------------------------- the client itself

void XServerManager::updateClientWithData(const XCAsObject* data) {
    // A missing property counts as true; only a present 0 hides the list.
    isShowListView = !data->hasProperty("isShowListView") || asInt(data->getProperty("isShowListView"));
    LoginMemory::setGateway(data->getPropertyStdStr("connetGatWay"));

    if (!data->getPropertyBool("needUpdate")) return;
    // Kept in a member because the callbacks receive only the player's answer. A forced update
    // opens the address whatever that answer is, an optional one only on yes.
    _updateAddress = data->getPropertyStdStr("updateAddress");
    const std::string text = data->getPropertyStdStr("updateDialog");
    if (data->getPropertyBool("updateForce")) XLPostMessage(text, true, {this, &XServerManager::confirmForce});
    else XLPostConfirm(text, {this, &XServerManager::confirmNoForce}, -1);
}

void XServerManager::confirmNoForce(bool yes) {
    if (yes) openURL(_updateAddress);
}

static void askShell(const char* method, const std::string& address) {
    JavaShell::call("com/velmora/wq3/channel/ChannelUtil", method, "(Ljava/lang/String;)V", address);
}

void XServerManager::openURL(const std::string& address) { askShell("openURLJNI", address); }

void XServerManager::openURLPL(const std::string& address) { askShell("openURLAndStringUrl", address); }
