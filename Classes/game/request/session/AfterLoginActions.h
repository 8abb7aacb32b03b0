#pragma once

#include "game/request/XActionDefault.h"
#include "xlib/util/XLTimeUtil.h"

// Fetches all settings of the game. Without them there is no playing, so it fails when they cannot be used.
class XSyncGlobalAction : public XActionDefault {
public:
    static XSyncGlobalAction* create() { return make<XSyncGlobalAction>("SyncGlobalAction"); }

    void handleDataBack(XCZazaCloudEvent* event) override;

protected:
    virtual bool startsAnew() const { return true; }
};

// The same while the game runs: changes what has changed. Without usable settings they stay as they are, and the rest of the
// answer counts all the same.
class XSyncGlobalUpdateAction : public XSyncGlobalAction {
public:
    static XSyncGlobalUpdateAction* create() { return make<XSyncGlobalUpdateAction>("SyncGlobalUpdateAction"); }

protected:
    bool startsAnew() const override { return false; }
};

// Sets our idea of the server's clock. An answer may be as old as the call, when an attempt has failed before: after a slow one
// the time is asked for once more.
class XSyncTimeAction : public XAbstractAction {
public:
    static XSyncTimeAction* create() { return make<XSyncTimeAction>(); }
    const char* getClassName() const override { return "XSyncTimeAction"; }
    void handleSuccessed(XCZazaCloudEvent* event) override;

private:
    const long long _begin = XLTimeUtil::currentTimeInMS();
    long long _slowAnswer = 0;  // how long the one took for which this asks again
};

// Fetches what the player owns.
class XLoginAfterDataAction : public XAbstractAction {
public:
    static XLoginAfterDataAction* create() { return make<XLoginAfterDataAction>(); }
    const char* getClassName() const override { return "XLoginAfterDataAction"; }
    void handleSuccessed(XCZazaCloudEvent* event) override;
};
