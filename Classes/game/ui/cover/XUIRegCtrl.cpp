/*
 * Registers an account from three typed fields. The password must be the same in both of its
 * fields before a request goes out. On success the login panel gets the name and the password, and
 * this panel closes. XUIModifyCtrl reuses the fields with other captions.
 */
#include "game/ui/cover/XUIRegCtrl.h"

#include "game/login/LoginServices.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUILoginCtrl.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIRegCtrl)

void XUIRegCtrl::viewDidLoad() { createFields("用户名", "密码", "密码确认"); }

// Must run in viewDidLoad, since typed reads the fields without a check. Its index goes from 0 to
// 2.
void XUIRegCtrl::createFields(const char* first, const char* second, const char* third) {
    _fields[0] = XUILogicManager::getTextFieldFast(getUserContainer(), XLLocal::localized(first));
    _fields[1] = createPasswordField(getPswContainer(), XLLocal::localized(second));
    _fields[2] = createPasswordField(getPswConfirmContainer(), XLLocal::localized(third));
}

std::string XUIRegCtrl::typed(int field) const { return _fields[field]->getString(); }

void XUIRegCtrl::postMessage(const std::string& text) { XLPostMessage(text, true); }

void XUIRegCtrl::buttonComfirmClicked(Ref*) {
    if (typed(1) != typed(2)) return postMessage(XLLocal::localized("两次密码不一致"));
    XAccountRegisterService* service = XAccountRegisterService::create();
    service->setChannel(XGameConfig::sharedConfig()->getChannel());
    service->setUsername(typed(0));
    service->setPassword(typed(1));
    ask(XGatewayType::Login, service, XLLocal::localized("注册"), &XUIRegCtrl::serviceRegFinished, &XUIRegCtrl::serviceRegFailed);
}

void XUIRegCtrl::serviceRegFinished(XCZazaCloudEvent* event) {
    if (!takeAnswer()) return;
    postMessage(XLLocal::localized("注册成功"));
    const auto* sent = as<XAccountRegisterService>(event->getCurrentTarget());
    // The values are those that were sent, whatever the fields hold by now. The weak pointer is
    // null if the login panel has gone, and then only the message appears.
    if (loginCtrl) loginCtrl->fillIn(sent->getUsername(), sent->getPassword());
    hideByDefaultAnim();
}

void XUIRegCtrl::serviceRegFailed(XCZazaCloudEvent* event) {
    if (!takeAnswer()) return;
    if (AccountCode::of(event) == AccountCode::Exists) postMessage(XLLocal::localized("帐号已存在"));
    else showFailure(event);
}

void XUIRegCtrl::buttonBackClicked(Ref*) { hideByDefaultAnim(); }
