#pragma once

#include "service/event/XCOneShotDelegate.h"
#include "service/event/XCZazaCloudEvent.h"

class XAbstractAction;
class XServer;

// What a role of the account holds, as texts: textAt(role, RoleEntry::UserName).
struct RoleEntry {
    enum : int { Name = 1, ServerId, AreaId, UserName };
};

// Takes the player from the cover into the game: XUserProfileManager has his account, XServerManager the server that he has
// chosen. It ends with the first map, or with a failure that the screen shows.
//
//     _waiting.begin(XLLocal::localized("初始化"));
//     XUserLoginLogic* login = XUserLoginLogic::create();
//     login->setDelegate(this, &XUICoverCtrl::userLoginSuccessed, &XUICoverCtrl::userLoginFailed);
//     login->excute();
class XUserLoginLogic : public Ref {
public:
    static XUserLoginLogic* create() { return make<XUserLoginLogic>(); }
    virtual bool init() { return true; }

    // Called once with the event of the last step; in case of a success, right before the scene changes.
    template <class T>
    void setDelegate(T* target, void (std::type_identity_t<T>::*succeeded)(XCZazaCloudEvent*),
                     void (std::type_identity_t<T>::*failed)(XCZazaCloudEvent*)) {
        _delegate.set(target, succeeded, failed);
    }
    // Once. One login is under way at a time.
    virtual void excute();
    // Ends the login under way, and whatever else a cover has asked. Nobody hears of it any more.
    static void leave();

    // The roles that the account has on a server. With none the player creates one, with several he picks one (its user name goes
    // to the setting "userLoginListId"), and then this login follows.
    static Array* findRoleInClientProfile(const XServer* server);

private:
    void zazaCloudEngineInit(XCZazaCloudEvent* event);
    void stopListening();
    void startGameLogin();
    void gameLoginSuccessed(XCZazaCloudEvent* event);
    void send(XAbstractAction* action, void (XUserLoginLogic::*next)(XCZazaCloudEvent*));
    void answered(XCZazaCloudEvent* event);
    void startSyncTimeAction(XCZazaCloudEvent* event);
    void startLoginAfterDataAction(XCZazaCloudEvent* event);
    void logicSuccessed(XCZazaCloudEvent* event);
    void logicFailed(XCZazaCloudEvent* event);
    void fail(const std::string& message);

    XCOneShotDelegate<XCZazaCloudEvent*> _delegate;
    RefPtr<XServer> _server;
    void (XUserLoginLogic::*_next)(XCZazaCloudEvent*) = nullptr;
};
