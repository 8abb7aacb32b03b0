#pragma once

#include "game/request/XActionDefault.h"

// Fetches all settings of the game. Without them there is no playing, so it fails when they cannot be used.
class XSyncGlobalAction : public XActionDefault {
public:
    static XSyncGlobalAction* create() { return make<XSyncGlobalAction>("SyncGlobalAction"); }

    void handleDataBack(XCZazaCloudEvent* event) override;
    void handleMissed(XCZazaCloudEvent* event) override;

protected:
    virtual bool startsAnew() const { return true; }

private:
    // False when the game cannot be played with what has come.
    bool readSettings(const XCZazaCloudEvent* event) const;
};

// The same while the game runs: changes what has changed. Without usable settings they stay as they are, and the rest of the
// answer counts all the same.
class XSyncGlobalUpdateAction : public XSyncGlobalAction {
public:
    static XSyncGlobalUpdateAction* create() { return make<XSyncGlobalUpdateAction>("SyncGlobalUpdateAction"); }

protected:
    bool startsAnew() const override { return false; }
};

// Sets our idea of the server's clock.
class XSyncTimeAction : public XAbstractAction {
public:
    static XSyncTimeAction* create() { return make<XSyncTimeAction>(); }
    const char* getClassName() const override { return "XSyncTimeAction"; }
    // The login waits for its own, but not for one that sets the clock anew.
    bool isBackground() const override { return true; }
    void handleSuccessed(XCZazaCloudEvent* event) override;
    void handleDelay() override { _isDelayed = true; }
    void handleMissed(XCZazaCloudEvent* event) override;

private:
    bool _isDelayed = false;
};

// Fetches what the player owns.
class XLoginAfterDataAction : public XAbstractAction {
public:
    static XLoginAfterDataAction* create() { return make<XLoginAfterDataAction>(); }
    const char* getClassName() const override { return "XLoginAfterDataAction"; }
    void handleSuccessed(XCZazaCloudEvent* event) override;
};
