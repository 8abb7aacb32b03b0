#pragma once

#include "game/channel/XChannelAndroidUtil.h"

class XActionDefault;

// The only SDK that takes and reports single values: the session is in getSid().
class XChannelUCUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelUCUtil, .name = "uc", .javaClass = "com/velmora/wq3/uc/wq3", .useChannelCover = true)

    // One login at a time; what comes without one is ignored.
    virtual void login();
    virtual void loginFinished(int code, const std::string& message, const std::string& sid);
    XL_VALUE(std::string, Sid)
    void clearContent() override;

    virtual void enterUserCenter();
    virtual void enterUserCenterFinished();

    // The game stands still until one of the other two.
    virtual void showPay();
    virtual void showPaySuccessed();
    virtual void showPayFailed(const std::string& message);
    // Tells the game server of an order, in up to three attempts. A payment does not need it: the SDK's server does so.
    void startPayAction(const std::string& orderId) { sendOrder(orderId, 1); }

protected:
    void startLogin() override { login(); }
    void startAndroidPay(Ref*) override { showPay(); }

private:
    void sendOrder(const std::string& orderId, int attempt);
    void payActionFinished(XActionDefault* action);

    bool _isLoginOpen = false, _isUserCenterOpen = false;
};
