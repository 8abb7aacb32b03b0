/*
 * Replaces the device login with the one of the channel's SDK. Once the servers are known, the
 * panel opens with this scene as its delegate; its button starts the SDK, the SDK's result goes to
 * the login server, and that answer is handed back to the panel. A table says for each channel
 * which command to send and which values to pass. The waiting sign is up in two stretches, during
 * the SDK's login and during the server's check, and each handler ends it before anything else.
 */
#include "game/scene/cover/XSceneCoverChannel.h"

#include "game/channel/AndroidChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/login/LoginServices.h"
#include "game/login/XGatewayUtil.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUICoverCtrl.h"
#include "service/event/XCZazaCloudEvent.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XSceneCoverChannel)

namespace {

// The utility is given as a function, so it is fetched when needed and not when the constant table
// is built. An unused second value has a null name, by which loginFinished() skips it.
struct ChannelLogin {
    XChannelAndroidUtil* (*util)();
    const char* command;
    // What the login server wants to know, and what the SDK calls it.
    struct {
        const char *name, *inResult;
    } values[2];
    bool hasOwnWaiting = false;  // the SDK's screen would lie below ours
};

// Returns the base type, so that the functions for different utilities fit the same pointer in the
// table.
template <class Util>
XChannelAndroidUtil* shared() {
    return Util::sharedUtil();
}

// In each pair the server's name comes first: Downjoy's memberId is sent as mid.
constexpr ChannelLogin logins[] = {
    {shared<XChannelUCUtil>, "service.ucSidValidateSDK.ucSidValidateSDK", {{"sid", ""}}},
    {shared<XChannelDownjoyUtil>,
     "service.dangleTokenValidateSDK.dangleTokenValidateSDK",
     {{"mid", "memberId"}, {"token", "token"}}},
    {shared<XChannelXiaoMiUtil>, "service.xiaoMiLoginSDK.xiaoMiLoginSDK", {{"UID", "uid"}}},
    {shared<XChannelBaoRuanUtil>, "service.baoruanLoginSDK.baoruanLoginSDK", {{"uid", "uid"}}},
    {shared<XChannel91AndroidUtil>,
     "service.android91SidValidateSDK.android91SidValidateSDK",
     {{"Uin", "uin"}, {"SessionId", "session"}}},
    {shared<XChannelWanKeUtil>, "service.wanKeLoginSDK.wanKeLoginSDK", {{"uid", "uid"}}},
    {shared<XChannelHiApkUtil>, "service.platform.hiApkSDK", {{"Sessionid", "sessionId"}, {"Uin", "userId"}}, true},
    {shared<XChannelDuoKuUtil>, "service.duokuLoginSDK.duokuLoginSDK", {{"uid", "uid"}, {"SessionId", "sessionId"}}},
    {shared<XChannelWanDouJiaUtil>, "service.wanDouJiaSDK.wanDouJiaSDK", {{"uid", "uid"}, {"token", "token"}}, true},
};

// The first row whose utility claims the channel wins. With none, the result is null and a tap on
// the login button does nothing.
const ChannelLogin* currentLogin() {
    const auto* found = std::ranges::find_if(logins, [](const ChannelLogin& login) { return login.util()->isThisChannel(); });
    return found == std::end(logins) ? nullptr : found;
}

}  // namespace

void XSceneCoverChannel::serverRequestSuccessed(XCZazaCloudEvent*) {
    if (!isCurrent()) return;
    // The base method is not called, so no account name is requested for the device. That is why
    // the waiting sign must be removed here.
    XUILogicManager::setNormalLogin(false);
    removeWaiting();
    showGameLoginNode(this, objectSelector(&XSceneCoverChannel::buttonLoginClicked));
}

void XSceneCoverChannel::buttonLoginClicked(Ref*) {
    const ChannelLogin* login = currentLogin();
    if (!login) return;
    if (!login->hasOwnWaiting) _loginWaiting.begin();
    login->util()->showLogin(this, &XSceneCoverChannel::loginFinished);
}

void XSceneCoverChannel::loginFinished(Ref* sender) {
    // This stands before the tests because a failed login must end the waiting too. It is also
    // reached when hasOwnWaiting kept begin() from being called.
    _loginWaiting.end();
    const ChannelLogin* login = currentLogin();
    auto* util = as<XChannelAndroidUtil>(sender);
    if (!isCurrent() || !login || !util) return;
    auto* uc = as<XChannelUCUtil>(util);
    if (!util->isSuccessed()) {
        if (uc && !uc->getMsg().empty()) XLPostMessage(uc->getMsg());
        return;
    }
    _loginWaiting.begin();
    XChannelAccountLoginService* service = XChannelAccountLoginService::create(login->command);
    for (const auto& value : login->values) {
        // UC's session id comes from getSid(), so inResult is not used for that channel.
        if (value.name)
            service->getData()->setProperty(value.name, uc ? String::create(uc->getSid()) : util->getParam(value.inResult));
    }
    XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Login);
    // Both outcomes go to one handler, since the waiting sign ends either way; isSuccess() tells
    // them apart there.
    service->setDelegate(this, &XSceneCoverChannel::channelAccountServiceFinished,
                         &XSceneCoverChannel::channelAccountServiceFinished);
    service->execute();
}

void XSceneCoverChannel::channelAccountServiceFinished(XCZazaCloudEvent* event) {
    _loginWaiting.end();
    if (!isCurrent() || !getCover()) return;
    if (event->isSuccess()) getCover()->macRequestSuccessed(event);
    else getCover()->macRequestFailed(event);
}
