#pragma once

#include "game/login/XGatewayUtil.h"
#include "service/direct/XCService.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/world/XLWaiting.h"

class XLTextFieldTTF;
class ZolXUIUserList;

// What the panels of the cover have in common: they ask the login server, and lead the player into the game.
class AccountPanel : public XLUIViewController {
public:
    // Enters the game with the role that the player has picked.
    virtual void userLoginSuccessed(Array* role);
    // How that has ended. The scene changes right after a success.
    virtual void userLoginSuccessed(XCZazaCloudEvent* event);
    virtual void userLoginFailed(XCZazaCloudEvent* event);

protected:
    // Sends a request behind the waiting sign.
    template <class Panel>
    void ask(int gateway, XCService* service, const std::string& waiting, void (Panel::*succeeded)(XCZazaCloudEvent*),
             void (Panel::*failed)(XCZazaCloudEvent*)) {
        service->setDelegate(static_cast<Panel*>(this), succeeded, failed);
        send(gateway, service, waiting);
    }
    void beginWaiting(const std::string& text = {}) { _waiting.begin(text); }
    // Ends the waiting. False when the panel has gone: such an answer is ignored.
    bool takeAnswer();
    void showFailure(XCZazaCloudEvent* event);
    // The same for a login by name and password, whose codes have texts of ours.
    void showLoginFailure(XCZazaCloudEvent* event);
    // Some of the panels also open over the running game.
    static bool isInMainGame();

    // Whether the chosen server lets players in. If not, they are told.
    bool checkServer();
    // The login server knows the player now: he picks one of his roles on the chosen server, enters with the only one, or creates
    // one.
    void enterWithAccount();
    void enterGame();
    // For those that hear of the choice.
    virtual void roleListCreated(ZolXUIUserList*) {}

    static XLTextFieldTTF* createPasswordField(Node* container, const std::string& placeholder);

private:
    void send(int gateway, XCService* service, const std::string& waiting);

    XLWaiting _waiting;
};

// What the login server says about an account.
struct AccountCode {
    enum : int { Exists = 501, Unknown = 502, WrongPassword = 503 };
    static int of(XCZazaCloudEvent* event);
};
