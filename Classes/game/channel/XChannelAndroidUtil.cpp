#include "game/channel/XChannelAndroidUtil.h"

#include "game/login/XServerManager.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "service/remote/XCConfig.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

static const XCUserProfile* player() { return XUserProfileManager::sharedManager()->getUserProfile(); }
static const XCGServerDefinition* serverDefinition() { return XGlobalDefinition::sharedInstance()->getServerDefinition(); }

// ---------------------------------------------------------------- logging in

void XChannelAndroidUtil::startLogin() {
    ignoreSecondTap();  // the SDK's screen comes up after a moment, and a second one would wait below it
    if (getTraits().pauseOnLogin) gamePause();
    if (!callShell("showLoginJNI")) showLoginFinished("");
}

void XChannelAndroidUtil::showLoginFinished(const std::string& text) {
    pauseResultAndCallback(text, true);
    gameResume();
}

// ---------------------------------------------------------------- paying

bool XChannelAndroidUtil::canStartPay() const { return player() && serverDefinition()->getCanPay(); }

bool XChannelAndroidUtil::beginPayment() const {
    if (!canStartPay()) {
        postMessage(XLLocal::localized("支付渠道关闭中，请稍候"));
        return false;
    }
    ignoreSecondTap();
    return true;
}

bool XChannelAndroidUtil::startPayWithProduct(XPurchaseProduct* product) {
    if (beginPayment()) startAndroidPayWithProduct(product);
    return true;
}

bool XChannelAndroidUtil::startPayWithoutProduct(Ref* object) {
    if (beginPayment()) startAndroidPay(object);
    return true;
}

void XChannelAndroidUtil::startAndroidPay(Ref*) {
    if (!getTraits().payment.takesAnyAmount) return postMessage(XLLocal::localized("通用android支付渠道未开通"));
    callShellWithText("showPayJNI", getPayParams(nullptr)->toJsonString());
}

void XChannelAndroidUtil::startAndroidPayWithProduct(XPurchaseProduct* product) {
    if (!getTraits().payment.takesProducts) return postMessage(XLLocal::localized("通用android定额支付渠道未开通"));
    callShellWithText("showPayJNI", getPayParams(product)->toJsonString());
}

void XChannelAndroidUtil::payFinished(const std::string& text) {
    pauseResult(text);
    if (!getTraits().payment.tellsResult) return;
    if (isSuccessed()) postPaymentReceived();
    else postErrorMessage();
}

void XChannelAndroidUtil::postPaymentReceived() { postMessage(XLLocal::localized("充值请求已收到，元宝将在稍后转入。")); }

std::string XChannelAndroidUtil::getAreaCode() {
    const XServer* server = XServerManager::sharedManager()->getServer();
    return XLStringUtil::format("%03d", server ? server->getAreaId() : 0);
}

std::string XChannelAndroidUtil::getPlayerUid() { return player() ? player()->getUid() : ""; }

XCAsObject* XChannelAndroidUtil::getDefaultUserInfo() {
    const XClientProfile* account = XUserProfileManager::sharedManager()->getClientProfile();
    const std::string area = getAreaCode(), name = player() ? player()->getName() : "";
    XCAsObject* info = XCConfig::getAppInfo();
    info->setProperty("serverneed", area + name);
    info->setProperty("serverneed2", area + getPlayerUid());
    info->setProperty("serverneed3", area + (account ? account->getCreateTime() : ""));
    info->setProperty("userName", name);
    return info;
}

XCAsObject* XChannelAndroidUtil::getPayParams(const XPurchaseProduct* product) const {
    const XSdkPayment payment = getTraits().payment;
    XCAsObject* params = getDefaultUserInfo();
    if (payment.notifyPath) {
        const std::string server = XLStringUtil::replace(serverDefinition()->getLocalServerAddr(), "/back", "");
        params->setProperty("url",
                            server + payment.notifyPath + (payment.hasUidInAddress ? "?gameUserUid=" + getPlayerUid() : ""));
    }
    for (const auto& [name, value] : payment.furtherKeys) {
        if (!name) continue;
        if (value == XPayKey::Uid) params->setProperty(name, getPlayerUid());
        else if (value == XPayKey::AreaAndName) params->setProperty(name, params->getPropertyStdStr("serverneed"));
        else if (product) params->setProperty(name, value == XPayKey::Price ? product->getPayment() : product->getGold());
    }
    return params;
}
