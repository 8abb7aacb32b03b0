#pragma once

#include "game/login/XServer.h"
#include "service/event/XCOneShotDelegate.h"

class XPushServerListService;
class XCZazaCloudEvent;

// The game servers, and the one that the player has chosen.
class XServerManager : public Ref {
public:
    static XServerManager* sharedManager() { return shared<XServerManager>(); }
    virtual bool init();

    XL_VALUE(XServer*, Server)             // the chosen one; null before the choice
    XL_VALUE(Array*, ServerList)           // XServer, in the order of the login server
    XL_VALUE(Array*, RecommendServerList)  // those of them that are recommended
    bool isShowListView = true;            // whether the player may choose; else he sees only whether the game is open

    // Fetches the list from the login server and offers the player a newer client, if there is one. Only the last request is
    // answered.
    template <class T>
    void requestServerList(T* target, void (std::type_identity_t<T>::*succeeded)(XCZazaCloudEvent*),
                           void (std::type_identity_t<T>::*failed)(XCZazaCloudEvent*)) {
        if (!target) return;
        _delegate.set(target, succeeded, failed);
        startRequest();
    }

    // In the browser of the device.
    static void openURL(const std::string& address);
    static void openURLPL(const std::string& address);

private:
    void startRequest();
    void requestSuccessed(XCZazaCloudEvent* event);
    void requestFailed(XCZazaCloudEvent* event);
    void addServer(XCAsObject* data);
    void updateClientWithData(const XCAsObject* data);
    void confirmForce(bool) { openURL(_updateAddress); }
    void confirmNoForce(bool yes);

    RefPtr<XPushServerListService> _request;
    XCOneShotDelegate<XCZazaCloudEvent*> _delegate;
    std::string _updateAddress;
};
