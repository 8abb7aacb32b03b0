/*
 * Runs the start-up as a chain of answers: the status call, then the files that it names, then one
 * closing event. The services still fetching are kept in a list, and each one that ends takes
 * itself out; the last one triggers the end. Whether all went well is gathered in a flag that is
 * set once at the beginning and can only be lowered after that. Leaving the start cuts the chain
 * by taking away the listener and abandoning the services.
 */
#include "service/XCZazaCloud.h"

#include "service/action/XCActionManager.h"
#include "service/direct/XCLanguageService.h"
#include "service/item/XCItemsService.h"
#include "service/profile/XCAbstractUserProfile.h"
#include "service/remote/XCConfig.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/text/XLLocal.h"

#include <SDL_log.h>

bool XCZazaCloud::init() {
    setAutoLoadItems(true);
    setCheckFileValidity(true);
    setItemServiceEnabled(true);
    return true;
}

// ---------------------------------------------------------------- start-up

void XCZazaCloud::leaveStart() {
    if (_statusCall) _statusCall->removeTaskListener(this);
    // The list is emptied before the services are abandoned, so nothing that happens meanwhile can
    // disturb the loop.
    for (const auto& service : std::exchange(_services, {})) service->abandon();
}

void XCZazaCloud::initEngine() {
    // Answers to an earlier start must not end this one.
    leaveStart();
    setUserProfile(nullptr);
    XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);

    XCAsObject* data = XCAsObject::create();
    data->setProperty("lang", XCConfig::getLanguageType());
    XCRemoting* remoting = XCRemoting::create();
    remoting->setGateway(XCConfig::getConfigStr("gateway"));  // it stands beside the interfaces, not among them
    remoting->setCommand("status");
    remoting->setParams(XCAsObject::create());
    remoting->getParams()->setProperty("data", data);
    remoting->addTaskListener(this, &XCZazaCloud::statusAnswered);
    // Held weakly, just so that leaveStart can withdraw the listener if the call still exists.
    _statusCall = remoting;
    remoting->execute();
}

void XCZazaCloud::statusAnswered(XCZazaCloudEvent* event) {
    event->getTarget()->removeTaskListener(this);
    if (!event->isSuccess()) return engineInitEnded(XC_ENGINE_INITERROR, event->getStatusCode(), event->getMessage());
    // initEngine has cleared the profile; one that was set since then is kept.
    if (!getUserProfile()) setUserProfile(createUserProfile());
    startResourceService(event->getTarget()->getResponse()->getData());
}

void XCZazaCloud::startResourceService(XCAsObject* status) {
    _resourcesOk = true;
    if (getItemServiceEnabled()) startService(XCItemsService::create(), status);
    if (getLanguageServiceEnabled()) startService(XCLanguageService::create(), status);
    // With nothing to fetch no service event will come, so the end has to be told from here.
    if (_services.empty()) resourcesEnded(XCZazaCloudEvent::success, "");
}

void XCZazaCloud::startService(XCFileService* service, XCAsObject* status) {
    // The status is nested: under the name of the interface, then under that of the function,
    // stand the timestamp and the sum of the file.
    XCAsObject* api = status ? status->getPropertyAsObj(service->apiName()) : nullptr;
    XCAsObject* file = api ? api->getPropertyAsObj(service->functionName()) : nullptr;
    // A file that the status does not name is not fetched, and what is stored has to do.
    if (!file) {
        _resourcesOk &= service->isUsable();
        return;
    }
    service->setTimestamp(file->getPropertyStdStr("timestamp"));
    service->setMD5(file->getPropertyStdStr("md5"));
    // The sum is noted even if the file turns out not to need fetching.
    XCConfig::setConfig(service->getType() + "md5", service->getMD5());
    if (!service->sendable()) return;

    // It has to be in the list before it runs, as its event takes it out again.
    _services.emplace_back(service);
    service->setDelegate(this, &XCZazaCloud::resourceServiceEvent, &XCZazaCloud::resourceServiceEvent);
    service->execute();
}

void XCZazaCloud::resourceServiceEvent(XCZazaCloudEvent* event) {
    // A file that came but did not fit is no error as long as there is an older one to go on with.
    const auto* service = as<XCFileService>(event->getCurrentTarget());
    if (event->isError() || !service->isUsable()) _resourcesOk = false;
    // The list may hold the last reference, so the service is not used after this line.
    std::erase(_services, event->getCurrentTarget());
    if (_services.empty()) resourcesEnded(event->getStatusCode(), event->getMessage());
}

// The code and message are those of the service that ended last. If the first one failed and the
// second succeeded, a success arrives here with the flag lowered; it becomes -1, and an empty
// message is replaced by a general one.
void XCZazaCloud::resourcesEnded(int code, const std::string& message) {
    static constexpr int unusableAnswer = -1;
    if (_resourcesOk) return engineInitEnded(XC_ENGINE_INITED, code, message);
    if (code == XCZazaCloudEvent::success) code = unusableAnswer;
    engineInitEnded(XC_ENGINE_INITERROR, code, message.empty() ? XLLocal::localized("游戏数据下载出错，请重试") : message);
}

void XCZazaCloud::engineInitEnded(const char* type, int code, const std::string& message) {
    XCZazaCloudEvent* event = XCZazaCloudEvent::createWithType(type);
    event->setStatusCode(code);
    event->setMessage(message);
    dispatchEvent(event);
}

// ---------------------------------------------------------------- the player

XCAbstractUserProfile* XCZazaCloud::createUserProfile() {
    RefPtr<Ref> object = XLReflection::newInstance("XCUserProfile");
    auto* profile = as<XCAbstractUserProfile>(object);
    // The tests run in this order and stop at the first failure, so init is called only on an
    // object of the right class.
    const char* error = !object            ? "class XCUserProfile not found?!"
                        : !profile         ? "userprofile = null?"
                        : !profile->init() ? "userprofile->init() error?"
                                           : nullptr;
    if (error) {
        SDL_Log("[error] %s", error);
        return nullptr;
    }
    profile->setIsOwner(true);
    // The local reference ends with this function, so the profile is kept alive until the caller
    // can take hold of it.
    return keepForFrame(profile);
}
