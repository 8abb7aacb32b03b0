#include "game/login/LoginServices.h"

#include "game/login/AccountState.h"
#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "service/XCZazaCloud.h"
#include "service/event/XCEventTypes.h"
#include "service/remote/XCConfig.h"
#include "service/remote/XCUtils.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLJson.h"
#include "xlib/world/XLWorld.h"

namespace {

bool initAs(XCService* service, const char* type, const char* command) {
    service->setType(type);
    service->setCommand(command);
    return true;
}

XCAsObject* answerOf(XCZazaCloudEvent* event) { return event->getTarget()->getResponse()->getData(); }

// For an answer that succeeds and says nothing.
void turnIntoFailure(XCZazaCloudEvent* event) {
    event->setStatusCode(-1);
    event->setMessage(XLLocal::localized("服务器错误 (login data = NULL)"));
}

std::string channel() { return XGameConfig::sharedConfig()->getChannel(); }

std::string digest(const std::string& secret) { return XCUtils::generaterPassword(secret); }

std::vector<WeakPtr<CoverService>>& underWay() {
    static auto* services = new std::vector<WeakPtr<CoverService>>;
    return *services;
}

}  // namespace

void CoverService::execute() {
    std::erase_if(underWay(), [](const auto& service) { return !service; });
    underWay().emplace_back(this);
    _region = LoginMemory::getRegion();
    XCService::execute();
}

void CoverService::abandonAll() {
    for (const auto& service : std::exchange(underWay(), {})) {
        if (service) service->abandon();
    }
}

// ---------------------------------------------------------------- who plays

void XLoginService::handleSuccessed(XCZazaCloudEvent* event) {
    XClientProfile* account = XClientProfile::create();
    account->parseFromObject(answerOf(event));
    // Everybody without a uid would share one role.
    if (account->getUid().empty()) {
        turnIntoFailure(event);
        return handleFailed(event);
    }
    XUserProfileManager::sharedManager()->setClientProfile(account);
    XCConfig::setConfig("platformUserId", account->getPlatformUid());
    XCService::handleSuccessed(event);
}

bool XAccountLoginService::init() { return XCService::init() && initAs(this, XC_USER_LOGIN, XC_LOGIN_SERVICE); }

bool XAccountLoginService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("username", getUsername());
    data->setProperty("password", digest(getPassword()));
    data->setProperty("macAddress", LoginMemory::getDeviceDigest());
    getParams()->setProperty("data", data);
    return true;
}

void XAccountLoginService::serviceSuccessed(XCZazaCloudEvent*) { LoginMemory::setAccount(getUsername(), getPassword()); }

bool XChannelAccountLoginService::init(const std::string& command) {
    setData(XCAsObject::create());
    return XCService::init() && initAs(this, XC_USER_LOGIN, command.c_str());
}

bool XChannelAccountLoginService::readyExecute() {
    getData()->setProperty("ptid", channel());
    getParams()->setProperty("data", getData());
    return true;
}

bool XGameMacLoginService::init() { return XCService::init() && initAs(this, XC_USER_MACLOGIN, XC_MACADDRESSLOGIN_SERVICE); }

bool XGameMacLoginService::readyExecute() {
    XCAsObject* account = XCAsObject::create();
    account->setProperty("macAddress", LoginMemory::getDeviceKey());
    account->setProperty("channelId", channel());
    XCAsObject* data = XCAsObject::create();
    data->setProperty("account", account);
    getParams()->setProperty("data", data);
    return true;
}

void XGameMacLoginService::serviceSuccessed(XCZazaCloudEvent* event) {
    // Without his key a guest would get another account.
    const std::string key = answerOf(event)->getPropertyStdStr("mac");
    if (!key.empty()) LoginMemory::setDeviceKey(key, getRegion());
}

// ---------------------------------------------------------------- accounts

bool XAccountRegisterService::init() { return XCService::init() && initAs(this, XC_USER_REGISTER, XC_REGISTER_SERVICE); }

bool XAccountRegisterService::readyExecute() {
    XCAsObject* account = XCAsObject::create();
    account->setProperty("username", getUsername());
    account->setProperty("password", digest(getPassword()));
    account->setProperty("password2", getPassword());  // the server wants it as typed, here alone
    account->setProperty("channelId", getChannel());
    account->setProperty("mail", getMail());
    XCAsObject* data = XCAsObject::create();
    data->setProperty("account", account);
    getParams()->setProperty("data", data);
    return true;
}

bool XAccountPasswordModifyService::init() {
    return XCService::init() && initAs(this, XC_USER_REGISTER, "service.updatePassword.updatePassword");
}

bool XAccountPasswordModifyService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("username", getUsername());
    data->setProperty("oldPassword", digest(getPassword()));
    data->setProperty("newPassword", digest(getNewpassword()));
    getParams()->setProperty("data", data);
    return true;
}

