/*
 * Runs the login to the chosen game server as a chain: start the engine, log in to the game, then
 * send three actions one after another, and change the scene. Each step starts the next from its
 * success handler, and failures end in logicFailed(). The static underWay marks the one login
 * whose answers still count, and leave() clears it to cut the chain at whatever step it has
 * reached.
 */
#include "game/login/XUserLoginLogic.h"

#include "engine/platform/Settings.h"
#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/login/XGatewayUtil.h"
#include "game/login/XServerManager.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/world/XWorld.h"
#include "service/XCZazaCloud.h"
#include "service/event/XCEventTypes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLRefrence.h"

// Both the server and the area must match. Roles hold texts, so an area id of 3 is compared as
// "3". The result is a new array, empty when there is no server, account or role list.
Array* XUserLoginLogic::findRoleInClientProfile(const XServer* server) {
    Array* found = Array::create();
    const XClientProfile* account = XUserProfileManager::sharedManager()->getClientProfile();
    if (!server || !account || !account->getRoles()) return found;
    for (Ref* each : *account->getRoles()) {
        const auto* role = as<Array>(each);
        if (textAt(role, RoleEntry::ServerId) == server->getServerId() &&
            textAt(role, RoleEntry::AreaId) == std::to_string(server->getAreaId()))
            found->addObject(each);
    }
    return found;
}

// Several roles need the player's pick from the settings. A single role gives its own user name,
// and an empty name is replaced by getFirstRoleName().
static std::string roleUserName(const XServer* server) {
    const Array* roles = XUserLoginLogic::findRoleInClientProfile(server);
    if (roles->count() > 1) return Settings::get().getText("userLoginListId");
    const std::string name = textAt(roles->at<Array>(0), RoleEntry::UserName);
    return name.empty() ? XGameRegisterService::getFirstRoleName() : name;
}

// ---------------------------------------------------------------- the steps, in their order

static WeakPtr<XUserLoginLogic> underWay;

void XUserLoginLogic::leave() {
    CoverService::abandonAll();
    XCZazaCloud::sharedInstance()->leaveStart();
    // The strong reference keeps the login alive through the cleanup below, since underWay is
    // weak.
    const RefPtr<XUserLoginLogic> login = underWay.get();
    if (!login) return;
    underWay = nullptr;
    login->stopListening();
    login->_delegate = {};
    // Reached only while a login is under way. After a success underWay is already null, so a
    // later leave() keeps the player's profile.
    XUserProfileManager::sharedManager()->setUserProfile(nullptr);
}

void XUserLoginLogic::excute() {
    leave();
    underWay = this;
    // Held for the whole login, so that a later choice in XServerManager does not change the
    // server of this one.
    _server = XServerManager::sharedManager()->getServer();
    if (!_server) return fail(XLLocal::localized("服务器维护中，无法登陆。"));
    XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Game);

    XCZazaCloud* cloud = XCZazaCloud::sharedInstance();
    cloud->setAutoLoadItems(false);  // they come with the last step
    // Both listeners are added before initEngine(), so that even an immediate answer finds them.
    cloud->addEventListener(XC_ENGINE_INITED, this, &XUserLoginLogic::zazaCloudEngineInit);
    cloud->addEventListener(XC_ENGINE_INITERROR, this, &XUserLoginLogic::zazaCloudEngineInit);
    cloud->initEngine();
}

void XUserLoginLogic::zazaCloudEngineInit(XCZazaCloudEvent* event) {
    // Both outcomes remove both listeners, or a later start of the engine would run this login's
    // steps again.
    stopListening();
    if (event->getType() == XC_ENGINE_INITED) startGameLogin();
    else logicFailed(event);
}

void XUserLoginLogic::stopListening() {
    for (const char* type : {XC_ENGINE_INITED, XC_ENGINE_INITERROR})
        XCZazaCloud::sharedInstance()->removeEventListener(type, this);
}

void XUserLoginLogic::startGameLogin() {
    auto* profile = as<XCUserProfile>(XCZazaCloud::sharedInstance()->getUserProfile());
    if (!profile) return fail(XLLocal::localized("登陆已中断"));
    XUserProfileManager::sharedManager()->setUserProfile(profile);
    XGameLoginService* service = XGameLoginService::create();
    service->setUsername(roleUserName(_server));
    service->setPassword(XGameRegisterService::USER_REGISTER_PASSWORD());
    service->setDelegate(this, &XUserLoginLogic::gameLoginSuccessed, &XUserLoginLogic::logicFailed);
    service->execute();
}

void XUserLoginLogic::gameLoginSuccessed(XCZazaCloudEvent*) {
    // Only a server that has accepted the login is remembered.
    LoginMemory::addServer(_server->getFullName());
    XSyncGlobalAction* action = XSyncGlobalAction::create();
    // The screen that waits for the login shows its failure, and stays covered until then.
    action->setPostErrorMessage(false);
    action->setPostWaitingMessage(false);
    send(action, &XUserLoginLogic::startSyncTimeAction);
}

void XUserLoginLogic::startSyncTimeAction(XCZazaCloudEvent*) {
    send(XSyncTimeAction::create(), &XUserLoginLogic::startLoginAfterDataAction);
}

void XUserLoginLogic::startLoginAfterDataAction(XCZazaCloudEvent*) {
    send(XLoginAfterDataAction::create(), &XUserLoginLogic::logicSuccessed);
}

void XUserLoginLogic::logicSuccessed(XCZazaCloudEvent* event) {
    // Cleared before the delegate is told, so that a leave() called from there or by the new scene
    // finds nothing to undo.
    underWay = nullptr;
    XUserProfileManager* manager = XUserProfileManager::sharedManager();
    _delegate.tell(true, event);
    manager->enterMainGame();
    const int tutorialEnd = XGlobalDefinition::sharedInstance()->getClientDefinition()->getEnterMainSceneTroopIndex();
    // If the definition says 5, a player at 4 goes to the first scene and one at 5 goes home.
    const bool isNew = manager->getUserProfile()->getTroopIndex() < tutorialEnd;
    XLRefrence::sharedRefrence()->getWorld()->replaceScene(isNew ? XSceneType::First : XSceneType::Home);
}

// ---------------------------------------------------------------- from one step to the next

void XUserLoginLogic::send(XAbstractAction* action, void (XUserLoginLogic::*next)(XCZazaCloudEvent*)) {
    // One slot is enough because each action is sent only after the one before has answered. It is
    // set before execute(), so that an early answer finds the right step.
    _next = next;
    action->setOutlivesProfile(true);
    action->setDelegate(this, &XUserLoginLogic::answered, &XUserLoginLogic::logicFailed);
    action->execute();
}

// An action may still answer after leave() or after another login has begun; the comparison drops
// that answer.
void XUserLoginLogic::answered(XCZazaCloudEvent* event) {
    if (underWay == this) (this->*_next)(event);
}

void XUserLoginLogic::logicFailed(XCZazaCloudEvent* event) {
    // A late failure of an older login must not end the newer one. Clearing comes before the
    // delegate is told, so that it can start another login at once.
    if (underWay == this) underWay = nullptr;
    _delegate.tell(false, event);
}

// Gives a failure found on the client the same form as one from the server, so the delegate
// handles both alike.
void XUserLoginLogic::fail(const std::string& message) {
    XCZazaCloudEvent* event = XCZazaCloudEvent::createWithType(XC_LOGIN_ERROR);
    event->setMessage(message);
    logicFailed(event);
}
