#include "game/channel/AndroidChannels.h"

#include "engine/platform/Jni.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/settings/XUIAnnounController.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLJson.h"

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

static void showText(const std::string& title, const std::string& text) {
    XUIAnnounController* panel = XUIAnnounController::create("xui_help");
    panel->setTitle(title);
    panel->setText(text);
    panel->showByDefaultAnim();
}

void XChannelYiDongUtil::showHelp() {
    showText("帮助",
             "游戏说明：本游戏为三国题材的战争策略游戏，通过升级主城、招募武将、强化装备、募集士兵挑战副本的强大部队。\n \n"
             "操作说明：\n触屏点击建筑或按钮选择相应功能\n \n"
             "资费说明：本联网游戏终身免费，因通讯产生的流量费用由中国移动收取，收费标准请咨询当地10086。");
}

void XChannelYiDongUtil::showAbout() { showText("关于", asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "website"))); }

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
#define LOGIN_FINISHED(JavaClass, Util)                                                                                    \
    extern "C" JNIEXPORT void JNICALL Java_com_velmora_wq3_channel_##JavaClass##_showLoginFinishedJNI(JNIEnv* env, jclass, \
                                                                                                      jstring result) {    \
        runOnMainThread([text = textFromJava(env, result)] { Util::sharedUtil()->showLoginFinished(text); });              \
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
