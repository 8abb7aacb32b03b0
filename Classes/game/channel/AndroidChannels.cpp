#include "game/channel/AndroidChannels.h"

#include "engine/platform/Jni.h"
#include "game/model/user/XUserProfileManager.h"

static constexpr const char* withText = "(Ljava/lang/String;)V";
static const std::string noSettings = "{}";

void XChannel91AndroidUtil::enterUserCenter() {
    gamePause();
    callShell("enterUserCenterJNI");
}

void XChannel91AndroidUtil::openPanel(PanelType type) { callShell("openPanelJNI", "(I)V", static_cast<int>(type)); }

void XChannelDuoKuUtil::enterUserCenter() { callShell("enterUserManagerJNI", withText, noSettings); }

void XChannelDuoKuUtil::logout() { callShell("logoutJNI", withText, noSettings); }

void XChannelWanDouJiaUtil::logout() { callShell("logoutJNI", withText, noSettings); }

void XChannelYiDongUtil::showMore() { callShell("showMoreJNI"); }

void XChannelYiDongUtil::showQuit() { callShell("showQuitJNI"); }

void XChannelGooglePlayUtil::eventJNI(int type) {
    const XCUserProfile* user = XUserProfileManager::sharedManager()->getUserProfile();
    if (!user || (type != RoleCreated && type != LevelReached)) return;
    RefPtr<XCAsObject> event = XCAsObject::create();
    event->setProperty("uid", user->getUid());
    event->setProperty("type", type);
    if (type == LevelReached) event->setProperty("level", user->getLevel());
    callShell("eventFaceBookJNI", withText, event->toJsonString());
}

// ---------------------------------------------------------------- what the SDKs report

// One function for each class of the shell.
#define LOGIN_FINISHED(JavaClass, Util)                                                                        \
    extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_##JavaClass##_showLoginFinishedJNI(         \
        JNIEnv* env, jclass, jstring result) {                                                                 \
        runOnMainThread([text = textFromJava(env, result)] { Util::sharedUtil()->showLoginFinished(text); });  \
    }
LOGIN_FINISHED(ChannelAndroid91Util, XChannel91AndroidUtil)
LOGIN_FINISHED(BaoRuanUtil, XChannelBaoRuanUtil)
LOGIN_FINISHED(DownjoyUtil, XChannelDownjoyUtil)
LOGIN_FINISHED(WanKeUtil, XChannelWanKeUtil)
LOGIN_FINISHED(XiaoMiUtil, XChannelXiaoMiUtil)
LOGIN_FINISHED(HiApkUtil, XChannelHiApkUtil)
LOGIN_FINISHED(DuoKuUtil, XChannelDuoKuUtil)
LOGIN_FINISHED(WanDouJiaUtil, XChannelWanDouJiaUtil)

static void resume91() {
    runOnMainThread([] { XChannel91AndroidUtil::sharedUtil()->gameResume(); });
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelAndroid91Util_enterUserCenterFinishedJNI(JNIEnv*, jclass,
                                                                                                              jstring) {
    resume91();
}

extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_ChannelAndroid91Util_gameResumeJNI(JNIEnv*, jclass) { resume91(); }
