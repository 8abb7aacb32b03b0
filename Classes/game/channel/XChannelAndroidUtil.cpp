#include "game/channel/XChannelAndroidUtil.h"

void XChannelAndroidUtil::startLogin() {
    if (getTraits().pauseOnLogin) gamePause();
    callShell("showLoginJNI");
}

void XChannelAndroidUtil::showLoginFinished(const std::string& text) {
    pauseResultAndCallback(text, true);
    gameResume();
}
