#pragma once

#include "game/channel/XChannelAndroidUtil.h"

// The only SDK that reports its login as single values: the session is in getSid().
class XChannelUCUtil : public XChannelAndroidUtil {
    XL_CHANNEL(XChannelUCUtil, .name = "uc", .javaClass = "com/velmora/wq3/uc/wq3", .useChannelCover = true)

    // One login at a time; what comes without one is ignored.
    virtual void login();
    virtual void loginFinished(int code, const std::string& message, const std::string& sid);
    XL_VALUE(std::string, Sid)
    void clearContent() override;

    virtual void enterUserCenter();
    virtual void enterUserCenterFinished();

protected:
    void startLogin() override { login(); }

private:
    bool _isLoginOpen = false, _isUserCenterOpen = false;
};
