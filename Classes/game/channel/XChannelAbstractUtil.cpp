/*
 * Keeps the last result of a channel's SDK and passes it on to the one who waits for it. A JSON
 * text is parsed into code, message and the full object; a failure may then be shown, and the
 * delegate is called last, when all of this can be read. The rest picks the top-up window and
 * product list from the traits, the shop's definition and the platform.
 */
#include "game/channel/XChannelAbstractUtil.h"

#include "engine/scene/Stage.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/world/XWindows.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/world/XLWorld.h"

bool XChannelAbstractUtil::isThisChannel() const { return XGameConfig::sharedConfig()->getChannel() == getThisChannelName(); }

static const char* payPanelClass(bool hasFixedPayments) {
    const XCGShopDefinition* shop = XGlobalDefinition::sharedInstance()->getShopDefinition();
    // Fixed prices matter only while the shop's group is closed or undefined; an open one chooses
    // by getIsNewGame() alone.
    if (!shop || !shop->getGroupIsOpen())
        return hasFixedPayments ? "XUIAppStoreRechargeController" : "XUIAndroidRechargeController";
    return shop->getIsNewGame() ? "XUINewNewAppStoreRechargeController" : "XUINewAppStoreRechargeController";
}

XLUIViewController* XChannelAbstractUtil::showPayPanel() {
    return XWindows::open(payPanelClass(getFixedPayments()), getChargeInfoKey());
}

std::string XChannelAbstractUtil::getChargeInfoKey() const {
    if (const char* own = getTraits().chargeInfoKey; *own) return own;
    return XGameConfig::sharedConfig()->isIOS() ? "AppStore" : "Android";
}

// The utility is its own key, so this pause and the shell's do not end each other.
void XChannelAbstractUtil::gamePause() { Stage::get().pause(this); }

void XChannelAbstractUtil::gameResume() { Stage::get().resume(this); }

void XChannelAbstractUtil::clearContent() {
    setCode(0);
    setMsg("");
    // An empty object, not null, so getParam() can be used from here on.
    _param = XCAsObject::create();
}

void XChannelAbstractUtil::pauseResult(const std::string& text) {
    clearContent();
    XCAsObject* result = XCAsObject::createWithJsonStr(text);
    // The code is already 0 here, so an unreadable text counts as a failure.
    if (!result) return;
    setCode(result->getPropertyInt("code"));
    setMsg(result->getPropertyStdStr("msg"));
    _param = result;
}

void XChannelAbstractUtil::pauseResultAndCallback(const std::string& text, bool post) {
    pauseResult(text);
    if (post) postErrorMessage();
    delegateCallBack();
}

void XChannelAbstractUtil::postErrorMessage() const {
    if (!isSuccessed()) postMessage(getMsg());
}

void XChannelAbstractUtil::postMessage(const std::string& text) {
    if (!text.empty()) XLPostMessage(text);
}

void XChannelAbstractUtil::delegateCallBack() {
    // Forgotten first: the target may wait for another result right away.
    RefPtr<Ref> target = std::move(_delegateTarget);
    // The local RefPtr keeps the target alive during the call, even if it lets go of everything
    // else.
    if (target && _delegateSelector) (target.get()->*_delegateSelector)(this);
}
