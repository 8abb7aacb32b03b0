#pragma once

#include "game/channel/XChannelAbstractUtil.h"

// A channel on Android. Those with the channel cover log in through their SDK.
class XChannelAndroidUtil : public XChannelAbstractUtil {
    XL_CHANNEL(XChannelAndroidUtil, .name = "[ANDROID]")

    // Opens the SDK's login. The target hears of its end once, with this object, and finds the account in getParam(name).
    template <class T>
    void showLogin(T* target, void (T::*finished)(Ref*)) {
        setDelegate(target, finished, true);
        startLogin();
    }
    // The SDK's answer, as JSON.
    void showLoginFinished(const std::string& text);

protected:
    virtual void startLogin();
};
