#pragma once

#include "service/event/XCEventDispatcher.h"
#include "xlib/reflect/Reflect.h"

#include <vector>

class XCAbstractUserProfile;
class XCAsObject;
class XCFileService;
class XCRemoting;

// The client of the game server: its start-up, and who plays.
class XCZazaCloud : public XCEventDispatcher {
public:
    static XCZazaCloud* sharedInstance() { return shared<XCZazaCloud>(); }
    bool init() override;

    // Asks the server for its status, makes a new profile and fetches the files that have changed. It ends with the event
    // "engine_inited" or "engine_initerror", unless it is left or begun anew before.
    void initEngine();
    void leaveStart();

    XL_VALUE(XCAbstractUserProfile*, UserProfile)
    // Of the game's own class; null, with a note in the log, when it cannot be made.
    static XCAbstractUserProfile* createUserProfile();

    XL_VALUE(bool, AutoLoadItems)      // whether what the player owns is loaded right after the login
    XL_VALUE(bool, CheckFileValidity)  // whether a file has to have the sum that the status named
    XL_VALUE(bool, ItemServiceEnabled)
    XL_VALUE(bool, LanguageServiceEnabled)

private:
    void statusAnswered(XCZazaCloudEvent* event);
    void startResourceService(XCAsObject* status);
    void startService(XCFileService* service, XCAsObject* status);
    void resourceServiceEvent(XCZazaCloudEvent* event);
    void resourcesEnded(int code, const std::string& message);
    void engineInitEnded(const char* type, int code, const std::string& message);

    WeakPtr<XCRemoting> _statusCall;
    std::vector<RefPtr<XCFileService>> _services;  // those that are still fetching
    bool _resourcesOk = false;
};
