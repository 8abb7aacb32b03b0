#pragma once

#include "game/scene/cover/XSceneCover.h"
#include "xlib/world/XLWaiting.h"

// The cover of a client whose players have accounts of its channel: the panel's button opens the login of the channel's SDK.
class XSceneCoverChannel : public XSceneCover {
    XL_CLASS(XSceneCoverChannel, XSceneCover)
    void serverRequestSuccessed(XCZazaCloudEvent* event) override;

    virtual void buttonLoginClicked(Ref* sender);
    // The SDK has ended its login.
    virtual void loginFinished(Ref* sender);
    // And so has the login server.
    virtual void channelAccountServiceFinished(XCZazaCloudEvent* event);

private:
    XLWaiting _loginWaiting;
};
