#pragma once

#include "service/direct/XCService.h"

// What the client asks the login server, and the game server when the player enters it. Before execute() the caller says which of
// them with XGatewayUtil::setGateway.
//
//     XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Login);
//     XAccountLoginService* service = XAccountLoginService::create();
//     service->setUsername(name);
//     service->setPassword(password);                       // as typed
//     service->setDelegate(this, &XUICoverCtrl::regLoginSuccessed, &XUICoverCtrl::regLoginFailed);
//     service->execute();

// All of them belong to the cover on which they were sent.
class CoverService : public XCService {
public:
    void execute() override;
    // That cover has been left, or the player has gone on: late answers change nothing.
    static void abandonAll();

protected:
    // Whose login server was asked. The player may have gone to the other one by the time of its answer.
    int getRegion() const { return _region; }

private:
    int _region = 0;
};

// ---------------------------------------------------------------- the login server: who plays

// A login that gives the player his account: XUserProfileManager has it when the delegate hears of the success. An answer without
// an account is a failure.
class XLoginService : public CoverService {
protected:
    void handleSuccessed(XCZazaCloudEvent* event) override;
};

// By name and password, which the device then remembers.
class XAccountLoginService : public XLoginService {
public:
    static XAccountLoginService* create() { return make<XAccountLoginService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Username)
    XL_VALUE(std::string, Password)

protected:
    void serviceSuccessed(XCZazaCloudEvent* event) override;
};

// By what the SDK of a channel has reported: it goes into getData(). No name and password are remembered afterwards.
class XChannelAccountLoginService : public XAccountLoginService {
public:
    static XChannelAccountLoginService* create(const std::string& command) { return make<XChannelAccountLoginService>(command); }
    using XAccountLoginService::init;
    virtual bool init(const std::string& command);
    bool readyExecute() override;

    XL_VALUE(XCAsObject*, Data)
};

class XUCSidValidateSDKService : public XChannelAccountLoginService {
public:
    static XUCSidValidateSDKService* create() {
        return make<XUCSidValidateSDKService>("service.ucSidValidateSDK.ucSidValidateSDK");
    }
    XL_VALUE(std::string, Sid)
};

// By this device alone.
class XGameMacLoginService : public XLoginService {
public:
    static XGameMacLoginService* create() { return make<XGameMacLoginService>(); }
    bool init() override;
    bool readyExecute() override;

protected:
    void serviceSuccessed(XCZazaCloudEvent* event) override;
};

// ---------------------------------------------------------------- the login server: accounts

class XAccountRegisterService : public CoverService {
public:
    static XAccountRegisterService* create() { return make<XAccountRegisterService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Username)
    XL_VALUE(std::string, Password)
    XL_VALUE(std::string, Mail)
    XL_VALUE(std::string, Channel)
};

class XAccountPasswordModifyService : public XAccountRegisterService {
public:
    static XAccountPasswordModifyService* create() { return make<XAccountPasswordModifyService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Newpassword)
};

// Asks for the name of this device's account; AccountState has it afterwards.
class XGetNameBindingService : public CoverService {
public:
    static XGetNameBindingService* create() { return make<XGetNameBindingService>(); }
    bool init() override;
    bool readyExecute() override;

protected:
    void serviceSuccessed(XCZazaCloudEvent* event) override;
    void serviceFailed(XCZazaCloudEvent* event) override;
};

// Gives this device's account a name and a password, which the device then remembers.
class XMACBindService : public CoverService {
public:
    static XMACBindService* create() { return make<XMACBindService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, RegName)
    XL_VALUE(std::string, RegPassword)
    XL_VALUE(std::string, MacAddress)  // this device, unless set
    XL_VALUE(std::string, ChannelId)   // the client's, unless set

protected:
    void serviceSuccessed(XCZazaCloudEvent* event) override;
};

// XServerManager::requestServerList asks this way.
class XPushServerListService : public CoverService {
public:
    static XPushServerListService* create() { return make<XPushServerListService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Channel)  // the client's, unless set
};

// ---------------------------------------------------------------- the chosen game server: the player's role

// XUserLoginLogic enters the game this way.
class XGameLoginService : public CoverService {
public:
    static XGameLoginService* create() { return make<XGameLoginService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Username)
    XL_VALUE(std::string, Password)

protected:
    void handleSuccessed(XCZazaCloudEvent* event) override;
};

// Creates a role for the account that is logged in.
class XGameRegisterService : public CoverService {
public:
    static XGameRegisterService* create() { return make<XGameRegisterService>(); }
    bool init() override;
    bool readyExecute() override;

    XL_VALUE(std::string, Name)
    XL_VALUE(bool, IsMale)
    XL_VALUE(int, Country)
    XL_VALUE(int, Icon)

    // What the game server calls the first role of the account there; empty without an account or a server.
    static std::string getFirstRoleName();
    // All roles have the same password: the login server has checked the player before.
    static std::string USER_REGISTER_PASSWORD();
};
