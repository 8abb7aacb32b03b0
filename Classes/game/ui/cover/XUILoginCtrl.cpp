/*
 * Logs in with a typed name and password, and opens the panels for registering, binding and
 * changing a password. A successful login first updates the account name and the remembered kind
 * of login, then tells the cover, and enters last. Binding and changing take this panel's place,
 * while registering leaves it open beneath.
 */
#include "game/ui/cover/XUILoginCtrl.h"

#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUIBindingCtrl.h"
#include "game/ui/cover/XUIModifyCtrl.h"
#include "game/ui/cover/ZolXUIUserList.h"
#include "game/world/CoverScene.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUILoginCtrl)

void XUILoginCtrl::viewDidLoad() {
    _username = XUILogicManager::getTextFieldFast(getUserContainer(), XLLocal::localized("账户"));
    _password = createPasswordField(getPswContainer(), XLLocal::localized("密码"));
    const std::string username = LoginMemory::getUsername(), password = LoginMemory::getPassword();
    // Filled in only as a pair: a remembered name without its password leaves both fields empty.
    if (!username.empty() && !password.empty()) fillIn(username, password);
    // The register button leads to the binding.
    getBindBtn()->setVisible(false);
}

void XUILoginCtrl::fillIn(const std::string& username, const std::string& password) {
    _username->setString(username);
    _password->setString(password);
}

void XUILoginCtrl::postMessage(const std::string& text) { XLPostMessage(text, true); }

// ---------------------------------------------------------------- the login

void XUILoginCtrl::buttonLoginClicked(Ref*) {
    if (!checkServer()) return;
    XAccountLoginService* service = XAccountLoginService::create();
    service->setUsername(_username->getString());
    service->setPassword(_password->getString());
    ask(XGatewayType::Login, service, XLLocal::localized("登陆"), &XUILoginCtrl::loginFinished, &XUILoginCtrl::loginFailed);
}

void XUILoginCtrl::loginFinished(XCZazaCloudEvent* event) {
    if (!takeAnswer()) return;
    XLPostMessage(XLLocal::localized("登陆成功"));
    // The name is read from the request and not from the field, whose text may have changed since.
    const auto* sent = as<XAccountLoginService>(event->getCurrentTarget());
    XUILogicManager::setAccountName(XLLocal::localized_f("帐号:%s", sent->getUsername().c_str()));
    LoginMemory::setDeviceLogin(false);
    // Comes after setDeviceLogin, so that a cover which now refreshes its buttons finds a player
    // with an account. In another scene the cast gives null and nobody is told.
    if (auto* scene = dynamic_cast<CoverScene*>(getRefrence()->getCurScene())) scene->accountChanged();
    enterWithAccount();
}

// Unlike the cover's login, this one does not fall back on the device's account.
void XUILoginCtrl::loginFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showLoginFailure(event);
}

void XUILoginCtrl::roleListCreated(ZolXUIUserList* list) {
    list->callerKind = ZolXUIUserList::FromLogin;
    list->loginCtrl = this;
}

// ---------------------------------------------------------------- other panels

void XUILoginCtrl::openInstead(XLUIViewController* panel) {
    panel->showByDefaultAnim();
    hideByDefaultAnim();
}

void XUILoginCtrl::buttonRegClicked(Ref*) {
    // Who has played without a name keeps his account, and gives it one.
    if (!XUILogicManager::getBind() && XUILogicManager::getAccount() && LoginMemory::isDeviceLogin())
        return openInstead(XUIBindingCtrl::create());
    // This panel must stay, because XUIRegCtrl writes the new name and password back into it
    // through loginCtrl.
    XUIRegCtrl* panel = XUIRegCtrl::create();
    panel->loginCtrl = this;
    panel->showByDefaultAnim();
}

void XUILoginCtrl::buttonBindClicked(Ref*) { openInstead(XUIBindingCtrl::create()); }

void XUILoginCtrl::buttonModifyClicked(Ref*) { openInstead(XUIModifyCtrl::create()); }
