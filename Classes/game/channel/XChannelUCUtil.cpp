#include "game/channel/XChannelUCUtil.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/PaymentRequests.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

void XChannelUCUtil::clearContent() {
    XChannelAndroidUtil::clearContent();
    setSid("");
}

void XChannelUCUtil::login() {
    if (std::exchange(_isLoginOpen, true)) return;
    gamePause();
    if (!callShell("loginUCJNI")) loginFinished(0, "", "");
}

void XChannelUCUtil::loginFinished(int code, const std::string& message, const std::string& sid) {
    if (!std::exchange(_isLoginOpen, false)) return;
    setCode(code);
    setMsg(message);
    setSid(sid);
    delegateCallBack();
    gameResume();
}

void XChannelUCUtil::enterUserCenter() {
    if (std::exchange(_isUserCenterOpen, true)) return;
    gamePause();
    if (!callShell("enterUserCenter")) enterUserCenterFinished();
}

void XChannelUCUtil::enterUserCenterFinished() {
    if (std::exchange(_isUserCenterOpen, false)) gameResume();
}

void XChannelUCUtil::showPay() {
    const XCUserProfile* player = XUserProfileManager::sharedManager()->getUserProfile();
    if (!player) return;
    constexpr float anyAmount = 0;
    gamePause();
    if (!callShell("showPayJNI", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;IF)V",
                   player->getUid(), player->getName(), std::to_string(player->getLevel()),
                   getDefaultUserInfo()->getPropertyStdStr("serverneed"),
                   XGlobalDefinition::sharedInstance()->getServerDefinition()->getUcServerId(), anyAmount))
        gameResume();
}

void XChannelUCUtil::showPaySuccessed() {
    gameResume();
    postPaymentReceived();
}

void XChannelUCUtil::showPayFailed(const std::string& message) {
    gameResume();
    postMessage(message);
}

void XChannelUCUtil::sendOrder(const std::string& orderId, int attempt) {
    auto* action = XActionDefault::create<XCRPayUc>();
    action->request()->setOrderId(orderId);
    action->setPostErrorMessage(false);
    action->setContext(String::create(orderId));
    action->setTag(attempt);
    action->sendForOutcome(this, &XChannelUCUtil::payActionFinished);
}

void XChannelUCUtil::payActionFinished(XActionDefault* action) {
    constexpr int lastAttempt = 3;
    if (action->isSuccessed()) return postPaymentReceived();
    if (action->getTag() == lastAttempt) return postMessage(action->getErrorMsg());
    postMessage(XLLocal::localized("充值信息传送失败，开始重连"));
    sendOrder(asText(action->getContext()), action->getTag() + 1);
}
