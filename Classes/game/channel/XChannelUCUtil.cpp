#include "game/channel/XChannelUCUtil.h"

#include "engine/platform/Jni.h"

void XChannelUCUtil::clearContent() {
    XChannelAndroidUtil::clearContent();
    setSid("");
}

void XChannelUCUtil::login() {
    if (std::exchange(_isLoginOpen, true)) return;
    gamePause();
    callShell("loginUCJNI");
}

void XChannelUCUtil::loginFinished(int code, const std::string& message, const std::string& sid) {
    if (!std::exchange(_isLoginOpen, false)) return;
    setCode(code);
    setMsg(message);
    setSid(sid);
    delegateCallBack();
    gameResume();
}

void XChannelUCUtil::enterUserCenter() {
    if (std::exchange(_isUserCenterOpen, true)) return;
    gamePause();
    callShell("enterUserCenter");
}

void XChannelUCUtil::enterUserCenterFinished() {
    if (std::exchange(_isUserCenterOpen, false)) gameResume();
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_loginUCFinishedJNI(JNIEnv* env, jclass, jint code, jstring message,
                                                                                 jstring sid) {
    runOnMainThread([code, message = textFromJava(env, message), sid = textFromJava(env, sid)] {
        XChannelUCUtil::sharedUtil()->loginFinished(code, message, sid);
    });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_uc_wq3_enterUserCenterFinishedJNI(JNIEnv*, jclass, jint, jstring) {
    runOnMainThread([] { XChannelUCUtil::sharedUtil()->enterUserCenterFinished(); });
}