bool XGetNameBindingService::init() { return XCService::init() && initAs(this, XC_GETMAC_BIND, XC_GETBINDMAC_SERVICE); }

bool XGetNameBindingService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("macAddress", LoginMemory::getDeviceDigest());
    getParams()->setProperty("data", data);
    return true;
}

void XGetNameBindingService::serviceSuccessed(XCZazaCloudEvent* event) {
    const XCAsObject* answer = answerOf(event);
    const std::string name = answer ? answer->getPropertyStdStr("regName") : "";
    AccountState::current().exists = answer && answer->getPropertyBool("account");
    AccountState::current().name = name.empty() ? XLLocal::localized("游客") : name;
    AccountState::current().isBound = !name.empty();
    if (!name.empty()) LoginMemory::setBoundName(name, getRegion());
}

void XGetNameBindingService::serviceFailed(XCZazaCloudEvent*) {
    AccountState::current().name = " ";
    AccountState::current().isBound = false;
}

bool XMACBindService::init() {
    setMacAddress(LoginMemory::getDeviceKey());
    setChannelId(channel());
    return XCService::init() && initAs(this, XC_MAC_BIND, XC_BINDMAC_SERVICE);
}

bool XMACBindService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("regName", getRegName());
    data->setProperty("regPassword", digest(getRegPassword()));
    data->setProperty("macAddress", getMacAddress());
    data->setProperty("channelId", getChannelId());
    getParams()->setProperty("data", data);
    return true;
}

void XMACBindService::serviceSuccessed(XCZazaCloudEvent*) {
    LoginMemory::setBoundName(getRegName(), getRegion());
    LoginMemory::setAccount(getRegName(), getRegPassword());
    XLPostMessage(XLLocal::localized("绑定成功"));
}

bool XPushServerListService::init() {
    setChannel(channel());
    return XCService::init() && initAs(this, XC_CUSTOM_SERVICE, "service.pushServerList.pushServerList");
}

bool XPushServerListService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("channelId", getChannel());
    data->setProperty("version", XGameConfig::sharedConfig()->getVersion());
    data->setProperty("platform", "android");
    getParams()->setProperty("data", data);
    return true;
}

// ---------------------------------------------------------------- the player's role

bool XGameLoginService::init() { return XCService::init() && initAs(this, XC_USER_LOGIN, XC_LOGIN_SERVICE); }

bool XGameLoginService::readyExecute() {
    XCAsObject* data = XCAsObject::create();
    data->setProperty("username", getUsername());
    data->setProperty("password", digest(getPassword()));
    data->setProperty("isChinese", LoginMemory::isDomesticDevice() ? "0" : "1");
    data->setProperty("version", XGameConfig::sharedConfig()->getVersion());
    getParams()->setProperty("data", data);
    return true;
}

void XGameLoginService::handleSuccessed(XCZazaCloudEvent* event) {
    XCAbstractUserProfile* profile = XCZazaCloud::sharedInstance()->getUserProfile();
    XCAsObject* data = answerOf(event);
    if (!profile || !data) {
        turnIntoFailure(event);
        return handleFailed(event);
    }
    XCConfig::setConfig("platformUserId", getUsername());
    profile->updateUserData(data);
    if (auto* user = as<XCUserProfile>(profile)) XCConfig::setConfig("sessionId", user->getSessionId());
    XCService::handleSuccessed(event);
}

bool XGameRegisterService::init() { return XCService::init() && initAs(this, XC_USER_REGISTER, XC_REGISTER_SERVICE); }

std::string XGameRegisterService::getFirstRoleName() {
    const XClientProfile* account = XUserProfileManager::sharedManager()->getClientProfile();
    const XServer* server = XServerManager::sharedManager()->getServer();
    if (!account || !server || account->getUid().empty()) return {};
    return account->getUid() + "_" + std::to_string(server->getAreaId());
}

std::string XGameRegisterService::USER_REGISTER_PASSWORD() {
    return asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "rolePassword"));
}

bool XGameRegisterService::readyExecute() {
    XCAsObject* role = XCAsObject::create();
    role->setProperty("username", getFirstRoleName());
    role->setProperty("password", digest(USER_REGISTER_PASSWORD()));
    XCAsObject* data = XCAsObject::create();
    data->setProperty("account", role);
    data->setProperty("name", getName());
    data->setProperty("gender", getIsMale());
    data->setProperty("country", getCountry());
    data->setProperty("icon", std::to_string(getIcon()));
    data->setProperty("qqhall", false);
    if (const XClientProfile* account = XUserProfileManager::sharedManager()->getClientProfile()) {
        data->setProperty("registerTime", account->getRegisterTime());
        data->setProperty("puid", account->getPlatformUid());
        data->setProperty("psid", account->getPlatformSid());
        data->setProperty("sid", account->getPlatformSid());
    }
    getParams()->setProperty("data", data);
    return true;
}
