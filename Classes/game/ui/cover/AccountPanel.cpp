/*
 * Takes the player from a login request into the game, for the panels that derive from it. A
 * request goes through a chosen gateway behind a waiting sign, and the handler of its answer ends
 * that sign and learns whether the panel is still there. After that the number of roles on the
 * chosen server decides the way in, and a pick from the list comes back here to enter.
 */
#include "game/ui/cover/AccountPanel.h"

#include "game/login/XServerManager.h"
#include "game/login/XUserLoginLogic.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUIKingSelectCtrlNew.h"
#include "game/ui/cover/ZolXUIUserList.h"
#include "game/world/CoverScene.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

// ---------------------------------------------------------------- requests

bool AccountPanel::isInMainGame() { return XUserProfileManager::sharedManager()->getUserScheduler(); }

void AccountPanel::send(int gateway, XCService* service, const std::string& waiting) {
    beginWaiting(waiting);
    // The gateway is a shared setting, so it has to be switched before the request is executed.
    XGatewayUtil::sharedUtil()->setGateway(gateway);
    service->execute();
    // The game's own requests must go on reaching its server.
    if (isInMainGame()) XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Game);
}

bool AccountPanel::takeAnswer() {
    // The sign goes even when the panel has left its parent; the result only tells the handler
    // whether to show anything.
    _waiting.end();
    return getParent();
}

void AccountPanel::showFailure(XCZazaCloudEvent* event) { postMessage(event->getMessage()); }

int AccountCode::of(XCZazaCloudEvent* event) {
    // Not the event's own status: a web server in between has a 502 and a 503 of its own.
    const XCRemoting* call = event->getTarget();
    // Without a response this is 0, which matches none of the account codes, so showLoginFailure
    // falls back to the event's own message.
    return call && call->getResponse() ? call->getResponse()->getCode() : 0;
}

void AccountPanel::showLoginFailure(XCZazaCloudEvent* event) {
    switch (AccountCode::of(event)) {
        case AccountCode::Unknown: return postMessage(XLLocal::localized("帐号不存在"));
        case AccountCode::WrongPassword: return postMessage(XLLocal::localized("密码不正确或是账号已被占用！"));
        default: showFailure(event);
    }
}

// ---------------------------------------------------------------- into the game

bool AccountPanel::checkServer() {
    const XServer* server = XServerManager::sharedManager()->getServer();
    // Debug mode opens a server under maintenance, but not a missing one: with no server chosen
    // the player gets the same refusal.
    if (server && (server->getStatus() != XServer::maintenance || XGameConfig::sharedConfig()->isDebug())) return true;
    postMessage(XLLocal::localized("服务器维护中，无法登陆。"));
    return false;
}

void AccountPanel::enterWithAccount() {
    Array* roles = XUserLoginLogic::findRoleInClientProfile(XServerManager::sharedManager()->getServer());
    if (roles->count() == 0) return XUIKingSelectCtrlNew::create()->showByDefaultAnim();
    if (roles->count() == 1) return enterGame();
    ZolXUIUserList* list = ZolXUIUserList::create("login_user_list.xui");
    list->roleArray = roles;
    // Derived panels get the list with its roles set and before it shows, so they can still attach
    // to it.
    roleListCreated(list);
    list->showByDefaultAnim();
}

void AccountPanel::enterGame() {
    beginWaiting(XLLocal::localized("初始化"));
    XUserLoginLogic* login = XUserLoginLogic::create();
    // The success handler is overloaded: the login reports to the one that takes an event, while
    // the one that takes a role starts this login.
    login->setDelegate(this, &AccountPanel::userLoginSuccessed, &AccountPanel::userLoginFailed);
    login->excute();
}

void AccountPanel::userLoginSuccessed(Array* role) {
    // Null means no role, and nothing is started.
    if (role) enterGame();
}

void AccountPanel::userLoginSuccessed(XCZazaCloudEvent*) {
    if (takeAnswer()) XLPostMessage(XLLocal::localized("初始化成功"));
}

void AccountPanel::userLoginFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
    // Told even when the panel has gone, since the cover has its own part in a failed login. Over
    // another scene the cast gives null and this is skipped.
    if (auto* scene = dynamic_cast<CoverScene*>(getRefrence()->getCurScene())) scene->loginFailed();
}

XLTextFieldTTF* AccountPanel::createPasswordField(Node* container, const std::string& placeholder) {
    XLTextFieldTTF* field = XUILogicManager::getTextFieldFast(container, placeholder);
    // No field may come back, and the caller then gets null too.
    if (field) field->setMasked(true);
    return field;
}
